/*
 * Draws one found file as a button, for grids of results. What a press does is up to the caller,
 * through onOpen and onMenu.
 */
import type { Entry } from "../files/Entry.ts"
import { EntryIcon, isPicture, nasFileUrl } from "../files/EntryIcon.tsx"
import { Thumbnail } from "../ui/Thumbnail.tsx"
import { useLongPress } from "../ui/useLongPress.ts"
import styles from "./ResultTile.module.css"

interface ResultTileProps {
  file: Entry
  onOpen: () => void
  /** After a long press. */
  onMenu: () => void
}

/** A picture by itself; any other file as its icon and name. */
export function ResultTile({ file, onOpen, onMenu }: ResultTileProps) {
  const press = useLongPress(onMenu, onOpen)
  // Used in two places: as the content of a tile that is no picture, and in place of a thumbnail
  // that cannot be shown. A picture has no visible name, so the button carries it as title and
  // label.
  const icon = <EntryIcon entry={file} size={38} drawn />
  return (
    <button type="button" className={styles.tile} data-entry title={file.name} aria-label={file.name} {...press}>
      {isPicture(file) ? (
        <Thumbnail src={nasFileUrl(file)} fallback={icon} />
      ) : (
        <>
          {icon}
          <small>{file.name}</small>
        </>
      )}
    </button>
  )
}
