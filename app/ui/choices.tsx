import { useId, useLayoutEffect, useRef, type KeyboardEvent, type ReactNode } from "react"
import styles from "./choices.module.css"
import { Check, ChevronDown } from "./icons.tsx"

interface CheckMarkProps {
  checked: boolean
  onChange: (checked: boolean) => void
  /** Its name when no text stands beside it. */
  label?: string
  disabled?: boolean
  /** Stands beside the mark and ticks it too. */
  children?: ReactNode
}

/** A round check box. */
export function CheckMark({ checked, onChange, label, disabled, children }: CheckMarkProps) {
  const box = (
    <span className={styles.check}>
      <input
        type="checkbox"
        checked={checked}
        aria-label={label}
        disabled={disabled}
        onChange={(event) => onChange(event.target.checked)}
      />
      <Check size={15} />
    </span>
  )
  if (!children) return box
  return (
    <label className={styles.checkRow}>
      {box}
      <span>{children}</span>
    </label>
  )
}

interface SwitchProps {
  on: boolean
  onChange: (on: boolean) => void
  label: string
  disabled?: boolean
}

export function Switch({ on, onChange, label, disabled }: SwitchProps) {
  return (
    <input
      type="checkbox"
      role="switch"
      className={styles.switch}
      checked={on}
      aria-checked={on}
      aria-label={label}
      disabled={disabled}
      onChange={(event) => onChange(event.target.checked)}
    />
  )
}

/** Says what is chosen. A tap leads to the other choices. */
export function ChoiceButton({ children, onClick }: { children: ReactNode; onClick: () => void }) {
  return (
    <button type="button" className={styles.choice} aria-haspopup="dialog" onClick={onClick}>
      {children}
      <ChevronDown size={16} />
    </button>
  )
}

interface TabsProps<Value> {
  tabs: readonly { value: Value; label: string }[]
  value: Value
  onChange: (value: Value) => void
  /** Read out as the name of the whole row. */
  label?: string
  /** `chips` scroll sideways when they need to; `line` shares the width between two or three. */
  look?: "chips" | "line"
}

export function Tabs<Value extends string | number>({
  tabs,
  value,
  onChange,
  label,
  look = "chips",
}: TabsProps<Value>) {
  const id = useId()
  const row = useRef<HTMLDivElement>(null)
  const wasSeen = useRef(false)

  // Also a row that has just come to stand there shows what is chosen.
  useLayoutEffect(() => {
    const chosen = document.getElementById(`${id}${value}`)
    if (!row.current || !chosen) return
    const left = middleOf(chosen) - middleOf(row.current)
    row.current.scrollBy({ left, behavior: wasSeen.current ? "smooth" : "instant" })
    wasSeen.current = true
  }, [id, value])

  const moveWithArrows = (event: KeyboardEvent<HTMLDivElement>) => {
    const step = { ArrowRight: 1, ArrowLeft: -1 }[event.key]
    if (!step) return
    const at = tabs.findIndex((tab) => tab.value === value)
    const next = tabs[(at + step + tabs.length) % tabs.length]
    if (!next) return
    onChange(next.value)
    document.getElementById(`${id}${next.value}`)?.focus()
  }

  return (
    <div
      ref={row}
      className={`${styles.tabs} ${styles[look]}`}
      role="tablist"
      tabIndex={-1}
      aria-label={label}
      onKeyDown={moveWithArrows}
    >
      {tabs.map((tab) => (
        <button
          key={tab.value}
          id={`${id}${tab.value}`}
          type="button"
          role="tab"
          aria-selected={tab.value === value}
          tabIndex={tab.value === value ? 0 : -1}
          onClick={() => onChange(tab.value)}
        >
          {tab.label}
        </button>
      ))}
    </div>
  )
}

function middleOf(element: Element) {
  const { left, width } = element.getBoundingClientRect()
  return left + width / 2
}
