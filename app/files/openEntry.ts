import { digest } from "../cloud/digest.ts"
import { APIManger } from "../nas/APIManger.ts"
import { phone } from "../phone.ts"
import { busy } from "../session/busy.ts"
import { fetchFile } from "../transfers/fetchFile.ts"
import { getFileType } from "../transfers/fileType.ts"
import { nameOnPhone } from "../transfers/onPhone.ts"
import { privateCopies } from "../transfers/privateCopies.ts"
import { recentFile } from "../transfers/RecentFile.ts"
import { navigator } from "../ui/navigator.ts"
import type { Entry } from "./Entry.ts"
import { filesNav } from "./FilesNav.ts"
import type { SpaceSpec } from "./SpaceSpec.ts"

/**
 * Opens whatever the user tapped: a folder in the Files tab, a file in the viewer for its kind.
 * `isCurrent` says that the NAS has told the entry just now: a copy that the phone has of it will do.
 */
export async function openEntry(entry: Entry, space: SpaceSpec, isCurrent = false) {
  if (entry.isFolder) return filesNav().enter(entry)
  switch (getFileType(entry.name)) {
    case "img":
      return void navigator.openRoute("openPhotoPage", { path: entry.path })
    case "video":
      return void navigator.openRoute("playVideo", { path: entry.path })
    case "rar":
    case "dir":
    case "unknow":
      return
    default:
      return openDocument(entry, space, isCurrent)
  }
}

async function openDocument(entry: Entry, space: SpaceSpec, isCurrent: boolean) {
  const folder = space.name === "private" ? privateCopies() : "opened"
  // Documents of one name from different folders or devices are different documents, and so is one that was changed.
  const { path, size, modified } = entry
  const place = digest([APIManger.current.historyOwner.device, path, size, modified].join())
  // Phones know "flac" only as music when its name says so.
  const name = entry.name.endsWith("flac") ? `${entry.name}.mp3` : entry.name
  const show = async (signal: AbortSignal) => {
    const to = { folder: "temporary", name: `${folder}/${place}/${nameOnPhone(name)}` } as const
    const isThere = isCurrent && (await phone.files.exists(to.folder, to.name))
    if (!isThere) await fetchFile(entry, (from) => phone.transfers.download(from, to), { signal })
    await phone.viewer.open(to)
    if (space.isRemembered) await recentFile().opened(entry)
  }
  await busy(show, { cancellable: true })
}
