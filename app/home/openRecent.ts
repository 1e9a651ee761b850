import { Refused, Told } from "../failures.ts"
import { openEntry } from "../files/openEntry.ts"
import { personSpace } from "../files/spaces.ts"
import { nas } from "../nas/APIManger.ts"
import { busy } from "../session/busy.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"

type Place = { folder: string; name: string }

/** What the NAS knows of a file or folder; undefined when there is none any more. */
export async function lookUp({ folder, name }: Place) {
  try {
    return await nas.call("GET", "/filestation/file/info", { query: { dir_path: folder, file_name: name } })
  } catch (error) {
    if (error instanceof Refused) return undefined
    throw error
  }
}

/** Whether a file that was used once can still be opened. If not, the user is told why. */
export async function isStillThere(file: Place) {
  if (!gate("privacy", "device")) return false
  const info = await busy(async () => {
    const found = await lookUp(file)
    if (!found) throw new Told(S.hasdelete)
    return found
  })
  return info !== undefined
}

export async function openRecent(file: Place) {
  if (!(await isStillThere(file))) return
  await openEntry({ ...file, isFolder: false, size: 0, created: 0, modified: 0, opened: 0 }, personSpace)
}
