/*
 * Builds the inner page for each space from one component, Folder, which draws whatever folder
 * filesNav() has open. The space pages render these as their inner node when they are not at the
 * root. What may be done with entries depends on how the user got there, not on the space alone.
 */
import { observer } from "mobx-react-lite"
import { S } from "../../texts/S.ts"
import { goBack } from "../../ui/goBack.ts"
import { page } from "../../ui/page.tsx"
import { nameOf } from "../Entry.ts"
import { filesNav } from "../FilesNav.ts"
import { FolderBrowser } from "../FolderBrowser.tsx"
import { openEntry } from "../openEntry.ts"
import { searchNames } from "../search.ts"
import { SearchBox } from "../SearchBox.tsx"
import type { Offer, SpaceSpec } from "../SpaceSpec.ts"
import { personSpace, privateSpace, shareSpace, teamSpace } from "../spaces.ts"
import { ViewOptions } from "../ViewOptions.ts"

/** What someone else shares can be taken, not changed. */
const sharedToMe: Offer = {
  // Details are left out for several entries: 2 ticked give download and copy, 1 gives details as
  // well.
  bar: (count) => (count > 1 ? ["download", "copy"] : ["download", "copy", "details"]),
}

/** The inside of any folder of a space, for as long as the user walks through it. */
function folderPage(space: SpaceSpec) {
  // Made outside the page callback, so it outlives renders and is shared by all folders of this
  // space, but not with other spaces.
  const options = new ViewOptions()
  return page(() => <Folder space={space} options={options} />)
}

export const DocumenInnerPage = folderPage(personSpace)
export const TeamDocInnerPage = folderPage(teamSpace)
export const ShareDocInnerPage = folderPage(shareSpace)
export const privateDocInnerPage = folderPage(privateSpace)

const Folder = observer(function Folder({ space, options }: { space: SpaceSpec; options: ViewOptions }) {
  const { folder, cameFrom, selection } = filesNav()
  // At the root there may be no folder to draw.
  if (!folder) return null
  const { path, status, entries } = folder
  // Only a finished listing counts as empty. While it loads or after a failure the search box
  // stays.
  const isEmpty = status === "ready" && !entries.length
  return (
    <FolderBrowser
      key={path}
      space={space}
      listing={folder}
      path={path}
      offer={cameFrom === "sharedToMe" ? sharedToMe : space.below}
      options={options}
      onSort={() => selection.clear()}
      title={nameOf(path)}
      onBack={goBack}
      before={!isEmpty && <SearchBox onOpen={() => searchNames(space, path)} />}
      empty={{ text: S.noFile, note: S.emptySend }}
      onOpen={(entry) => openEntry(entry, space)}
    />
  )
})
