import type { ReactNode } from "react"
import { Relation } from "../nas/DeviceInfo.ts"
import { S } from "../texts/S.ts"
import { Badge } from "../ui/Badge.tsx"
import styles from "./marks.module.css"

/** Whose device it is; nothing for one that is reached without the cloud. */
export function RelationBadge({ relation }: { relation: Relation }) {
  if (!relation) return null
  const isOwn = relation === Relation.owner
  return <Badge tone={isOwn ? "green" : "orange"}>{isOwn ? S.haveOwner : S.haveShare}</Badge>
}

/** A word on how something is, with a dot in its colour. */
export function StateMark({ isGood, children }: { isGood: boolean; children: ReactNode }) {
  return (
    <span className={styles.state} data-good={isGood || undefined}>
      {children}
    </span>
  )
}
