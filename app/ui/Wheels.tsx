import { useEffect, useRef, useState, type CSSProperties, type KeyboardEvent } from "react"
import { S } from "../texts/S.ts"
import { Button, ButtonRow } from "./Button.tsx"
import { sheet } from "./overlays.tsx"
import { SheetFooter, SheetHeader } from "./SheetHeader.tsx"
import styles from "./Wheels.module.css"

/** Of one line, in CSS pixels; the style sheet reads it too. */
const lineHeight = 44

interface Wheel {
  /** Read out as its name. */
  label: string
  items: readonly string[]
  /** The place of the chosen item. */
  value: number
  onChange: (place: number) => void
}

/** Wheels to turn to a value: a time, a length, a zone. */
function Wheels({ wheels }: { wheels: readonly Wheel[] }) {
  return (
    <div className={styles.wheels} style={{ "--line": `${lineHeight}px` } as CSSProperties}>
      {wheels.map((wheel) => (
        <OneWheel key={wheel.label} {...wheel} />
      ))}
    </div>
  )
}

function OneWheel({ label, items, value, onChange }: Wheel) {
  const wheel = useRef<HTMLDivElement>(null)
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined)

  // After the sheet around it has opened: what is not displayed can't be scrolled.
  useEffect(() => {
    const element = wheel.current
    if (element && Math.round(element.scrollTop / lineHeight) !== value) element.scrollTop = value * lineHeight
  }, [value])

  const turnTo = (place: number) => {
    const within = Math.min(items.length - 1, Math.max(0, place))
    wheel.current?.scrollTo({ top: within * lineHeight, behavior: "smooth" })
  }
  const onScroll = () => {
    clearTimeout(settling.current)
    settling.current = setTimeout(() => {
      const place = Math.round((wheel.current?.scrollTop ?? 0) / lineHeight)
      if (place !== value && place < items.length) onChange(place)
    }, 90)
  }
  const onKeyDown = (event: KeyboardEvent) => {
    const steps: Record<string, number> = {
      ArrowUp: -1,
      ArrowDown: 1,
      PageUp: -5,
      PageDown: 5,
      Home: -value,
      End: items.length,
    }
    const step = steps[event.key]
    if (step === undefined) return
    event.preventDefault()
    onChange(Math.min(items.length - 1, Math.max(0, value + step)))
  }

  return (
    <div
      ref={wheel}
      className={styles.wheel}
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- a number field can't be turned
      role="spinbutton"
      tabIndex={0}
      aria-label={label}
      aria-valuenow={value}
      aria-valuetext={items[value]}
      onScroll={onScroll}
      onKeyDown={onKeyDown}
    >
      {items.map((item, place) => (
        <button
          key={place}
          type="button"
          tabIndex={-1}
          data-chosen={place === value || undefined}
          onClick={() => turnTo(place)}
        >
          {item}
        </button>
      ))}
    </div>
  )
}

interface WheelQuestion {
  title: string
  wheels: readonly Omit<Wheel, "onChange">[]
}

/** Opens the wheels on a sheet. Resolves with the chosen place of each, or undefined when it is dismissed. */
export function turnWheels(question: WheelQuestion) {
  return sheet<number[]>((open) => <WheelSheet {...question} close={open.close} />)
}

function WheelSheet({ title, wheels, close }: WheelQuestion & { close: (places?: number[]) => void }) {
  const [places, setPlaces] = useState(() => wheels.map((wheel) => wheel.value))
  return (
    <>
      <SheetHeader title={title} />
      <Wheels
        wheels={wheels.map((wheel, at) => ({
          ...wheel,
          value: places[at] ?? 0,
          onChange: (place) => setPlaces((before) => before.with(at, place)),
        }))}
      />
      <SheetFooter>
        <ButtonRow>
          <Button look="quiet" onClick={() => close()}>
            {S.cancel}
          </Button>
          <Button onClick={() => close(places)}>{S.ok}</Button>
        </ButtonRow>
      </SheetFooter>
    </>
  )
}
