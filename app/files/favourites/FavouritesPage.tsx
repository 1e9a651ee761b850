import { observer } from "mobx-react-lite"
import { useMemo } from "react"
import { Refused } from "../../failures.ts"
import { nas } from "../../nas/APIManger.ts"
import { Access, type Favourite } from "../../nas/records.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { actionSheet } from "../../ui/actions.tsx"
import { Heart } from "../../ui/icons.tsx"
import { confirm } from "../../ui/overlays.tsx"
import { page, type OpenScreen } from "../../ui/page.tsx"
import { toast } from "../../ui/toasts.ts"
import { nameOf, parentOf, type Entry } from "../Entry.ts"
import { EntryHead } from "../EntryHead.tsx"
import { filesNav } from "../FilesNav.ts"
import { FolderBrowser } from "../FolderBrowser.tsx"
import { useKeyword } from "../KeywordBox.tsx"
import { Listing } from "../Listing.ts"
import type { Offer, SpaceSpec } from "../SpaceSpec.ts"
import { ViewOptions } from "../ViewOptions.ts"

interface FavouriteEntry extends Entry {
  readonly favouriteId: number
}

const lists = {
  person: { path: "/filestation/personal/collect/list", used_type: undefined },
  team: { path: "/filestation/space/collect/list", used_type: 3 },
  share: { path: "/filestation/collect/list", used_type: 1 },
} as const

const toEntry = (favourite: Favourite): FavouriteEntry => ({
  favouriteId: favourite.collect_id,
  path: favourite.dir_path,
  folder: parentOf(favourite.dir_path),
  name: nameOf(favourite.dir_path),
  isFolder: true,
  size: favourite.file_size ?? 0,
  created: 0,
  modified: favourite.modify_time ?? 0,
  opened: 0,
})

async function listFavourites({ name }: SpaceSpec) {
  if (name === "private" || name === "album") return []
  const { path, used_type } = lists[name]
  const { favorite_list } = await nas.call("GET", path, { query: { page_no: 1, page_nr: 65536, used_type } })
  return favorite_list.map(toEntry)
}

const onlyMenu: Offer = { bar: () => [], canSelect: () => false }

/** The folders of a space that the user wants to find quickly. */
export const personSpaceCollect = page<{ space: SpaceSpec }>(({ space }, screen) => (
  <Favourites space={space} screen={screen} />
))

const Favourites = observer(function Favourites({ space, screen }: { space: SpaceSpec; screen: OpenScreen }) {
  const listing = useMemo(() => new Listing(() => listFavourites(space)), [space])
  const options = useMemo(() => new ViewOptions(), [])
  const { filter, box } = useKeyword((text) => text.toLowerCase())

  const remove = async (entry: Entry) => {
    const query = { collect_id: (entry as FavouriteEntry).favouriteId }
    await busy(async () => {
      await nas.call("DELETE", "/filestation/Delcollect", { query })
      toast(S.hasCancelCollect)
      await listing.load()
    })
  }
  const open = async (entry: Entry) => {
    const isThere = await busy(() => canOpen(entry))
    if (isThere) {
      filesNav().openFolder(space, entry.path, "favourites")
      screen.close()
    } else if (isThere === false) {
      const question = { title: S.warning, text: S.Favoritenoexist, ok: S.removefavorite, cancel: S.complete }
      if (await confirm(question)) await remove(entry)
    }
  }

  return (
    <FolderBrowser
      space={space}
      listing={listing}
      path={undefined}
      offer={onlyMenu}
      options={options}
      title={S.Favorites}
      before={box}
      filter={filter}
      onOpen={open}
      onMenu={(entry) =>
        actionSheet({
          title: S.more,
          header: <EntryHead entry={entry} />,
          actions: [{ label: S.collectdelete, icon: Heart, onTap: () => remove(entry) }],
        })
      }
    />
  )
})

/** Whether a favourite still leads somewhere. */
async function canOpen({ path, folder, name }: Entry) {
  try {
    const [, { access }] = await Promise.all([
      nas.call("GET", "/filestation/file/info", { query: { dir_path: folder, file_name: name } }),
      nas.call("GET", "/filestation/dir/access", { query: { dir_path: path } }),
    ])
    return access !== Access.none
  } catch (error) {
    if (error instanceof Refused) return false
    throw error
  }
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    personSpaceCollect: typeof personSpaceCollect
  }
}
