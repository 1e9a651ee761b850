import type { ReactNode } from "react"
import { IconButton } from "./Button.tsx"
import { Back, Close } from "./icons.tsx"
import { label } from "./labels.ts"
import { OverlayTitle } from "./OverlayLayer.tsx"
import styles from "./SheetHeader.module.css"

export interface SheetHeaderProps {
  title: ReactNode
  onBack?: () => void
  onClose?: () => void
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
