import type { ReactNode } from "react"
import { IconButton } from "../ui/Button.tsx"
import { Eye, EyeOff } from "../ui/icons.tsx"
import styles from "./Folding.module.css"

/** Glides open and shut. */
export function Folding({ isOpen, children }: { isOpen: boolean; children: ReactNode }) {
  return (
    <div className={styles.folding} data-open={isOpen || undefined}>
      <div>{children}</div>
    </div>
  )
}

/** Shows and hides a section of the first page. */
export function EyeButton({ isOpen, label, onClick }: { isOpen: boolean; label: string; onClick: () => void }) {
  return <IconButton icon={isOpen ? Eye : EyeOff} label={label} tone="second" size={21} onClick={onClick} />
}
