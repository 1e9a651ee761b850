import type { Entry } from "./Entry.ts"
import { EntryIcon } from "./EntryIcon.tsx"
import styles from "./EntryHead.module.css"

/** Says at the top of a sheet which entry it is about. */
export function EntryHead({ entry }: { entry: Entry }) {
  return (
    <span className={styles.head}>
      <EntryIcon entry={entry} size={38} />
      <b>{entry.name}</b>
    </span>
  )
}
