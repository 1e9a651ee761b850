import { S } from "../../texts/S.ts"
import styles from "./add.module.css"

/** What has to be true of a NAS before it can be found. */
export function Preparations() {
  return (
    <ol className={styles.steps}>
      <li>{S.lanFindNote1}</li>
      <li>{S.lanFindNote2}</li>
      <li>{S.lanFindNote3}</li>
    </ol>
  )
}
