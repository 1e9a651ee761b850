import type { ReactNode } from "react"
import { CheckMark } from "./choices.tsx"
import styles from "./entries.module.css"
import { label } from "./labels.ts"
import { useHold } from "./useHold.ts"

export interface EntryProps {
  /** A file's or folder's icon, or a thumbnail. */
  picture: ReactNode
  name: string
  /** A word on it, beside the name. */
  tag?: string
  /** The second line: time, size, what is in it. */
  note?: ReactNode
  onTap: () => void
  /** Held down, or clicked with the right button. */
  onHold?: () => void
  /** Shows a check mark while it is not undefined; a tap on it calls `onTick`. */
  ticked?: boolean
  onTick?: () => void
  /** A button in the corner in place of the check mark, such as "More". */
  end?: ReactNode
}

/** One entry of a list. */
export function EntryRow(props: EntryProps) {
  return <Entry {...props} shape="row" />
}

/** One entry of a grid. */
export function EntryTile(props: EntryProps) {
  return <Entry {...props} shape="tile" />
}

function Entry({
  picture,
  name,
  tag,
  note,
  onTap,
  onHold,
  ticked,
  onTick,
  end,
  shape,
}: EntryProps & { shape: "row" | "tile" }) {
  const isTicking = ticked !== undefined
  return (
    <div className={`${styles.entry} ${styles[shape]}`} data-ticked={ticked || undefined}>
      <button type="button" data-entry {...useHold(onTap, onHold)} aria-pressed={isTicking ? ticked : undefined}>
        <span className={styles.picture}>{picture}</span>
        <span className={styles.words}>
          <span className={styles.name}>
            {name}
            {tag && <em>{tag}</em>}
          </span>
          {note && <small>{note}</small>}
        </span>
      </button>
      {isTicking ? (
        <span className={styles.end}>
          <CheckMark checked={ticked} onChange={onTick ?? onTap} label={`${label("select")} ${name}`} />
        </span>
      ) : (
        end && <span className={styles.end}>{end}</span>
      )}
    </div>
  )
}
