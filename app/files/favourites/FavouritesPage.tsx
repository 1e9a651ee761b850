/*
 * Shows the favourite folders of a space in a FolderBrowser, once as a page of its own and once as
 * a tab for the shared folders. Both hand the common component a space and say what happens with
 * the path of a favourite that can be opened. A tap asks canOpen first; a favourite that leads
 * nowhere can be removed instead. After a removal the listing is loaded again, and the rows follow
 * from it.
 */
import { observer } from "mobx-react-lite"
import { useMemo } from "react"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { TransfersButton } from "../../transfers/TransfersButton.tsx"
import { actionSheet } from "../../ui/actions.tsx"
import { HeartOff } from "../../ui/icons.tsx"
import { confirm } from "../../ui/overlays.tsx"
import { page } from "../../ui/page.tsx"
import { toast } from "../../ui/toasts.ts"
import type { Entry } from "../Entry.ts"
import { EntryHead } from "../EntryHead.tsx"
import { filesNav } from "../FilesNav.ts"
import { FolderBrowser, type FolderBrowserProps } from "../FolderBrowser.tsx"
import { useKeyword } from "../useKeyword.tsx"
import { Listing } from "../Listing.ts"
import { locationText } from "../spaceRoots.ts"
import { shareSpace } from "../spaces.ts"
import type { Offer, SpaceSpec } from "../SpaceSpec.ts"
import { ViewOptions } from "../ViewOptions.ts"
import { canOpen, listFavourites, removeFavourite } from "./favourites.ts"

/**
 * Nothing can be ticked and the bar stays empty, so removing goes through the menu of a single
 * entry.
 */
const onlyMenu: Offer = { bar: () => [], canSelect: () => false }

/** The favourites of a space. */
export const personSpaceCollect = page<{ space: SpaceSpec }>(({ space }, screen) => (
  <Favourites
    space={space}
    title={S.Favorites}
    actions={<TransfersButton />}
    onOpen={(path) => {
      filesNav().openFolder(space, path, "favourites")
      screen.close()
    }}
  />
))

/** Those of the shared folders, as a tab beside them. */
export const collectionPage = page(() => (
  <Favourites space={shareSpace} onOpen={(path) => filesNav().openFolder(shareSpace, path)} />
))

interface FavouritesProps extends Pick<FolderBrowserProps, "title" | "actions"> {
  space: SpaceSpec
  onOpen: (path: string) => void
}

const Favourites = observer(function Favourites({ space, onOpen, ...bar }: FavouritesProps) {
  const listing = useMemo(() => new Listing((signal) => listFavourites(space, signal)), [space])
  const options = useMemo(() => new ViewOptions(), [])
  const { filter, box } = useKeyword((text) => text.toLowerCase())
  const { entries } = listing

  const remove = ({ path }: Entry) =>
    busy(async () => {
      // The browser hands over a plain Entry without favouriteId, so the favourite is found again
      // by its path, as names may repeat. The entry must come from this listing.
      await removeFavourite(entries.find((favourite) => favourite.path === path)!)
      toast(S.hasCancelCollect)
      await listing.load()
    })
  const open = async (entry: Entry) => {
    const isThere = await busy(() => canOpen(entry))
    // Only a plain false leads to the question. With undefined nothing is known about the folder,
    // and it must not be offered for removal.
    if (isThere) onOpen(entry.path)
    else if (isThere === false) {
      const question = { title: S.warning, text: S.Favoritenoexist, ok: S.removefavorite, cancel: S.complete }
      if (await confirm(question)) await remove(entry)
    }
  }
  // Names are compared over the whole listing, not just the rows that match the keyword. For
  // Plans, Garden, Plans the first and last index of Plans are 0 and 2, so both get a note and
  // Garden gets none.
  const look = useMemo(() => {
    const names = entries.map(({ name }) => name)
    const isOnlyOne = ({ name }: Entry) => names.indexOf(name) === names.lastIndexOf(name)
    return {
      folderKind: () => "favourites" as const,
      // Folders of one name are told apart by where they lie.
      note: (entry: Entry) => !isOnlyOne(entry) && locationText(space, entry.folder),
    }
  }, [entries, space])

  return (
    <FolderBrowser
      space={space}
      listing={listing}
      path={undefined}
      offer={onlyMenu}
      options={options}
      {...bar}
      before={box}
      filter={filter}
      look={look}
      onOpen={open}
      onMenu={(entry) =>
        actionSheet({
          title: S.more,
          header: <EntryHead entry={entry} />,
          actions: [{ label: S.collectdelete, icon: HeartOff, onTap: () => remove(entry) }],
        })
      }
    />
  )
})

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    personSpaceCollect: typeof personSpaceCollect
  }
}
