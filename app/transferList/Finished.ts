import type { DownloadLine, UploadLine } from "../transfers/TransformList.ts"

export type Finished = UploadLine | DownloadLine

const keys = new WeakMap<Finished, string>()
let keysSoFar = 0

/** Records have no mark of their own: two may say the same. */
export function keyOf(record: Finished) {
  if (!keys.has(record)) keys.set(record, `record ${++keysSoFar}`)
  return keys.get(record)!
}
