/*
 * Lets the user pick entries from the spaces they have a right to, except the private one, and
 * brings them into the given folder. The kind of the target space decides how: an album gets
 * copies of pictures and videos, any other space has the entries moved into it by the hide job.
 */
import { Told } from "../../failures.ts"
import { APIManger, nas } from "../../nas/APIManger.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { isImgVideo } from "../../transfers/fileType.ts"
import { Device } from "../../ui/icons.tsx"
import { toast } from "../../ui/toasts.ts"
import type { Adding } from "../Action.ts"
import type { Entry } from "../Entry.ts"
import { openEntryPicker } from "../picker/openEntryPicker.tsx"
import { albumSpace, privateSpace, spaces } from "../spaces.ts"
import { runJob } from "./runJob.ts"

/** Brings files and folders of the other spaces into the private one, or pictures and videos into an album. */
export const fromNas: Adding = {
  label: () => "NAS",
  icon: Device,
  async run({ space, folder, done }) {
    done()
    const isAlbum = space === albumSpace
    await openEntryPicker({
      space: spaces.filter((space) => space !== privateSpace && APIManger.current.isGranted(space.app)),
      title: "NAS",
      ok: S.ok,
      canTick: isAlbum ? ({ isFolder, name }) => !isFolder && isImgVideo(name) : undefined,
      whenNone: isAlbum ? S.choosePhotoOrVideo : undefined,
      submit: ({ entries }) => busy(() => bring(isAlbum ? "copy" : "hide", entries, folder)),
    })
  },
}

async function bring(how: "copy" | "hide", entries: readonly Entry[], folder: string) {
  const { free_cap } = await nas.call("GET", "/filestation/dir/access", { query: { dir_path: folder } })
  // Checked before the job starts, so nothing has been brought over when space is short. Sizes of
  // 60 and 40 still fit into a free_cap of 100.
  if (free_cap < entries.reduce((sum, { size }) => sum + size, 0)) throw new Told(S.NOSpace)
  await runJob(how, entries, folder)
  toast(how === "copy" ? S.copysucceed : S.movesucceed)
  return true
}
