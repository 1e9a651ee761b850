import type { Entry } from "../files/Entry.ts"
import { EntryIcon, isPicture, nasFileUrl } from "../files/EntryIcon.tsx"
import { isVideo } from "../transfers/fileType.ts"
import { FileIcon } from "../ui/fileIcons.tsx"
import { Check, Play } from "../ui/icons.tsx"
import { Thumbnail } from "../ui/Thumbnail.tsx"
import { useLongPress } from "../ui/useLongPress.ts"
import styles from "./PhotoTile.module.css"

export interface PhotoTileProps {
  file: Entry
  /** Whether it is ticked; undefined while nothing is being selected. */
  ticked?: boolean
  onTap: () => void
  onHold: () => void
}

/** A picture or video among many. */
export function PhotoTile({ file, ticked, onTap, onHold }: PhotoTileProps) {
  return (
    <button
      type="button"
      className={styles.tile}
      aria-label={file.name}
      aria-pressed={ticked}
      {...useLongPress(onHold, onTap)}
    >
      <Picture file={file} />
      {ticked !== undefined && (
        <span className={styles.mark}>
          <Check size={13} />
        </span>
      )}
    </button>
  )
}

function Picture({ file }: { file: Entry }) {
  if (isPicture(file)) return <Thumbnail src={nasFileUrl(file)} fallback={<FileIcon kind="image" size={34} />} />
  if (!isVideo(file.name) || file.isFolder) return <EntryIcon entry={file} size={38} />
  return (
    <span className={styles.video}>
      <Play size={17} />
    </span>
  )
}
