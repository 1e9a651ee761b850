import { Permission } from "../../nas/records.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { confirm } from "../../ui/overlays.tsx"
import { toast } from "../../ui/toasts.ts"
import type { FolderMembers } from "./FolderMembers.ts"
import { setRights, type Member } from "./members.ts"

interface CancelButtonProps {
  members: FolderMembers
  member: Member
  /** Whether a group is kept out from now on, or only has no right of its own any more. */
  groupsGet: "deny" | "none"
}

/** Takes a folder away from one of those who may open it. */
export function CancelButton({ members, member, groupsGet }: CancelButtonProps) {
  const cancel = async () => {
    if (!(await confirm({ text: S.calPersonShareTip, danger: true }))) return
    await busy(async () => {
      const permission = Permission[member.kind === "group" ? groupsGet : "deny"]
      await setRights(members.folder, [[member, permission]])
      toast(S.operateSus)
      await members.load()
    })
  }
  return (
    <Button look="link" onClick={cancel} label={`${S.calShare}: ${member.name}`}>
      {S.calShare}
    </Button>
  )
}
