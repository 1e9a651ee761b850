/*
 * Shows the first page of the team space, or an offer to open the space when listing it failed
 * with NotOpened. Both outcomes hang on one listing from filesNav(): loading it again after
 * opening is what can bring the folders up. Inside a folder the inner page takes over.
 */
import { observer } from "mobx-react-lite"
import type { ReactNode } from "react"
import { APIManger } from "../../nas/APIManger.ts"
import { Access } from "../../nas/records.ts"
import { S } from "../../texts/S.ts"
import { EmptyState } from "../../ui/EmptyState.tsx"
import { formatTime } from "../../ui/format.ts"
import { page } from "../../ui/page.tsx"
import { Screen } from "../../ui/Screen.tsx"
import { openOnPool } from "../choosePool.ts"
import { filesNav } from "../FilesNav.ts"
import type { EntryLook } from "../FolderBrowser.tsx"
import { listRoot, NotOpened } from "../listFolder.ts"
import type { Listing } from "../Listing.ts"
import { folderRights } from "../Lookup.ts"
import { SpaceHeader } from "../SpaceHeader.tsx"
import { teamSpace } from "../spaces.ts"
import { ViewOptions } from "../ViewOptions.ts"
import { TeamDocInnerPage } from "./folderPage.tsx"
import { RootBrowser } from "./RootBrowser.tsx"

const options = new ViewOptions()

export const teamSpacePage = page((_, screen) => <TeamSpace inner={TeamDocInnerPage(undefined, screen)} />)

const TeamSpace = observer(function TeamSpace({ inner }: { inner: ReactNode }) {
  const nav = filesNav()
  if (!nav.isAtRoot) return inner
  // RootBrowser gets no listing from here and asks for its own under the same key "", so the two
  // calls have to keep matching.
  const listing = nav.firstList("", () => listRoot(teamSpace))
  // Other failures pass through to RootBrowser.
  if (listing.failure instanceof NotOpened) return <NotOpenedYet listing={listing} />
  return <RootBrowser space={teamSpace} options={options} sortKeys={["name", "time"]} look={look} />
})

/** A folder shows whether the user may write in it. */
const look: EntryLook = {
  // Rights are asked for folders only, as they come into view; folderKind reads the answer later.
  onView: (entry) => void (entry.isFolder && folderRights().ask(entry)),
  folderKind(entry) {
    const access = folderRights().of(entry)
    // Without an answer, or with any other access value, the kind stays undefined.
    return access === Access.read ? "readOnly" : access === Access.write ? "shared" : undefined
  },
  // Only administrators see the time of creation; the optional chaining covers the case of no
  // session.
  note: ({ created }) => APIManger.session?.isAdministrator && `${formatTime(created)} ${S.create}`,
}

/** An administrator can open the space from here; everyone else is told whom to ask. */
const NotOpenedYet = observer(function NotOpenedYet({ listing }: { listing: Listing }) {
  const open = async () => {
    // Loads only after openOnPool gave a true value; otherwise the listing keeps its failure and
    // this screen stays.
    if (await openOnPool(S.openTeamSpace, "/filestation/space/dir")) await listing.load()
  }
  const { isAdministrator } = APIManger.current
  return (
    <Screen header={<SpaceHeader space={teamSpace} />} onRefresh={() => listing.load()}>
      {isAdministrator ? (
        <EmptyState text={S.openTeamSpace} action={{ label: S.goOpen, onTap: open }} />
      ) : (
        <EmptyState text={S.ToAdminOpenTeamSpace} />
      )}
    </Screen>
  )
})
