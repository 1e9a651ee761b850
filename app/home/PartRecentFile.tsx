import type { RecentRecord } from "../transfers/RecentFile.ts"
import { page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { BatchCells } from "./BatchStrip.tsx"
import styles from "./BatchStrip.module.css"

/** All pictures or videos that were sent together. */
export const PartRecentFile = page<RecentRecord>((record) => (
  <Screen title={record.time}>
    <div className={styles.all}>
      <BatchCells record={record} />
    </div>
  </Screen>
))
