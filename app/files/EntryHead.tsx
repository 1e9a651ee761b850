import type { ReactNode } from "react"
import { S } from "../texts/S.ts"
import type { FolderKind } from "../ui/fileIcons.tsx"
import type { Entry } from "./Entry.ts"
import { EntryIcon } from "./EntryIcon.tsx"
import styles from "./EntryHead.module.css"

interface EntryHeadProps {
  entry: Entry
  folderKind?: FolderKind
  /** In place of its icon. */
  picture?: ReactNode
}

/** Says at the top of a sheet which entry it is about. What has a picture of its own is no folder to the user. */
export function EntryHead({ entry, folderKind, picture }: EntryHeadProps) {
  return (
    <span className={styles.head}>
      {picture ?? <EntryIcon entry={entry} size={38} folderKind={folderKind} />}
      <b>
        {entry.isFolder && !picture && S.Folder}
        {entry.name}
      </b>
    </span>
  )
}
