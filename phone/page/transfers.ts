import { HttpFailure, type Gallery, type StoredFile, type TransferTarget, type Transfers } from "../contract.ts"
import type { AnyFolder } from "../host/folders.ts"
import { call, on, pageId, relayed } from "./link.ts"
import { pickedFile } from "./pickers.ts"

/** An upload holds one of the browser's six connections for as long as it lasts; the others are for everything else. */
const uploadsAtOnce = 2
let uploading = 0
const waiting: (() => void)[] = []

export const upload: Transfers["upload"] = async (file, target) => {
  if (uploading === uploadsAtOnce) await new Promise<void>((resolve) => waiting.push(resolve))
  else uploading++
  const transfer = crypto.randomUUID()
  const stop = reportProgress(transfer, {
    onProgress: (done) => target.onProgress?.(Math.min(done, file.size), file.size),
  })
  const ticket = { page: pageId, transfer, url: target.url, headers: target.headers }
  // Browsers read a file in a form much faster than the bare one.
  const form = new FormData()
  form.append("files", pickedFile(file), file.name)
  try {
    const headers = { "x-phone-upload": encodeURIComponent(JSON.stringify(ticket)) }
    const reply = await relayed("/phone/upload", headers, form, target.signal)
    target.onProgress?.(file.size, file.size)
    return reply
  } finally {
    stop()
    const next = waiting.shift()
    if (next) next()
    else uploading--
  }
}

export const download: Transfers["download"] = (from, { folder, name, keepBoth = false }) =>
  fetchInto(from, folder, name, keepBoth)

export const saveToGallery: Gallery["save"] = async (from, name) => void (await fetchInto(from, "gallery", name, true))

async function fetchInto(from: TransferTarget, folder: AnyFolder, name: string, keepBoth: boolean) {
  const transfer = crypto.randomUUID()
  const endings = [reportProgress(transfer, from)]
  const cancel = () => void call("cancelDownload", transfer)
  try {
    return await new Promise<StoredFile>((resolve, reject) => {
      if (from.signal?.aborted) throw new HttpFailure("cancelled", "The download was cancelled.")
      endings.push(
        on("stored", (event) => event.transfer === transfer && resolve(event.file)),
        on("failed", (event) => event.transfer === transfer && reject(new HttpFailure(event.kind, event.message))),
      )
      const ticket = { page: pageId, transfer, url: from.url, headers: from.headers }
      call("download", ticket, folder, name, keepBoth).catch(reject)
      from.signal?.addEventListener("abort", cancel)
    })
  } finally {
    from.signal?.removeEventListener("abort", cancel)
    for (const end of endings) end()
  }
}

function reportProgress(transfer: string, { onProgress }: Pick<TransferTarget, "onProgress">) {
  return on("progress", (event) => event.transfer === transfer && onProgress?.(event.done, event.total))
}
