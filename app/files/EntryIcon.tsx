import { observer } from "mobx-react-lite"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { getFileType, type FileKind as FileType } from "../transfers/fileType.ts"
import { pathOf, type Place } from "../transfers/places.ts"
import { FileIcon, FolderIcon, type FileKind, type FolderKind } from "../ui/fileIcons.tsx"
import { Thumbnail } from "../ui/Thumbnail.tsx"
import type { Entry } from "./Entry.ts"
import styles from "./EntryIcon.module.css"

const drawings: Record<FileType, FileKind> = {
  img: "image",
  xls: "spreadsheet",
  ppt: "presentation",
  doc: "document",
  pdf: "pdf",
  txt: "text",
  rar: "archive",
  music: "music",
  video: "video",
  dir: "unknown",
  unknow: "unknown",
}

/** The address under which a page may show a picture or video of the NAS. */
export const nasFileUrl = (file: Place) => phone.media.url(pathOf(file))

export const isPicture = (entry: Entry) => !entry.isFolder && getFileType(entry.name) === "img"

interface EntryIconProps {
  entry: Pick<Entry, "folder" | "name" | "isFolder" | "setUp">
  size?: number
  /** Draws the kind of a picture and not the picture. */
  drawn?: boolean
  /** What a folder is to the user, where the list knows more than the entry does. */
  folderKind?: FolderKind
}

/** What stands for a file or folder: its picture, or the drawing of its kind. */
export const EntryIcon = observer(function EntryIcon({ entry, size = 44, drawn, folderKind }: EntryIconProps) {
  if (entry.isFolder) return <FolderIcon kind={folderKind ?? kindOfFolder(entry)} size={size} />
  const kind = getFileType(entry.name)
  const drawing = <FileIcon kind={drawings[kind]} size={size} />
  if (kind !== "img" || drawn) return drawing
  return (
    <span className={styles.thumbnail} style={{ width: size, height: size }}>
      <Thumbnail src={nasFileUrl(entry)} fallback={drawing} />
    </span>
  )
})

function kindOfFolder({ name, setUp }: EntryIconProps["entry"]): FolderKind {
  if (setUp?.isLocked || name === S.lockSpace) return "locked"
  // What phones and computers back up lies in folders that the NAS names so.
  return name.includes(S.checkFrom) && name.includes(S.checkBackup) ? "backup" : "plain"
}
