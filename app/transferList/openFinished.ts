import { findAgain } from "../files/findAgain.ts"
import { openEntry } from "../files/openEntry.ts"
import { personSpace } from "../files/spaces.ts"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { getFileType } from "../transfers/fileType.ts"
import { fileOnPhone } from "../transfers/onPhone.ts"
import type { Place } from "../transfers/places.ts"
import { toast } from "../ui/toasts.ts"
import { spaceOf } from "./displayPath.ts"
import type { Finished } from "./Finished.ts"

const withoutViewer = ["rar", "dir", "unknow"]

/** The file on the NAS, whichever way it went. */
export function sourceOf(record: Finished): Place {
  return { folder: "srcpath" in record ? `/share${record.srcpath}` : record.targetPath, name: record.file_name }
}

/** What was uploaded is opened from the NAS, as pictures always are; what else was downloaded, from the phone. */
export async function openFinished(record: Finished) {
  const kind = getFileType(record.file_name)
  if (withoutViewer.includes(kind)) return
  const onPhone = "srcpath" in record ? (record.innerPath ?? record.targetPath) : ""
  // What went among the phone's pictures has only the word for them.
  if (onPhone.startsWith("/")) return openOnPhone(onPhone)
  const source = sourceOf(record)
  const entry = await findAgain(source)
  if (entry) await openEntry(entry, spaceOf(source.folder) ?? personSpace)
}

async function openOnPhone(path: string) {
  const { folder, name } = fileOnPhone(path)
  if (await phone.files.exists(folder, name)) await phone.viewer.open({ folder, name })
  else toast(S.hasdelete)
}
