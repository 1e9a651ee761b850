import { observer } from "mobx-react-lite"
import { useEffect, useRef, type ReactNode } from "react"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { IconButton } from "../ui/Button.tsx"
import { CheckMark } from "../ui/choices.tsx"
import { FolderIcon } from "../ui/fileIcons.tsx"
import { More } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import type { Selection } from "../ui/Selection.ts"
import { Thumbnail } from "../ui/Thumbnail.tsx"
import { useLongPress } from "../ui/useLongPress.ts"
import type { Entry } from "./Entry.ts"
import { EntryIcon, isPicture, nasFileUrl } from "./EntryIcon.tsx"
import styles from "./EntryItem.module.css"
import type { EntryLook } from "./FolderBrowser.tsx"

export interface EntryItemProps {
  entry: Entry
  isGrid: boolean
  look: EntryLook
  /** Takes the focus that was on a list before this one. */
  isFirstFocus?: boolean
  /** Absent, with `onTick`, where entries can't be ticked. */
  selection?: Selection<Entry>
  onTick?: () => void
  /** Absent where a tap does nothing. */
  onOpen?: () => void
  /** Puts a mark with a menu of its own in place of the check box. */
  onMenu?: () => void
}

/** A file or folder as a row or a tile. */
export const EntryItem = observer(function EntryItem(props: EntryItemProps) {
  const { entry, isGrid, look, isFirstFocus, selection, onTick, onOpen, onMenu } = props
  const button = useRef<HTMLButtonElement>(null)
  const isSelecting = selection?.isSelecting ?? false
  const isTicked = selection?.has(entry) ?? false
  const press = useLongPress(
    () => !isSelecting && onTick?.(),
    () => onOpen?.(),
  )
  useEffect(() => look.onView?.(entry), [entry, look])
  useEffect(() => {
    if (!isFirstFocus) return
    let frame = 0
    // A list hides its entries until it has scrolled to where it was left, and nothing hidden takes the focus.
    const tryFocus = () => {
      if (document.activeElement !== document.body) return
      button.current?.focus({ preventScroll: true })
      frame = requestAnimationFrame(tryFocus)
    }
    tryFocus()
    return () => cancelAnimationFrame(frame)
  }, [isFirstFocus])

  return (
    <div className={isGrid ? styles.tile : styles.row} data-ticked={isTicked || undefined}>
      <button
        ref={button}
        type="button"
        data-entry
        aria-pressed={isSelecting ? isTicked : undefined}
        aria-disabled={!onOpen || undefined}
        title={entry.name}
        {...press}
      >
        <EntryIcon entry={entry} size={isGrid ? 46 : 42} drawn={isGrid} folderKind={look.folderKind?.(entry)} />
        {isGrid && isPicture(entry) && (
          <span className={styles.picture}>
            <Thumbnail src={nasFileUrl(entry)} fallback={null} />
          </span>
        )}
        <Words name={entry.name} note={look.note?.(entry)} />
      </button>
      {look.badge && <span className={styles.badge}>{look.badge(entry)}</span>}
      <span className={styles.mark}>
        {onMenu && !isSelecting ? (
          <IconButton
            icon={More}
            label={`${label("more")}: ${entry.name}`}
            tone="second"
            onClick={() => gate("privacy", "device") && onMenu()}
          />
        ) : (
          onTick && <CheckMark checked={isTicked} onChange={onTick} label={`${label("select")}: ${entry.name}`} />
        )}
      </span>
    </div>
  )
})

export function FavouritesItem({ isGrid, onOpen }: { isGrid: boolean; onOpen: () => void }) {
  return (
    <div className={isGrid ? styles.tile : styles.row}>
      <button type="button" data-entry onClick={onOpen}>
        <FolderIcon kind="favourites" size={isGrid ? 46 : 42} />
        <Words name={S.Favorites} />
      </button>
    </div>
  )
}

function Words({ name, note }: { name: string; note?: ReactNode }) {
  return (
    <span className={styles.words}>
      <b>{name}</b>
      {note && <small>{note}</small>}
    </span>
  )
}
