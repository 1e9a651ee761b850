import type { ReactNode } from "react"
import { FolderIcon } from "../ui/fileIcons.tsx"
import styles from "./NothingYet.module.css"

/** A section that has nothing to show. */
export function NothingYet({ text, children }: { text: string; children?: ReactNode }) {
  return (
    <div className={styles.nothing}>
      <FolderIcon size={64} />
      <p>{text}</p>
      {children}
    </div>
  )
}
