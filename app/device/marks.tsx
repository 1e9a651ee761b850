import { Relation } from "../nas/DeviceInfo.ts"
import { S } from "../texts/S.ts"
import styles from "./marks.module.css"

/** Whose device it is; nothing for one that is reached without the cloud. */
export function RelationBadge({ relation }: { relation: Relation }) {
  if (!relation) return null
  const isOwn = relation === Relation.owner
  return (
    <em className={styles.badge} data-own={isOwn || undefined}>
      {isOwn ? S.haveOwner : S.haveShare}
    </em>
  )
}

export function DeviceState({ isOn }: { isOn: boolean }) {
  return (
    <span className={styles.state} data-on={isOn || undefined}>
      {isOn ? S.deviceOn : S.deviceOff}
    </span>
  )
}
