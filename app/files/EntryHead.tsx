import type { ReactNode } from "react"
import { S } from "../texts/S.ts"
import type { Entry } from "./Entry.ts"
import { EntryIcon } from "./EntryIcon.tsx"
import styles from "./EntryHead.module.css"

/** Says at the top of a sheet which entry it is about. What has a picture of its own is no folder to the user. */
export function EntryHead({ entry, picture }: { entry: Entry; picture?: ReactNode }) {
  return (
    <span className={styles.head}>
      {picture ?? <EntryIcon entry={entry} size={38} />}
      <b>
        {entry.isFolder && !picture && S.Folder}
        {entry.name}
      </b>
    </span>
  )
}
