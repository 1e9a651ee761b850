import type { ReactNode } from "react"
import { IconButton } from "./Button.tsx"
import { Back, Close } from "./icons.tsx"
import { label } from "./labels.ts"
import { OverlayTitle } from "./OverlayLayer.tsx"
import styles from "./SheetHeader.module.css"

interface SheetHeaderProps {
  title: ReactNode
  onBack?: () => void
  onClose?: () => void
}

/** What a sheet shows; it scrolls when there is more than fits. */
export function SheetBody({ children }: { children: ReactNode }) {
  return <div className={styles.body}>{children}</div>
}

/** Stays below the body: the buttons of a sheet. */
export function SheetFooter({ children }: { children: ReactNode }) {
  return <footer className={styles.footer}>{children}</footer>
}

/** The top of a sheet, below its grip. */
export function SheetHeader({ title, onBack, onClose }: SheetHeaderProps) {
  return (
    <header className={styles.header}>
      {onBack && <IconButton icon={Back} label={label("back")} onClick={onBack} />}
      <OverlayTitle className={styles.title}>{title}</OverlayTitle>
      {onClose && <IconButton icon={Close} label={label("close")} onClick={onClose} tone="second" />}
    </header>
  )
}
