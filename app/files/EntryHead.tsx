import type { ReactNode } from "react"
import type { Entry } from "./Entry.ts"
import { EntryIcon } from "./EntryIcon.tsx"
import styles from "./EntryHead.module.css"

/** Says at the top of a sheet which entry it is about. */
export function EntryHead({ entry, picture }: { entry: Entry; picture?: ReactNode }) {
  return (
    <span className={styles.head}>
      {picture ?? <EntryIcon entry={entry} size={38} />}
      <b>{entry.name}</b>
    </span>
  )
}
