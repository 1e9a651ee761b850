import { nas } from "../nas/APIManger.ts"
import { folderChanged } from "../nas/folderChanges.ts"
import { jobOn } from "../nas/jobOn.ts"
import type { RecycledFile } from "../nas/records.ts"
import { followTask } from "../transfers/followTask.ts"
import { parentOf } from "./Entry.ts"

type Recycled = Pick<RecycledFile, "file_name" | "origin_path">

const follow = ({ task_id }: { task_id: number }) => followTask(task_id, "/filestation/recycle/oprate")

/** What the NAS does with its recycle bins. Each job ends when the NAS is done, and throws when it has failed. */
export const recycleBin = {
  deleteForGood: (files: readonly Recycled[]) => change("/filestation/recycle/delete", files),

  /** Brings files back to where they were. */
  async restore(files: readonly Recycled[]) {
    await change("/filestation/recycle/restore", files)
    for (const folder of new Set(files.map(({ origin_path }) => parentOf(origin_path)))) folderChanged(folder)
  },

  /** Empties the bin of a folder directly below "/share". */
  async empty(folder: string) {
    await follow(await nas.call("POST", "/filestation/recycle/empty", { query: { dir_path: folder } }))
  },
}

async function change(
  path: "/filestation/recycle/delete" | "/filestation/recycle/restore",
  files: readonly Recycled[],
) {
  for (const bin of new Set(files.map(binOf))) {
    const file_list = files
      .filter((file) => binOf(file) === bin)
      .map(({ file_name, origin_path }) => ({ file_name, origin_path }))
    await follow(await nas.call("POST", path, { body: jobOn(file_list, { dir_path: bin }) }))
  }
}

/** Each folder directly below "/share" has a bin of its own. */
const binOf = ({ origin_path }: Recycled) => origin_path.split("/").slice(0, 3).join("/")
