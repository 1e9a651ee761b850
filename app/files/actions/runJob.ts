import { folderChanged } from "../../nas/folderChanges.ts"
import { nas } from "../../nas/APIManger.ts"
import { jobOn, namesOf } from "../../nas/jobOn.ts"
import { followTask } from "../../transfers/followTask.ts"
import { remembered } from "../../transfers/histories.ts"
import type { Entry } from "../Entry.ts"

/** What the NAS does with many entries at once, and what that means for recent files and shortcuts. */
const jobs = {
  copy: { path: "/filestation/file/copy", remember: () => {} },
  move: { path: "/filestation/file/move", remember: remembered.moved },
  remove: { path: "/filestation/file/remove", remember: remembered.removed },
  /** Moves into the private space, of which nothing outside may tell. */
  hide: { path: "/filestation/space/private/upload", remember: remembered.removed },
} as const

/** Has a job done and waits for its end. Entries of several folders take a job for each folder. */
export async function runJob(name: "remove", entries: readonly Entry[]): Promise<void>
export async function runJob(name: "copy" | "move" | "hide", entries: readonly Entry[], target: string): Promise<void>
export async function runJob(name: keyof typeof jobs, entries: readonly Entry[], target = "") {
  const { path, remember } = jobs[name]
  const folders = new Set(entries.map(({ folder }) => folder))
  try {
    for (const folder of folders) {
      const chosen = entries.filter((entry) => entry.folder === folder)
      const places = target ? { src_path: folder, dest_path: target } : { dir_path: folder }
      const body = jobOn(namesOf(chosen), places)
      // With many entries the NAS takes a while to begin.
      const { task_id } = await nas.call("POST", path, { body, timeout: [5, 60] })
      await followTask(task_id)
      await remember(chosen, target)
    }
  } finally {
    // A job that failed may have done a part.
    for (const folder of folders.add(target)) folderChanged(folder)
  }
}
