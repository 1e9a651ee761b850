/*
 * Offers two pages for sharing a folder, both drawn by one component on top of ShareMembers.
 * Ticked users and groups get the right to read in a single call, after which the page closes with
 * true. Those who can already open the folder have a button to take that back instead of a check
 * mark.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { Permission } from "../../nas/records.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { CheckMark } from "../../ui/choices.tsx"
import { page } from "../../ui/page.tsx"
import { toast } from "../../ui/toasts.ts"
import { CancelButton } from "./CancelButton.tsx"
import { FolderMembers } from "./FolderMembers.ts"
import { mayOpen, setRights, type Member } from "./members.ts"
import { ShareMembers, type ShareMembersProps } from "./ShareMembers.tsx"

/** The path of a folder or album of the user's own. */
export interface OwnFolder {
  path: string
}

/** Lets the user share a folder for reading, and take that back. True when it was shared with someone. */
export const setPersonSharePage = page<OwnFolder, boolean>(({ path }, screen) => (
  <ChooseMembers
    folder={path}
    title={S.setSharePerson}
    tabs={{ user: "onePerson", group: "group" }}
    close={screen.close}
  />
))

/** The same for a folder that is shared already: it offers only those who can't open it yet. */
export const addPersonShare = page<OwnFolder, boolean>(({ path }, screen) => (
  <ChooseMembers
    folder={path}
    title={S.addSharePerson1}
    tabs={{ user: "shareByPerson", group: "shareByGroup" }}
    lists={isOutside}
    close={screen.close}
  />
))

/**
 * Used both to limit the second page's list and to say who can be ticked, on either page.
 */
const isOutside = (member: Member) => !mayOpen(member)

type ChooseMembersProps = Pick<ShareMembersProps, "title" | "tabs" | "lists"> & {
  folder: string
  close: (isShared: boolean) => void
}

const ChooseMembers = observer(function ChooseMembers({ folder, close, ...words }: ChooseMembersProps) {
  // Created once for each mounted page, so ticks, origins and loaded lists survive redraws.
  const [members] = useState(() => new FolderMembers(folder))
  const { selection } = members
  const share = async () => {
    // The button looks quiet without a selection but still takes taps, and then explains what is
    // missing.
    if (!selection.count) return toast(S.pleaseShareItem)
    await busy(async () => {
      await setRights(
        folder,
        selection.entries.map((member) => [member, Permission.read]),
      )
      toast(S.operateSus)
      // Reached only when the rights were set; after a failure the page and its ticks stay.
      close(true)
    })
  }
  return (
    <ShareMembers
      members={members}
      {...words}
      tip={S.setShareTip}
      hasDomains
      empty={{ user: "goCreateUser", group: "goCreateGroup" }}
      canTick={isOutside}
      row={(member) => {
        // With "none" a group loses only its own right, while a user is denied. The second page
        // lists only outsiders, so there this case concerns nobody in its list.
        if (mayOpen(member)) return { end: <CancelButton members={members} member={member} groupsGet="none" /> }
        // Shared by the row and its check mark, so a tap on either does the same.
        const tick = () => selection.toggle(member)
        return { onTap: tick, end: <CheckMark checked={selection.has(member)} onChange={tick} label={member.name} /> }
      }}
      bottom={
        <Button wide look={selection.count ? "main" : "quiet"} onClick={share}>
          {S.shareFile}
        </Button>
      }
    />
  )
})
