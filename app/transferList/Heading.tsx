/*
 * Draws a part's title as a button but keeps no fold state: a press only calls `onToggle`. The
 * action stands beside that button, so using it doesn't fold the part.
 */
import type { ReactNode } from "react"
import { ChevronDown } from "../ui/icons.tsx"
import styles from "./TransferList.module.css"

interface HeadingProps {
  title: string
  isOpen: boolean
  onToggle: () => void
  action?: ReactNode
}

/** Names a part of the list and folds it. */
export function Heading({ title, isOpen, onToggle, action }: HeadingProps) {
  return (
    <div className={styles.heading}>
      <h2>
        <button type="button" aria-expanded={isOpen} onClick={onToggle}>
          {title}
          <ChevronDown size={20} />
        </button>
      </h2>
      {action}
    </div>
  )
}
