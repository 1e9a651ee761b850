import type { Downloadable } from "./Download.ts"
import { isTransferable } from "./isTransferable.ts"
import { transferEngine } from "./TransferEngine.ts"

/**
 * Brings files and whole folders to the phone. Over mobile data they may have to wait, of which the user is told.
 * False when there is no connection: then nothing was begun, and the selection should stay.
 */
export function downloadSelection(entries: readonly Downloadable[]) {
  if (!isTransferable()) return false
  transferEngine().download(entries)
  return true
}
