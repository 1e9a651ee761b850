import type { ReactNode } from "react"
import { Badge } from "./Badge.tsx"
import styles from "./DetailsSheet.module.css"
import { sheet } from "./overlays.tsx"
import { SheetBody, SheetHeader } from "./SheetHeader.tsx"

export interface Details {
  title: string
  /** The thing's own icon or picture. */
  picture?: ReactNode
  /** Its name, and a word on it such as "Read-only". */
  name?: string
  badge?: string
  rows: readonly (readonly [label: string, value: ReactNode])[]
}

/** Opens a sheet with what is known about a thing. */
export function detailsSheet(details: Details) {
  return sheet((open) => <DetailsSheet {...details} close={open.close} />)
}

function DetailsSheet({ title, picture, name, badge, rows, close }: Details & { close: () => void }) {
  return (
    <>
      <SheetHeader title={title} onClose={close} />
      <SheetBody>
        {(picture || name) && (
          <div className={styles.head}>
            {picture}
            <span>
              <b>{name}</b>
              {badge && <Badge>{badge}</Badge>}
            </span>
          </div>
        )}
        <dl className={styles.list}>
          {rows.map(([label, value]) => (
            <div key={label}>
              <dt>{label}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
      </SheetBody>
    </>
  )
}
