import type { ReactNode } from "react"
import styles from "./Badge.module.css"

interface BadgeProps {
  tone?: "blue" | "green" | "orange" | "grey"
  /** Says more at a long hover. */
  title?: string
  children: ReactNode
}

/** A word on a thing, beside or below its name. */
export function Badge({ tone = "blue", title, children }: BadgeProps) {
  return (
    <em className={`${styles.badge} ${styles[tone]}`} title={title}>
      {children}
    </em>
  )
}
