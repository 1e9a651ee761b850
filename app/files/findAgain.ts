import { Refused, Told } from "../failures.ts"
import { nas } from "../nas/APIManger.ts"
import { FileType } from "../nas/records.ts"
import { busy } from "../session/busy.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { pathOf, type Place } from "../transfers/places.ts"
import type { Entry } from "./Entry.ts"

/** What the NAS knows today of something that was used before; null when it is gone. */
export async function lookUp({ folder, name }: Place): Promise<Entry | null> {
  try {
    const info = await nas.call("GET", "/filestation/file/info", { query: { dir_path: folder, file_name: name } })
    return {
      path: pathOf({ folder, name }),
      folder,
      name,
      isFolder: info.file_type === FileType.folder,
      size: info.file_size,
      created: info.create_time,
      modified: info.modify_time,
      opened: info.access_time,
    }
  } catch (error) {
    if (error instanceof Refused) return null
    throw error
  }
}

/** The same for a file that the user taps on. When it can't be opened they are told why. */
export async function findAgain(file: Place) {
  if (!gate("privacy", "device")) return undefined
  return busy(async () => {
    const found = await lookUp(file)
    if (!found) throw new Told(S.hasdelete)
    return found
  })
}
