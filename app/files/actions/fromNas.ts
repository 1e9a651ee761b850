import { Told } from "../../failures.ts"
import { APIManger, nas } from "../../nas/APIManger.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { Device } from "../../ui/icons.tsx"
import { toast } from "../../ui/toasts.ts"
import type { Adding } from "../Action.ts"
import type { Entry } from "../Entry.ts"
import { openEntryPicker } from "../picker/openEntryPicker.tsx"
import { privateSpace, spaces } from "../spaces.ts"
import { runJob } from "./runJob.ts"

/** Brings files and folders of the other spaces into the private one. */
export const fromNas: Adding = {
  label: () => "NAS",
  icon: Device,
  async run({ folder, done }) {
    done()
    await openEntryPicker({
      space: spaces.filter((space) => space !== privateSpace && APIManger.current.isGranted(space.app)),
      title: "NAS",
      ok: S.ok,
      submit: ({ entries }) => busy(() => hide(entries, folder)),
    })
  },
}

async function hide(entries: readonly Entry[], folder: string) {
  const { free_cap } = await nas.call("GET", "/filestation/dir/access", { query: { dir_path: folder } })
  if (free_cap < entries.reduce((sum, { size }) => sum + size, 0)) throw new Told(S.NOSpace)
  await runJob("hide", entries, folder)
  toast(S.movesucceed)
  return true
}
