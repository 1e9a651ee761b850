import { pickFiles, type Pickable } from "./pickFiles.ts"
import { isTransferable } from "./isTransferable.ts"
import { transferEngine } from "./TransferEngine.ts"
import type { UploadTarget } from "./UploadBatch.ts"

/**
 * Lets the user pick files on the phone and sends them to a folder of the NAS, now or when there is Wi-Fi.
 * False when nothing was taken on, so that the sheet they were picked from can stay.
 */
export async function uploadPicked(kind: Pickable, target: UploadTarget) {
  const files = await pickFiles(kind)
  if (!files.length || !isTransferable()) return false
  transferEngine().upload(files, target)
  return true
}
