import { HttpFailure, type TransferTarget } from "../../phone/contract.ts"
import { Told } from "../failures.ts"
import { asFailure } from "../nas/client.ts"
import { nasFile } from "../nas/nasFile.ts"
import { S } from "../texts/S.ts"
import { fileInfo } from "./fileInfo.ts"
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
    if (error.kind === "refused") await fileInfo(file)
    if (error.kind === "no-space") throw new Told(S.NOSpace)
    throw asFailure(error)
  }
}
