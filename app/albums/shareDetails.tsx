/*
 * Shows the details sheet of the first selected entry, which it takes to be an album. The album's
 * current record and its file list are fetched together inside `busy`; the counts and the time of
 * change come from there, while name, owner and folder come from the entry itself. An album of
 * someone else gets a read-only badge, an owner row and a fixed location.
 */
import type { Action } from "../files/Action.ts"
import { lookUp } from "../files/findAgain.ts"
import { listFolder } from "../files/listFolder.ts"
import { locationText } from "../files/spaceRoots.ts"
import { albumSpace } from "../files/spaces.ts"
import { busy } from "../session/busy.ts"
import { Told } from "../failures.ts"
import { S } from "../texts/S.ts"
import { detailsSheet } from "../ui/DetailsSheet.tsx"
import { FolderIcon } from "../ui/fileIcons.tsx"
import { formatTime } from "../ui/format.ts"
import { Info } from "../ui/icons.tsx"
import type { Album, AlbumCounts } from "./Album.ts"
import { count } from "./listAlbums.ts"

/** What there is to say about a shared album. */
export const shareDetails: Action = {
  label: () => S.details,
  icon: Info,
  async run({ entries }) {
    const album = entries[0] as Album
    const found = await busy(async () => {
      const [now, files] = await Promise.all([lookUp(album), listFolder(album.path)])
      // `lookUp` gives nothing for an album that is gone, and this ends the run before any sheet
      // opens.
      if (!now) throw new Told(S.albumNotExist)
      return { modified: now.modified, counts: count(files) }
    })
    if (!found) return
    const { isOthers, owner, folder, name } = album
    await detailsSheet({
      title: S.details,
      picture: <FolderIcon kind={isOthers ? "readOnly" : "shared"} />,
      name,
      badge: isOthers ? S.onlyRead : undefined,
      rows: [
        ...(isOthers ? [[S.allSharePerson, owner] as const] : []),
        [S.size, `- ${contentText(found.counts)}`],
        [S.location, isOthers ? `/${S.shareToMeFiles}` : locationText(albumSpace, folder)],
        [S.modifytime, formatTime(found.modified)],
      ],
    })
  },
}

/** "include 3 photo(s)，2 video(s)"; nothing for an empty album. */
function contentText({ photos, videos }: AlbumCounts) {
  // A count of 0 leaves `false`, which the filter drops: 3 photos and 0 videos give one part and
  // no separator.
  const parts = [photos > 0 && S.containPhoto(photos), videos > 0 && S.containVideo(videos)].filter(Boolean)
  return parts.length ? S.contain + parts.join("，") : ""
}
