/*
 * Shows one album as a grid of days under its cover, with actions that depend on whether the album
 * is the user's own. An OpenAlbum made at mounting holds files, ticks and the album record, and
 * the bar, head, grid and tiles all draw from it. It loads at once, again when its folder changes
 * and when the user pulls down. If a load finds the album gone, the screen closes itself with a
 * message. Tapping a file hands the paths of the whole page to the pager.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import { getWeekdayString } from "../cloud/CodeMap.ts"
import { DayGrid } from "../files/DayGrid.tsx"
import { groupByDay } from "../files/days.ts"
import { nameOf, type Entry } from "../files/Entry.ts"
import { NothingToShow } from "../files/NothingToShow.tsx"
import { barActions, openAddSheet } from "../files/offered.tsx"
import { albumSpace } from "../files/spaces.ts"
import { onFolderChange } from "../nas/folderChanges.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { SelectionBar } from "../ui/actions.tsx"
import { AddButton } from "../ui/AddButton.tsx"
import { formatLongDay } from "../ui/format.ts"
import { navigator } from "../ui/navigator.ts"
import { page, type OpenScreen } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { toast } from "../ui/toasts.ts"
import type { Album } from "./Album.ts"
import { AlbumBar } from "./AlbumBar.tsx"
import { AlbumButtons } from "./AlbumButtons.tsx"
import { AlbumHead } from "./AlbumHead.tsx"
import styles from "./AlbumInnerPage.module.css"
import { AlbumPager } from "./AlbumPager.tsx"
import { OpenAlbum } from "./OpenAlbum.ts"
import { othersPhotos, ownPhotos } from "./photoActions.ts"
import { PhotoTile } from "./PhotoTile.tsx"

/** The pictures and videos of an album, day by day. */
export const AlbumInnerPage = page<{ path: string; album?: Album }>(({ path, album }, screen) => (
  <AlbumContent path={path} album={album} screen={screen} />
))

interface AlbumContentProps {
  path: string
  album: Album | undefined
  screen: OpenScreen
}

const AlbumContent = observer(function AlbumContent({ path, album, screen }: AlbumContentProps) {
  // Made once per mounting, so a new render keeps the loaded files and ticks. Later values of path
  // or album don't replace it.
  const [open] = useState(() => new OpenAlbum(path, album))
  const [isAlone, setAlone] = useState(false)
  const { files, selection, isGone } = open
  const { isSelecting } = selection
  // Compared with false on purpose: while the album is still unknown the result is undefined,
  // which counts as not own, and the owner's buttons stay hidden.
  const isOwn = open.album?.isOthers === false
  const done = () => selection.clear()
  useEffect(() => {
    void open.load()
    // Reacts to this very folder; changes reported for another path are ignored.
    const stopListening = onFolderChange((folder) => void (folder === path && open.load()))
    // Leaving the page also stops the listing, so that a slow answer isn't waited for in vain.
    return () => {
      stopListening()
      open.files.stop()
    }
  }, [open, path])
  useEffect(() => {
    // Runs as an effect because closing the screen and showing a toast must not happen during
    // drawing.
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
              actions={barActions(isOwn ? ownPhotos : othersPhotos, {
                space: albumSpace,
                entries: selection.entries,
                done,
              })}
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
          empty={<NothingToShow listing={files} shape="squares" empty={{ picture: "photos", text: S.nullAlbum }} />}
          draw={(file) => <PhotoTile file={file} selection={selection} onOpen={() => show(open, file)} />}
        />
      </Screen>
    </div>
  )
})

function show({ files }: OpenAlbum, file: Entry) {
  // Swiped through in the order in which they stand on the page.
  const paths = groupByDay(files.entries).flatMap((day) => day.files.map(({ path }) => path))
  void navigator.open(AlbumPager, { paths, first: paths.indexOf(file.path) })
}

/** March 5, 2024 Tue */
const dayTitle = (date: string) => {
  // A date with a time but no zone is read as local time, whereas a bare date would be read as UTC
  // and fall on the previous day west of Greenwich. Noon keeps well clear of both ends of the day.
  const noon = new Date(`${date}T12:00`)
  // The formatter gets seconds, not milliseconds. getDay gives 0 for Sunday, which becomes 7:
  // 2024-03-05 yields 2, 2024-03-10 yields 7.
  return `${formatLongDay(noon.getTime() / 1000)} ${getWeekdayString(noon.getDay() || 7)}`
}

/**
 * Adds the page to the shared route types under the name "album".
 */
declare module "../ui/routeMap.ts" {
  interface RouteMap {
    album: typeof AlbumInnerPage
  }
}
