import type { ReactNode } from "react"
import { Switch } from "./choices.tsx"
import { ChevronRight, type Icon } from "./icons.tsx"
import styles from "./rows.module.css"
import tones from "./tones.module.css"

/** A white card of rows with a hairline between them. */
export function Rows({ children }: { children: ReactNode }) {
  return <div className={styles.rows}>{children}</div>
}

export type Tone = "blue" | "green" | "red" | "amber" | "violet" | "orange" | "grey"

/** An icon on a square of its own light colour. */
export function IconTile({ icon: Icon, tone = "blue", size = 34 }: { icon: Icon; tone?: Tone; size?: number }) {
  return (
    <span className={`${styles.tile} ${tones[tone]}`} style={{ width: size, height: size, borderRadius: size * 0.27 }}>
      <Icon size={size * 0.56} />
    </span>
  )
}

export interface SettingsRowProps {
  title: ReactNode
  /** A second line. */
  note?: ReactNode
  icon?: Icon
  tone?: Tone
  /** Stands in place of the icon, such as a picture or a file's icon. */
  picture?: ReactNode
  /** What is set now, at the right end. */
  value?: ReactNode
  /** Makes the whole row a button, with an arrow at its end. */
  onTap?: () => void
  /** Puts a switch at the end. */
  on?: boolean
  onSwitch?: (on: boolean) => void
  /** Any other control at the end. */
  end?: ReactNode
  disabled?: boolean
  danger?: boolean
}

export function SettingsRow(props: SettingsRowProps) {
  const { title, note, icon, tone, picture, value, onTap, on, onSwitch, end, disabled, danger } = props
  const content = (
    <>
      {picture ?? (icon && <IconTile icon={icon} tone={tone} />)}
      <span className={styles.words}>
        <span className={styles.title}>{title}</span>
        {note && <small>{note}</small>}
      </span>
      {value !== undefined && <span className={styles.value}>{value}</span>}
      {onTap && !end && <ChevronRight size={18} className={styles.arrow} />}
    </>
  )
  return (
    <div className={styles.row} data-danger={danger || undefined}>
      {onTap ? (
        <button type="button" className={styles.content} onClick={onTap} disabled={disabled}>
          {content}
        </button>
      ) : (
        <div className={styles.content}>{content}</div>
      )}
      {onSwitch && <Switch on={Boolean(on)} onChange={onSwitch} label={String(title)} disabled={disabled} />}
      {end}
    </div>
  )
}
