/*
 * Lays two views of the share space over one page: a tabbed first page with the shared folders and
 * the favourites, and the inside of a folder once the user has walked into one. Where the user
 * stands is kept by filesNav(), and which tab is chosen by a box outside the component. Mounting
 * opens shareSpace, so the page starts there whichever space was open before.
 */
import { observable } from "mobx"
import { observer } from "mobx-react-lite"
import { useLayoutEffect, type ReactNode } from "react"
import { S } from "../../texts/S.ts"
import { TopBar } from "../../transfers/TopBar.tsx"
import { Tabs } from "../../ui/choices.tsx"
import { useBack } from "../../ui/goBack.ts"
import { page } from "../../ui/page.tsx"
import { Screen } from "../../ui/Screen.tsx"
import { collectionPage } from "../favourites/FavouritesPage.tsx"
import { filesNav } from "../FilesNav.ts"
import { shareSpace } from "../spaces.ts"
import { ShareDocInnerPage } from "./folderPage.tsx"
import { SharedFolders } from "./PersionPage.tsx"

/** The next visit begins with the tab that was shown last. */
const shown = observable.box<"folders" | "favourites">("folders")

/** The shared folders and their favourites, side by side. */
export const FileRoute = page((_, screen) => (
  <FoldersAndFavourites inner={ShareDocInnerPage(undefined, screen)} favourites={collectionPage(undefined, screen)} />
))

/**
 * Both come ready-made from the page; only the one that is returned gets mounted.
 */
type Parts = { inner: ReactNode; favourites: ReactNode }

const FoldersAndFavourites = observer(function FoldersAndFavourites({ inner, favourites }: Parts) {
  useBack(() => filesNav().goBack())
  // A layout effect runs before the browser paints, and the empty list limits it to once per
  // mount, so walking through folders does not open the space again. Both hooks must stay above
  // the early return, or their order would change between root and folder.
  useLayoutEffect(() => filesNav().openSpace(shareSpace), [])
  if (!filesNav().isAtRoot) return inner
  const tab = shown.get()
  return (
    <Screen
      scroll="none"
      header={
        <TopBar>
          <Tabs
            tabs={[
              { value: "folders", label: S.personfile },
              { value: "favourites", label: S.Favorites },
            ]}
            value={tab}
            onChange={(value) => shown.set(value)}
          />
        </TopBar>
      }
    >
      {tab === "folders" ? <SharedFolders inner={null} header={<></>} /> : favourites}
    </Screen>
  )
})

/**
 * Merges one more key into RouteMap for the type checker; nothing of it exists at run time.
 */
declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    filepage: typeof FileRoute
  }
}
