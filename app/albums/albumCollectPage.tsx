/*
 * Shows the session's favourites as a grid of tiles that can be opened, or ticked and then removed
 * from the favourites. The listing belongs to the session, while the selection lives and ends with
 * this page. Loading fills the listing, and the tiles and the header share the one selection.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import type { Entry } from "../files/Entry.ts"
import { NothingToShow } from "../files/NothingToShow.tsx"
import { busy } from "../session/busy.ts"
import { S } from "../texts/S.ts"
import { isVideo } from "../transfers/fileType.ts"
import { SelectionBar } from "../ui/actions.tsx"
import { HeartOff } from "../ui/icons.tsx"
import { LazyList } from "../ui/LazyList.tsx"
import { navigator } from "../ui/navigator.ts"
import { page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { Selection } from "../ui/Selection.ts"
import { SelectionHeader } from "../ui/SelectionHeader.tsx"
import { toast } from "../ui/toasts.ts"
import { favourites, removeFavourites } from "./favourites.ts"
import { PhotoTile } from "./PhotoTile.tsx"

/** What the user likes best of all albums. */
export const albumCollectPage = page(() => <Favourites />)

const Favourites = observer(function Favourites() {
  // Paths tell the files apart because each load builds new entry objects. The function given to
  // useState makes one selection for the page's whole life.
  const [selection] = useState(() => new Selection<Entry>(({ path }) => path))
  const listing = favourites()
  const { entries } = listing
  const { isSelecting } = selection
  // Pulling to refresh drops the ticks, but not before the load has ended.
  const load = async () => {
    await listing.load()
    selection.clear()
  }
  useEffect(() => void favourites().load(), [])
  // No load is needed here: removeFavourites reads the list again itself, even after a refusal.
  // The ticks go in both cases, the toast comes only after success.
  const remove = () =>
    busy(async () => {
      // Whatever is left of them after a refusal shows in the list.
      await removeFavourites(selection.entries).finally(() => selection.clear())
      toast(S.hasCancelCollect)
    })
  const open = ({ name, path }: Entry) =>
    void navigator.openRoute(isVideo(name) ? "playVideo" : "openPhotoPage", { path })

  return (
    <Screen
      scroll="none"
      title={S.Favorites}
      header={isSelecting && <SelectionHeader selection={selection} entries={entries} />}
      bottom={isSelecting && <SelectionBar actions={[{ label: S.collectdelete, icon: HeartOff, onTap: remove }]} />}
    >
      <LazyList
        entries={entries}
        keyOf={({ path }) => path}
        columns={4}
        onRefresh={load}
        empty={<NothingToShow listing={listing} shape="squares" empty={{ picture: "photos", text: S.nullCollect }} />}
        draw={(file) => <PhotoTile file={file} selection={selection} onOpen={open} />}
      />
    </Screen>
  )
})
