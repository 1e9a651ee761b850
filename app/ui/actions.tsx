import type { ReactNode } from "react"
import styles from "./actions.module.css"
import type { Icon } from "./icons.tsx"
import { sheet } from "./overlays.tsx"
import { IconTile, type Tone } from "./rows.tsx"
import { SheetBody, SheetHeader } from "./SheetHeader.tsx"

/** Something the user can do with what they see or have selected. */
export interface Action {
  label: string
  icon: Icon
  onTap: () => void
  danger?: boolean
  disabled?: boolean
  /** Colours the icon's tile. */
  tone?: Tone
  /** Stands at the end of its row. */
  value?: ReactNode
}

interface ActionSheetOptions {
  title: string
  /** Stands below the title: what the actions are for. */
  header?: ReactNode
  /** A word of explanation, below the actions. */
  note?: ReactNode
  actions: readonly Action[]
  /** `tiles` stand in four columns, as for things to add. */
  look?: "rows" | "tiles"
}

/** Opens a sheet of actions. A tap closes it and runs the action. */
export function actionSheet(options: ActionSheetOptions) {
  return sheet((open) => <ActionSheet {...options} close={open.close} />)
}

/** Without `close` it stays after a tap. */
export function ActionSheet({
  title,
  header,
  note,
  actions,
  look = "rows",
  close,
}: ActionSheetOptions & { close?: () => void }) {
  return (
    <>
      <SheetHeader title={title} />
      {header && <div className={styles.about}>{header}</div>}
      <SheetBody>
        <div className={styles[look]}>
          {actions.map(({ label, icon: Icon, onTap, danger, disabled, tone, value }) => (
            <button
              key={label}
              type="button"
              data-danger={danger || undefined}
              disabled={disabled}
              onClick={() => {
                close?.()
                onTap()
              }}
            >
              {look === "tiles" ? <IconTile icon={Icon} tone={tone} size={54} /> : <Icon size={22} />}
              <span>{label}</span>
              {value && <small>{value}</small>}
            </button>
          ))}
        </div>
        {note && <p className={styles.note}>{note}</p>}
      </SheetBody>
    </>
  )
}

/** What can be done with the selected entries, at the lower edge of the screen. */
export function SelectionBar({ actions }: { actions: readonly Action[] }) {
  return (
    <div className={styles.bar} role="toolbar">
      {actions.map(({ label, icon: Icon, onTap, danger, disabled }) => (
        <button key={label} type="button" data-danger={danger || undefined} disabled={disabled} onClick={onTap}>
          <Icon size={22} />
          <span>{label}</span>
        </button>
      ))}
    </div>
  )
}
