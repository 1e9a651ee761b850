/*
 * Draws a batch of sent files as a row of small buttons on the home page, with a page behind it
 * that holds the whole batch. Both go through BatchCells, which also decides what a tap opens: the
 * video player for one file, or the photo pages for the batch.
 */
import { nasFileUrl } from "../files/EntryIcon.tsx"
import { findAgain } from "../files/findAgain.ts"
import { gate } from "../session/gate.ts"
import { isVideo } from "../transfers/fileType.ts"
import { pathOf } from "../transfers/places.ts"
import type { RecentRecord } from "../transfers/RecentFile.ts"
import { FileIcon } from "../ui/fileIcons.tsx"
import { navigator } from "../ui/navigator.ts"
import { page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { Thumbnail } from "../ui/Thumbnail.tsx"
import styles from "./BatchStrip.module.css"

/** How many pictures fit beside each other. */
const places = 5

/** Pictures or videos that were sent together. The last place stands for all that don't fit. */
export function BatchStrip({ record }: { record: RecentRecord }) {
  const { files } = record
  // The button needs a place of its own: 5 files give 5 cells and no button, but 8 files give 4
  // cells and "+4".
  const shown = files.length > places ? places - 1 : files.length
  const showAll = () => gate("privacy", "device") && void navigator.open(PartRecentFile, record)
  return (
    <div className={styles.strip}>
      <BatchCells record={record} count={shown} />
      {shown < files.length && (
        <button type="button" className={styles.rest} onClick={showAll}>
          +{files.length - shown}
        </button>
      )}
    </div>
  )
}

/** All of them. */
const PartRecentFile = page<RecentRecord>((record) => (
  <Screen title={record.time}>
    <div className={styles.all}>
      <BatchCells record={record} />
    </div>
  </Screen>
))

function BatchCells({ record: { files }, count = files.length }: { record: RecentRecord; count?: number }) {
  // The first file decides for the whole batch, so a record needs at least one file and mustn't
  // mix the kinds.
  const areVideos = isVideo(files[0]!.name)
  const open = async (place: number) => {
    const file = files[place]!
    // Only the tapped file is looked up; when it isn't found, nothing opens.
    if (!(await findAgain(file))) return
    if (areVideos) await navigator.openRoute("playVideo", { path: pathOf(file) })
    else await navigator.openRoute("openAllPhotoPage", { paths: files.map(pathOf), first: place })
  }
  // The slice starts at 0, so a cell's place is also its index in the full list, which the swiper
  // gets as first.
  return files.slice(0, count).map((file, place) => (
    <button key={place} type="button" aria-label={file.name} onClick={() => void open(place)}>
      <Thumbnail
        src={areVideos ? undefined : nasFileUrl(file)}
        fallback={<FileIcon kind={areVideos ? "video" : "image"} />}
      />
    </button>
  ))
}
