import type { ReactNode } from "react"
import styles from "./TopBar.module.css"
import { TransfersButton } from "./TransfersButton.tsx"

/** The top of a tab: what it shows, and the way to the transfers. */
export function TopBar({ children }: { children: ReactNode }) {
  return (
    <header className={styles.bar}>
      <div>{children}</div>
      <TransfersButton />
    </header>
  )
}
