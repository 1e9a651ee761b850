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

/** Opens whatever the user tapped: a folder in the Files tab, a file in the viewer for its kind. */
export async function openEntry(entry: Entry, space: SpaceSpec) {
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
      return openDocument(entry, space)
  }
}

async function openDocument(entry: Entry, space: SpaceSpec) {
  const folder = space.name === "private" ? privateCopies() : "opened"
  // Documents of one name from different folders or devices are different documents.
  const place = digest(APIManger.current.historyOwner.device + entry.path)
  // Phones know "flac" only as music when its name says so.
  const name = entry.name.endsWith("flac") ? `${entry.name}.mp3` : entry.name
  await busy(async () => {
    const to = { folder: "temporary", name: `${folder}/${place}/${nameOnPhone(name)}` } as const
    await phone.viewer.open(await fetchFile(entry, (from) => phone.transfers.download(from, to)))
    if (space.isRemembered) await recentFile().opened(entry)
  })
}
