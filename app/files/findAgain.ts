import { Refused, Told } from "../failures.ts"
import { FileType, ResultCode } from "../nas/records.ts"
import { busy } from "../session/busy.ts"
import { gate } from "../session/gate.ts"
import { fileInfo } from "../transfers/fileInfo.ts"
import { pathOf, type Place } from "../transfers/places.ts"
import type { Entry } from "./Entry.ts"

/** An entry as the NAS knows it today. Throws the words for one that is gone. */
export async function readEntry({ folder, name }: Place): Promise<Entry> {
  const info = await fileInfo({ folder, name })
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
}

/** The same for something that was used before; null when it is gone or closed to the user. */
export function lookUp(place: Place) {
  return readEntry(place).catch((error) => {
    const isClosed = error instanceof Refused && error.code === ResultCode.noRight
    if (isClosed || error instanceof Told) return null
    throw error
  })
}

/** The same for a file that the user taps on. When it can't be opened they are told why. */
export async function findAgain(file: Place) {
  if (!gate("privacy", "device")) return undefined
  return busy(() => readEntry(file))
}
