import type { ReactNode } from "react"
import styles from "./Button.module.css"
import type { Icon } from "./icons.tsx"
import { Spinner } from "./Spinner.tsx"

interface ButtonProps {
  children: ReactNode
  onClick?: () => void
  /** `main` is the one thing to do here; `quiet` stands beside it; `link` is text alone. */
  look?: "main" | "quiet" | "danger" | "link"
  /** As wide as the place it stands in. */
  wide?: boolean
  icon?: Icon
  /** Shows that its work is under way, and takes no further tap. */
  busy?: boolean
  disabled?: boolean
  /** Sends the form it stands in. */
  submit?: boolean
  /** Takes the focus when its dialog opens. */
  firstFocus?: boolean
  /** Read out in place of its words, which several buttons may share. */
  label?: string
}

export function Button({ children, onClick, look = "main", wide, icon: Icon, busy, disabled, ...rest }: ButtonProps) {
  return (
    <button
      type={rest.submit ? "submit" : "button"}
      className={`${styles.button} ${styles[look]} ${wide ? styles.wide : ""}`}
      onClick={onClick}
      disabled={disabled || busy}
      aria-busy={busy || undefined}
      data-first-focus={rest.firstFocus || undefined}
      aria-label={rest.label}
    >
      <span className={styles.content}>
        {Icon && <Icon size={20} />}
        {children}
      </span>
      {busy && (
        <span className={styles.busy}>
          <Spinner size={22} />
        </span>
      )}
    </button>
  )
}

/** Two buttons side by side, equally wide; long words put the second above the first. */
export function ButtonRow({ children }: { children: ReactNode }) {
  return <div className={styles.side}>{children}</div>
}

interface IconButtonProps {
  icon: Icon
  /** Read out, and shown by a long hover. */
  label: string
  onClick?: () => void
  /** A small red dot: there is something new behind it. */
  dot?: boolean
  disabled?: boolean
  size?: number
  tone?: "text" | "second" | "act" | "danger"
}

export function IconButton({ icon: Icon, label, onClick, dot, disabled, size = 23, tone = "text" }: IconButtonProps) {
  return (
    <button
      type="button"
      className={`${styles.icon} ${styles[tone]}`}
      aria-label={label}
      title={label}
      onClick={onClick}
      disabled={disabled}
    >
      <Icon size={size} />
      {dot && <span className={styles.dot} />}
    </button>
  )
}
