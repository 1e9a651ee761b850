import type { ReactNode } from "react"
import { EmptyState, type EmptyStateProps } from "../ui/EmptyState.tsx"
import styles from "./NothingYet.module.css"

interface NothingYetProps extends Pick<EmptyStateProps, "text" | "action"> {
  /** Three icons of what will stand here. */
  picture: ReactNode
}

/** A section that waits for its first content, and leads to it. */
export function NothingYet({ picture, ...words }: NothingYetProps) {
  return (
    <div className={styles.nothing}>
      <EmptyState picture={<span className={styles.fan}>{picture}</span>} {...words} />
    </div>
  )
}
