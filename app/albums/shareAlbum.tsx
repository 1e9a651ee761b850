/*
 * Lets the user pick one of their own albums in a sheet and hands it to the sharing of folders.
 * The picker keeps the choice to itself until the button closes the sheet with it. The rows come
 * from the session's own album list, and each row asks for its album's counts by itself.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import { NothingToShow } from "../files/NothingToShow.tsx"
import { shareFolder } from "../files/sharing/folderSharing.tsx"
import { albumSpace } from "../files/spaces.ts"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { EntryRow } from "../ui/entries.tsx"
import { formatLongMinute } from "../ui/format.ts"
import { LazyList } from "../ui/LazyList.tsx"
import { sheet } from "../ui/overlays.tsx"
import { SheetFooter, SheetHeader } from "../ui/SheetHeader.tsx"
import { toast } from "../ui/toasts.ts"
import { kindTitle, type Album } from "./Album.ts"
import { AlbumCover } from "./AlbumCover.tsx"
import { albums } from "./albums.ts"
import { albumCounts } from "./listAlbums.ts"
import styles from "./shareAlbum.module.css"

/** Lets the user choose one of their albums, and then with whom to share it. */
export async function shareAlbum() {
  // Closing by the header gives no album, and then nothing is shared.
  const album = await sheet<Album>((picker) => <AlbumPicker close={picker.close} />, { tapOutside: false })
  if (album) await shareFolder.run({ space: albumSpace, entries: [album], done: () => {} })
}

const AlbumPicker = observer(function AlbumPicker({ close }: { close: (album?: Album) => void }) {
  const [chosen, setChosen] = useState<Album>()
  const list = albums().own
  // The favourites can't be chosen. If they are the only album, the picker shows its empty text.
  const own = list.entries.filter(({ kind }) => kind !== "favourites")
  // The Albums tab uses this same list, so loading it here refreshes that one as well.
  useEffect(() => void list.load(), [list])
  return (
    <div className={styles.picker}>
      <SheetHeader title={S.yourAlbum} onClose={() => close()} />
      <LazyList
        entries={own}
        keyOf={({ path }) => path}
        empty={<NothingToShow listing={list} empty={{ picture: "photos", text: S.goCreateAlbum }} />}
        draw={(album) => {
          // Compared by path, because a load may replace the album objects while one is chosen. A
          // second tap on the chosen album takes the choice back.
          const isChosen = album.path === chosen?.path
          return <AlbumRow album={album} isChosen={isChosen} onTap={() => setChosen(isChosen ? undefined : album)} />
        }}
      />
      <SheetFooter>
        <div className={styles.bar}>
          <span>{S.hasChooseAlbum(chosen ? 1 : 0)}</span>
          <Button onClick={() => (chosen ? close(chosen) : toast(S.chooseFirst))}>{S.ok}</Button>
        </div>
      </SheetFooter>
    </div>
  )
})

type AlbumRowProps = { album: Album; isChosen: boolean; onTap: () => void }

const AlbumRow = observer(function AlbumRow({ album, isChosen, onTap }: AlbumRowProps) {
  // Asked for after drawing, not during it, and again when the row gets another album object.
  useEffect(() => void albumCounts().ask(album), [album])
  // Until the counts are known the note shows the date alone. With 2 photos and 1 video it then
  // adds a 3.
  const counts = albumCounts().of(album)
  return (
    <EntryRow
      picture={<AlbumCover album={album} />}
      name={album.name}
      tag={kindTitle(album.kind)}
      note={
        <>
          {formatLongMinute(album.modified)}
          {counts && ` · ${counts.photos + counts.videos}${S.sheet}`}
        </>
      }
      ticked={isChosen}
      onTap={onTap}
    />
  )
})
