/*
 * Shows the first page of the personal space as three lists under tabs: own files, what the user
 * shares, and what others share with the user. The table of tabs holds how each list is read and
 * where it departs from the defaults of RootBrowser. The chosen tab is kept by filesNav(), which
 * is also asked for a listing under the tab's name. Inside a folder the inner page takes over.
 */
import { observer } from "mobx-react-lite"
import type { ReactNode } from "react"
import { nas } from "../../nas/APIManger.ts"
import { S } from "../../texts/S.ts"
import { Tabs } from "../../ui/choices.tsx"
import type { EmptyStateProps } from "../../ui/EmptyState.tsx"
import { formatMinute } from "../../ui/format.ts"
import { page } from "../../ui/page.tsx"
import { toEntry, type Entry } from "../Entry.ts"
import { filesNav } from "../FilesNav.ts"
import type { FolderBrowserProps } from "../FolderBrowser.tsx"
import { listRoot } from "../listFolder.ts"
import { personSpace } from "../spaces.ts"
import { ViewOptions } from "../ViewOptions.ts"
import { DocumenInnerPage } from "./folderPage.tsx"
import { memberCounts } from "../Lookup.ts"
import { MemberCount } from "./MemberCount.tsx"
import { RootBrowser } from "./RootBrowser.tsx"
import { RootHead } from "./RootHead.tsx"

/**
 * What a tab leaves out falls back to RootBrowser; a key set to undefined, as onFavourites is
 * below, overrides the default with nothing.
 */
interface Tab extends Pick<Partial<FolderBrowserProps>, "offer" | "look" | "onOpen" | "onFavourites"> {
  label: "myfile" | "myShareFiles" | "shareToMeFiles"
  read: () => Promise<readonly Entry[]>
  /**
   * A function, so that the texts are read when the page is drawn and not when the module loads.
   */
  empty: () => EmptyStateProps
}

/**
 * The origin decides what folderPage offers inside: "sharedToMe" gives the short list for foreign
 * folders, "root" gives space.below.
 */
const openShare = (cameFrom: "root" | "sharedToMe") => (entry: Entry) =>
  filesNav().openFolder(personSpace, entry.path, cameFrom)

const tabs: Record<string, Tab> = {
  mine: {
    label: "myfile",
    read: () => listRoot(personSpace),
    empty: () => ({ text: S.noFile, note: S.emptySend }),
  },
  sharedByMe: {
    label: "myShareFiles",
    read: () => listShares("/filestation/personal/share/list"),
    offer: { bar: () => ["cancelSharing"], entryMenu: () => ["sharingDetails", "cancelSharing", "details"] },
    empty: () => ({ text: null, note: S.myShareTip }),
    look: {
      folderKind: () => "shared",
      note: ({ modified }) => `${formatMinute(modified)} ${S.shareFile}`,
      badge: (folder) => <MemberCount folder={folder} />,
      // Asks for the number that the badge above shows; until it is known the badge draws nothing.
      onView: (folder) => void memberCounts().ask(folder),
    },
    onOpen: openShare("root"),
    onFavourites: undefined,
  },
  sharedToMe: {
    label: "shareToMeFiles",
    read: () => listShares("/filestation/personal/shared/list"),
    offer: { bar: (count) => (count > 1 ? ["download"] : ["copy", "download", "details"]) },
    empty: () => ({ text: S.noSharedFile }),
    look: { folderKind: () => "readOnly" },
    onOpen: openShare("sharedToMe"),
    onFavourites: undefined,
  },
}

/**
 * Nothing is caught here, so a failed call rejects the read of the tab.
 */
async function listShares(path: "/filestation/personal/share/list" | "/filestation/personal/shared/list") {
  const { file_list } = await nas.call("GET", path)
  return file_list.map((record) => toEntry(record, "/share"))
}

const options = new ViewOptions()

export const personSpacePage = page((_, screen) => <PersonSpace inner={DocumenInnerPage(undefined, screen)} />)

const PersonSpace = observer(function PersonSpace({ inner }: { inner: ReactNode }) {
  const nav = filesNav()
  if (!nav.isAtRoot) return inner
  // No tab chosen yet means "mine". Any other name must be a key of the table, which holds for the
  // values the Tabs below pass to showTab.
  const name = nav.tab ?? "mine"
  // The label is taken out so that the rest can be spread into RootBrowser as props.
  const { read, empty, label: _, ...tab } = tabs[name]!
  return (
    <RootBrowser
      key={name}
      space={personSpace}
      options={options}
      listing={nav.firstList(name, read)}
      before={
        <RootHead space={personSpace}>
          <Tabs
            tabs={Object.entries(tabs).map(([value, { label }]) => ({ value, label: S[label] }))}
            value={name}
            onChange={(value) => nav.showTab(value)}
          />
        </RootHead>
      }
      empty={empty()}
      {...tab}
    />
  )
})
