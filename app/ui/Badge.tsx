import type { ReactNode } from "react"
import styles from "./Badge.module.css"
import type { Tone } from "./rows.tsx"
import tones from "./tones.module.css"

interface BadgeProps {
  tone?: Tone
  /** Says more at a long hover. */
  title?: string
  children: ReactNode
}

/** A word on a thing, beside or below its name. */
export function Badge({ tone = "blue", title, children }: BadgeProps) {
  return (
    <em className={`${styles.badge} ${tones[tone]}`} title={title}>
      {children}
    </em>
  )
}
