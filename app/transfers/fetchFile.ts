import { HttpFailure, type TransferTarget } from "../../phone/contract.ts"
import { Refused, Told } from "../failures.ts"
import { nas } from "../nas/APIManger.ts"
import { asFailure } from "../nas/client.ts"
import { nasFile } from "../nas/nasFile.ts"
import { ResultCode } from "../nas/records.ts"
import { S } from "../texts/S.ts"
import { pathOf, type Place } from "./places.ts"

/** Has the phone fetch a file of the NAS. When no file comes, the NAS is asked for the reason. */
export async function fetchFile<Stored>(
  file: Place,
  fetch: (from: TransferTarget) => Promise<Stored>,
  progress: Pick<TransferTarget, "onProgress" | "signal"> = {},
): Promise<Stored> {
  try {
    return await fetch({ ...nasFile(pathOf(file)), ...progress })
  } catch (error) {
    if (!(error instanceof HttpFailure)) throw error
    if (error.kind === "refused") await findReason(file)
    if (error.kind === "no-space") throw new Told(S.NOSpace)
    throw asFailure(error)
  }
}

async function findReason({ folder, name }: Place) {
  try {
    await nas.call("GET", "/filestation/file/info", { query: { dir_path: folder, file_name: name } })
  } catch (error) {
    const isGone = error instanceof Refused && error.code !== ResultCode.noRight && error.code !== ResultCode.noSession
    throw isGone ? new Told(S.hasdelete) : error
  }
}
