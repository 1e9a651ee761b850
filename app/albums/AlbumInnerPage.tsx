import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import { getWeekdayString } from "../cloud/CodeMap.ts"
import type { Action } from "../files/Action.ts"
import { DayGrid } from "../files/DayGrid.tsx"
import { groupByDay } from "../files/days.ts"
import { nameOf, type Entry } from "../files/Entry.ts"
import { shortcut } from "../files/favourites/shortcut.ts"
import { NothingToShow } from "../files/NothingToShow.tsx"
import { barActions, openAddSheet } from "../files/offered.tsx"
import { cancelSharing, shareFolder, sharingDetails } from "../files/sharing/folderSharing.tsx"
import { albumSpace } from "../files/spaces.ts"
import type { Offer } from "../files/SpaceSpec.ts"
import { onFolderChange } from "../nas/folderChanges.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { SelectionBar } from "../ui/actions.tsx"
import { AddButton } from "../ui/AddButton.tsx"
import { IconButton } from "../ui/Button.tsx"
import { formatLongDay } from "../ui/format.ts"
import { AddPerson, More } from "../ui/icons.tsx"
import { navigator } from "../ui/navigator.ts"
import { page, type OpenScreen } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { toast } from "../ui/toasts.ts"
import type { Album } from "./Album.ts"
import { openAlbumMenu, removeAlbums } from "./albumActions.tsx"
import { AlbumBar } from "./AlbumBar.tsx"
import { AlbumHead } from "./AlbumHead.tsx"
import styles from "./AlbumInnerPage.module.css"
import { AlbumPager } from "./AlbumPager.tsx"
import { OpenAlbum } from "./OpenAlbum.ts"
import { collectPhotos, setCover } from "./photoActions.ts"
import { PhotoTile } from "./PhotoTile.tsx"

/** The pictures and videos of an album, day by day. */
export const AlbumInnerPage = page<{ path: string; album?: Album }>(({ path, album }, screen) => (
  <AlbumContent path={path} album={album} screen={screen} />
))

const offer: Offer = {
  bar: () => ["download", "share", "delete", collectPhotos],
  more: () => ["rename", setCover, "move", "copy", "details"],
}

/** What someone else shares can be taken, not changed. */
const sharedToMe: Offer = {
  bar: (count) => (count > 1 ? ["copy", "download"] : ["copy", "download", "details"]),
}

interface AlbumContentProps {
  path: string
  album: Album | undefined
  screen: OpenScreen
}

const AlbumContent = observer(function AlbumContent({ path, album, screen }: AlbumContentProps) {
  const [open] = useState(() => new OpenAlbum(path, album))
  const [isAlone, setAlone] = useState(false)
  const { files, selection, isGone } = open
  const { isSelecting } = selection
  const isOwn = open.album?.isOthers === false
  const done = () => selection.clear()
  useEffect(() => {
    void open.load()
    return onFolderChange((folder) => void (folder === path && open.load()))
  }, [open, path])
  useEffect(() => {
    if (!isGone) return
    screen.close()
    toast(S.albumNotExist)
  }, [isGone, screen])

  return (
    <div className={styles.page}>
      <Screen
        scroll="none"
        header={
          <AlbumBar open={open} title={nameOf(path)} isAlone={isAlone}>
            {isOwn && <AlbumButtons open={open} leave={screen.close} />}
          </AlbumBar>
        }
        bottom={
          isSelecting && (
            <SelectionBar
              actions={barActions(isOwn ? offer : sharedToMe, { space: albumSpace, entries: selection.entries, done })}
            />
          )
        }
        floating={
          isOwn &&
          files.status === "ready" && (
            <AddButton
              onClick={() => gate("privacy", "device") && openAddSheet(["fromNas", "image", "video"], albumSpace, path)}
            />
          )
        }
      >
        <DayGrid
          entries={files.entries}
          place={files.place}
          onRefresh={() => open.load()}
          titleOf={dayTitle}
          before={<AlbumHead open={open} onView={(isInView) => setAlone(!isInView)} />}
          empty={<NothingToShow listing={files} isGrid empty={{ text: S.nullAlbum }} />}
          draw={(file) => (
            <PhotoTile
              file={file}
              ticked={isSelecting ? selection.has(file) : undefined}
              onTap={() => (isSelecting ? selection.toggle(file) : show(open, file))}
              onHold={() => isSelecting || selection.start(file)}
            />
          )}
        />
      </Screen>
    </div>
  )
})

/** What the user can do with an album of their own. */
function AlbumButtons({ open, leave }: { open: OpenAlbum; leave: () => void }) {
  const context = { space: albumSpace, entries: [open.album!], done: () => {} }
  const thenLook = (action: Action): Action => ({
    ...action,
    async run() {
      await action.run(context)
      await open.load()
    },
  })
  const share = () => gate("privacy", "device") && thenLook(shareFolder).run(context)
  const openMenu = () =>
    gate("privacy", "device") &&
    openAlbumMenu(open.album!, [
      thenLook(sharingDetails),
      thenLook(cancelSharing),
      { ...shortcut, label: () => S.createFirstFast },
      { ...removeAlbums, label: () => S.deleteAlbum, run: () => removeAlbums.run({ ...context, done: leave }) },
    ])
  return (
    <>
      <IconButton icon={AddPerson} label={S.addSharePerson1} onClick={share} />
      <IconButton icon={More} label={S.more} onClick={openMenu} />
    </>
  )
}

function show({ files }: OpenAlbum, file: Entry) {
  // Swiped through in the order in which they stand on the page.
  const paths = groupByDay(files.entries).flatMap((day) => day.files.map(({ path }) => path))
  void navigator.open(AlbumPager, { paths, first: paths.indexOf(file.path) })
}

/** March 5, 2024 Tue */
const dayTitle = (date: string) => {
  const noon = new Date(`${date}T12:00`)
  return `${formatLongDay(noon.getTime() / 1000)} ${getWeekdayString(noon.getDay() || 7)}`
}

declare module "../ui/routeMap.ts" {
  interface RouteMap {
    album: typeof AlbumInnerPage
  }
}
