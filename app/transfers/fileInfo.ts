import { Refused, Told } from "../failures.ts"
import { nas } from "../nas/APIManger.ts"
import { ResultCode } from "../nas/records.ts"
import { S } from "../texts/S.ts"
import type { Place } from "./places.ts"

/** What the NAS knows today of a file or folder. Throws the words for one that is gone. */
export async function fileInfo({ folder, name }: Place) {
  try {
    return await nas.call("GET", "/filestation/file/info", { query: { dir_path: folder, file_name: name } })
  } catch (error) {
    const isGone = error instanceof Refused && error.code !== ResultCode.noRight && error.code !== ResultCode.noSession
    throw isGone ? new Told(S.hasdelete) : error
  }
}
