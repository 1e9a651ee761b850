/*
 * Shows who can open a shared folder, and lets the user bring in more members or end the sharing.
 * One component serves personal and team folders alike: a Sharing record tells it which page adds
 * members and which function ends the share. The component keeps one FolderMembers, loads it again
 * after the adding page has closed, and closes itself once the share has ended.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { nas } from "../../nas/APIManger.ts"
import { Permission } from "../../nas/records.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { Button, ButtonRow } from "../../ui/Button.tsx"
import { AddPerson, RemovePerson } from "../../ui/icons.tsx"
import { navigator } from "../../ui/navigator.ts"
import { confirm } from "../../ui/overlays.tsx"
import { page, type Page } from "../../ui/page.tsx"
import { toast } from "../../ui/toasts.ts"
import { nameOf } from "../Entry.ts"
import { CancelButton } from "./CancelButton.tsx"
import { addPersonShare, type OwnFolder } from "./chooseMembers.tsx"
import { FolderMembers } from "./FolderMembers.ts"
import { mayOpen, readMembers, setRights } from "./members.ts"
import { setTeamSharePage } from "./setTeamSharePage.tsx"
import { ShareMembers } from "./ShareMembers.tsx"

/** How sharing works in a space. */
interface Sharing {
  addMembers: Page<OwnFolder, boolean>
  /**
   * Has to reject when it fails, or the page would report success and close.
   */
  end: (folder: string) => Promise<unknown>
  hasDomains: boolean
}

/** Ends a share of a home or album folder for everybody. */
export const endPersonShare = (folder: string) =>
  nas.call("DELETE", "/account/personal/share", { body: { file_name: folder } })

/** Groups keep their right on a team folder: each user who has it now is kept out. */
async function endTeamShare(folder: string) {
  // Domain users are not read, in keeping with hasDomains being false for team folders.
  const users = await readMembers(folder, "user", "local")
  // Users without access are left as they are. As no group is among the wishes, setRights skips
  // the request for groups, and with no user left it sends nothing.
  await setRights(
    folder,
    users.filter(mayOpen).map((user) => [user, Permission.deny]),
  )
}

const personSharing: Sharing = { addMembers: addPersonShare, end: endPersonShare, hasDomains: true }
const teamSharing: Sharing = { addMembers: setTeamSharePage, end: endTeamShare, hasDomains: false }

/** Who may use a folder, with the way to let in others and to end it all. */
const detailsPage = (sharing: Sharing) =>
  page<OwnFolder>(({ path }, screen) => <ShareDetails folder={path} sharing={sharing} close={screen.close} />)

export const personShareDetailPage = detailsPage(personSharing)
export const teamShareDetailPage = detailsPage(teamSharing)

type ShareDetailsProps = { folder: string; sharing: Sharing; close: () => void }

const ShareDetails = observer(function ShareDetails({ folder, sharing, close }: ShareDetailsProps) {
  const [members] = useState(() => new FolderMembers(folder))
  const add = async () => {
    await navigator.open(sharing.addMembers, { path: folder })
    // Loaded whatever the page answered, since the rows would otherwise still show the rights from
    // before.
    await members.load()
  }
  const end = async () => {
    if (!(await confirm({ text: S.calAllPersonShareTip, danger: true }))) return
    await busy(async () => {
      // A failure here skips both the toast and the closing.
      await sharing.end(folder)
      toast(S.calAllShareSus(nameOf(folder)))
      close()
    })
  }
  return (
    <ShareMembers
      members={members}
      title={S.myShareDetail}
      tabs={{ user: "sharePerson", group: "shareGroup" }}
      empty={{ user: "noSharePerson1", group: "noSharePerson1" }}
      lists={mayOpen}
      hasDomains={sharing.hasDomains}
      row={(member) => ({ end: <CancelButton members={members} member={member} groupsGet="deny" /> })}
      buttons={
        <ButtonRow>
          <Button look="quiet" icon={AddPerson} onClick={add}>
            {S.addSharePerson1}
          </Button>
          <Button look="quiet" icon={RemovePerson} onClick={end}>
            {S.calShare}
          </Button>
        </ButtonRow>
      }
    />
  )
})

/**
 * Adds types alone and leaves nothing at run time: each name becomes a key of RouteMap with the
 * type of its page.
 */
declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    personShareDetail: typeof personShareDetailPage
    teamShareDetail: typeof teamShareDetailPage
  }
}
