/*
 * Collects the rights chosen for users and groups of one team folder and sends them together when
 * the button below the list is pressed. A row shows the chosen right, or else the one worked out
 * from what the NAS has stored. Saving drops choices that equal the stored right, hands the rest
 * to setRights and then closes the page with true.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { Permission } from "../../nas/records.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { choose } from "../../ui/overlays.tsx"
import { page } from "../../ui/page.tsx"
import { toast } from "../../ui/toasts.ts"
import type { OwnFolder } from "./chooseMembers.tsx"
import { FolderMembers } from "./FolderMembers.ts"
import { memberKey, setRights, type Member, type Wish } from "./members.ts"
import { ShareMembers } from "./ShareMembers.tsx"

/**
 * The place of a word is the right it stands for: the dialog takes the index as the value and the
 * row finds the word by it, so 2 is readonly and the order must not change.
 */
const words = ["nullnull", "Deny", "readonly", "readwrite"] as const

/** Lets an administrator say what each user and group may do in a team folder. True when it was saved. */
export const setTeamSharePage = page<OwnFolder, boolean>(({ path }, screen) => (
  <TeamRights folder={path} close={screen.close} />
))

type TeamRightsProps = { folder: string; close: (isSaved: boolean) => void }

const TeamRights = observer(function TeamRights({ folder, close }: TeamRightsProps) {
  const [members] = useState(() => new FolderMembers(folder))
  // Keyed by memberKey, so a local and a domain user of the same name keep separate wishes.
  const [wishes, setWishes] = useState<ReadonlyMap<string, Wish>>(new Map())
  const rightOf = (member: Member) => wishes.get(memberKey(member))?.[1] ?? storedRight(member)
  const change = async (member: Member) => {
    const options = words.map((word, value) => ({ value: value as number, label: S[word] }))
    const right = await choose({ title: member.name, selected: rightOf(member), options })
    if (right === undefined || right === rightOf(member)) return
    // React redraws for a new Map, not for one that was changed in place.
    setWishes((before) => new Map(before).set(memberKey(member), [member, right]))
  }
  const save = () =>
    busy(async () => {
      // Going from 2 to 3 and back to 2 leaves a wish of 2 in the map, which is dropped here.
      const changes = [...wishes.values()].filter(([member, right]) => right !== storedRight(member))
      await setRights(folder, changes)
      toast(S.operateSus)
      close(true)
    })
  return (
    <ShareMembers
      members={members}
      title={S.setSharePerson}
      tabs={{ user: "onePerson", group: "group" }}
      empty={{ user: "goCreateUser", group: "goCreateGroup" }}
      tip={S.setShareTip}
      lists={isNoAdministrator}
      row={(member) => ({ value: S[words[rightOf(member)]!], onTap: () => change(member) })}
      bottom={
        <Button wide onClick={save} disabled={members.list().status !== "ready"}>
          {S.shareFile}
        </Button>
      }
    />
  )
})

/** Administrators have all that belongs to the team, whatever is set for them. */
const isNoAdministrator = ({ isAdministrator }: Member) => !isAdministrator

/** A denial of a user's groups holds for the user, whatever is set for them. */
const storedRight = ({ own, byGroups }: Member) => (byGroups === Permission.deny ? Permission.deny : own)
