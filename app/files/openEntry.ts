import { digest } from "../cloud/digest.ts"
import { APIManger } from "../nas/APIManger.ts"
import { nasFile } from "../nas/nasFile.ts"
import { phone } from "../phone.ts"
import { busy } from "../session/busy.ts"
import { navigator } from "../ui/navigator.ts"
import type { Entry } from "./Entry.ts"
import { filesNav } from "./FilesNav.ts"
import { getFileType } from "./fileType.ts"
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

const privateCopies = "private/"

async function openDocument(entry: Entry, space: SpaceSpec) {
  const { historyOwner, ended } = APIManger.current
  const isPrivate = space.name === "private"
  // Documents of one name from different folders or devices are different documents.
  const folder = (isPrivate ? privateCopies : "opened/") + digest(historyOwner.device + entry.path)
  // Phones know "flac" only as music when its name says so.
  const name = entry.name.endsWith("flac") ? `${entry.name}.mp3` : entry.name
  if (isPrivate) ended.addEventListener("abort", () => void removePrivateCopies(), { once: true })
  await busy(async () => {
    const copy = await phone.transfers.download(nasFile(entry.path), {
      folder: "temporary",
      name: `${folder}/${name}`,
    })
    await phone.viewer.open(copy)
  })
}

/** What was opened from the private space doesn't stay readable once that is locked. */
export async function removePrivateCopies() {
  const copies = await phone.files.list("temporary")
  const removing = copies.filter(({ name }) => name.startsWith(privateCopies))
  await Promise.all(removing.map(({ folder, name }) => phone.files.remove(folder, name)))
}
