import type { ReactNode, Ref } from "react"
import { Badge } from "./Badge.tsx"
import { CheckMark } from "./choices.tsx"
import styles from "./entries.module.css"
import { label } from "./labels.ts"
import { useLongPress } from "./useLongPress.ts"

interface EntryProps {
  /** A file's or folder's icon, or a thumbnail. */
  picture: ReactNode
  /** A `Thumbnail` that fills the whole tile once it is there, with the name on its lower edge. */
  cover?: ReactNode
  name: string
  /** A word on it, beside the name. */
  tag?: string
  /** The second line: time, size, what is in it. */
  note?: ReactNode
  /** Lies on the corner of a tile's picture. */
  badge?: ReactNode
  onTap: () => void
  /** Held down, or clicked with the right button. */
  onHold?: () => void
  /** Shows a check mark while it is not undefined; a tap on it calls `onTick`. */
  ticked?: boolean
  onTick?: () => void
  /** Whether a tap beside the check mark ticks as well. That is so when there is no `onTick`. */
  tapTicks?: boolean
  /** A button in the corner in place of the check mark, such as "More". */
  end?: ReactNode
  button?: Ref<HTMLButtonElement>
}

/** One entry of a list. */
export function EntryRow(props: EntryProps) {
  return <Entry {...props} shape="row" />
}

/** One entry of a grid. */
export function EntryTile(props: EntryProps) {
  return <Entry {...props} shape="tile" />
}

function Entry(props: EntryProps & { shape: "row" | "tile" }) {
  const { picture, cover, name, tag, note, badge, onTap, onHold, ticked, onTick, end, button, shape } = props
  const { tapTicks = !onTick } = props
  return (
    <div className={`${styles.entry} ${styles[shape]}`} data-ticked={ticked || undefined}>
      <button
        ref={button}
        type="button"
        data-entry
        title={name}
        aria-pressed={tapTicks ? ticked : undefined}
        {...useLongPress(onHold, onTap)}
      >
        <span className={styles.picture}>{picture}</span>
        {cover && <span className={styles.cover}>{cover}</span>}
        <span className={styles.words}>
          <span className={styles.name}>
            {name}
            {tag && <Badge>{tag}</Badge>}
          </span>
          {note && <small>{note}</small>}
        </span>
      </button>
      {badge && <span className={styles.badge}>{badge}</span>}
      {ticked === undefined ? (
        end && <span className={styles.end}>{end}</span>
      ) : (
        <span className={styles.end}>
          <CheckMark checked={ticked} onChange={onTick ?? onTap} label={`${label("select")}: ${name}`} />
        </span>
      )}
    </div>
  )
}
