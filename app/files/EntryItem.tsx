import { observer } from "mobx-react-lite"
import { useEffect, useRef } from "react"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { IconButton } from "../ui/Button.tsx"
import { EntryRow, EntryTile } from "../ui/entries.tsx"
import { FolderIcon } from "../ui/fileIcons.tsx"
import { More } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import type { Selection } from "../ui/Selection.ts"
import { Thumbnail } from "../ui/Thumbnail.tsx"
import type { Entry } from "./Entry.ts"
import { EntryIcon, isPicture, nasFileUrl } from "./EntryIcon.tsx"
import type { EntryLook } from "./FolderBrowser.tsx"

interface EntryItemProps {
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
  const { entry, isGrid, look, isFirstFocus = false, selection, onTick, onOpen, onMenu } = props
  const isSelecting = selection?.isSelecting ?? false
  const Item = isGrid ? EntryTile : EntryRow
  useEffect(() => look.onView?.(entry), [entry, look])
  return (
    <Item
      button={useFirstFocus(isFirstFocus)}
      picture={<EntryIcon entry={entry} drawn={isGrid} folderKind={look.folderKind?.(entry)} />}
      cover={isGrid && isPicture(entry) && <Thumbnail src={nasFileUrl(entry)} fallback={null} />}
      name={entry.name}
      note={look.note?.(entry)}
      badge={isGrid && look.badge?.(entry)}
      onTap={() => onOpen?.()}
      onHold={onTick && (() => isSelecting || onTick())}
      ticked={onTick && (isSelecting || !onMenu) ? selection?.has(entry) : undefined}
      onTick={onTick}
      tapTicks={isSelecting}
      end={
        onMenu && (
          <IconButton
            icon={More}
            label={`${label("more")}: ${entry.name}`}
            tone="second"
            onClick={() => gate("privacy", "device") && onMenu()}
          />
        )
      }
    />
  )
})

/** For the button that takes the focus which a list before this one had. */
function useFirstFocus(isFirst: boolean) {
  const button = useRef<HTMLButtonElement>(null)
  useEffect(() => {
    if (isFirst && document.activeElement === document.body) button.current?.focus({ preventScroll: true })
  }, [isFirst])
  return button
}

/** Leads to the favourites from among the entries. */
export function FavouritesItem({ isGrid, onOpen }: { isGrid: boolean; onOpen: () => void }) {
  const Item = isGrid ? EntryTile : EntryRow
  return <Item picture={<FolderIcon kind="favourites" size={44} />} name={S.Favorites} onTap={onOpen} />
}
