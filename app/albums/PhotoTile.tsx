/*
 * Draws one file as a button for a grid. The caller's selection decides what a tap does: it ticks
 * the file while ticking goes on and opens it otherwise, and a long press begins the ticking. The
 * picture inside follows from the file's kind.
 */
import { observer } from "mobx-react-lite"
import type { Entry } from "../files/Entry.ts"
import { EntryIcon, isPicture, nasFileUrl } from "../files/EntryIcon.tsx"
import { gate } from "../session/gate.ts"
import { isVideo } from "../transfers/fileType.ts"
import { FileIcon } from "../ui/fileIcons.tsx"
import { Play } from "../ui/icons.tsx"
import type { Selection } from "../ui/Selection.ts"
import { Thumbnail } from "../ui/Thumbnail.tsx"
import { useLongPress } from "../ui/useLongPress.ts"
import styles from "./PhotoTile.module.css"
import { TickMark } from "./TickMark.tsx"

interface PhotoTileProps {
  file: Entry
  selection: Selection<Entry>
  onOpen: (file: Entry) => void
}

/** A picture or video among many. */
export const PhotoTile = observer(function PhotoTile({ file, selection, onOpen }: PhotoTileProps) {
  const { isSelecting } = selection
  // The gate comes first, so where it doesn't let the user pass, the file is neither ticked nor
  // opened.
  const tap = () => gate("privacy") && (isSelecting ? selection.toggle(file) : onOpen(file))
  // During ticking a hold gives true at once and leaves the selection as it is.
  const hold = () => isSelecting || (gate("privacy") && selection.start(file))
  return (
    <button
      type="button"
      className={styles.tile}
      aria-label={file.name}
      aria-pressed={isSelecting ? selection.has(file) : undefined}
      {...useLongPress(hold, tap)}
    >
      <Picture file={file} />
      {isSelecting && <TickMark ticked={selection.has(file)} />}
    </button>
  )
})

function Picture({ file }: { file: Entry }) {
  if (isPicture(file)) return <Thumbnail src={nasFileUrl(file)} fallback={<FileIcon kind="image" size={34} />} />
  // The name alone can mislead: a folder called trip.mp4 gets its entry icon, not the play mark.
  if (!isVideo(file.name) || file.isFolder) return <EntryIcon entry={file} size={38} />
  return (
    <span className={styles.video}>
      <Play size={17} />
    </span>
  )
}
