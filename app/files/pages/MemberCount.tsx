/*
 * Shows the count that memberCounts() holds for a folder. It never asks for one itself: in
 * personSpacePage the look's onView does that.
 */
import { observer } from "mobx-react-lite"
import { S } from "../../texts/S.ts"
import { Badge } from "../../ui/Badge.tsx"
import { Team } from "../../ui/icons.tsx"
import type { Entry } from "../Entry.ts"
import { memberCounts } from "../Lookup.ts"

/** With how many people a folder is shared. */
export const MemberCount = observer(function MemberCount({ folder }: { folder: Entry }) {
  const count = memberCounts().of(folder)
  // Undefined means no count is known and draws nothing; a 0 would still get its badge.
  if (count === undefined) return null
  return (
    <Badge tone="green" title={count === 1 ? S.hasSharePerson(1) : S.hasSharePersons(count)}>
      <Team size={13} />
      {count}
    </Badge>
  )
})
