import { HttpFailure, type Gallery, type StoredFile, type TransferTarget, type Transfers } from "../contract.ts"
import type { Destination } from "../host/streaming.ts"
import type { Ticket } from "../host/transfers.ts"
import { call, on, pageId, relayed } from "./link.ts"
import { pickedFile } from "./pickers.ts"

export const upload: Transfers["upload"] = async (file, target) => {
  const ticket = ticketFor(target)
  const report = (done: number) => target.onProgress?.(Math.min(done, file.size), file.size)
  const end = reportProgress(ticket, report)
  // Browsers read a file in a form much faster than the bare one.
  const form = new FormData()
  form.append("files", pickedFile(file), file.name)
  try {
    const headers = { "x-phone-upload": encodeURIComponent(JSON.stringify(ticket)) }
    const reply = await relayed("/phone/upload", headers, form, target.signal)
    report(file.size)
    return reply
  } finally {
    end()
  }
}

export const download: Transfers["download"] = (from, to) => fetchInto(from, to)

export const saveToGallery: Gallery["save"] = async (from, name) => {
  await fetchInto(from, { folder: "gallery", name, keepBoth: true })
}

async function fetchInto(from: TransferTarget, to: Destination) {
  const { signal } = from
  if (signal?.aborted) throw new HttpFailure("cancelled", "The download was cancelled.")
  const ticket = ticketFor(from)
  const endings: (() => void)[] = [reportProgress(ticket, from.onProgress)]
  try {
    return await new Promise<StoredFile>((resolve, reject) => {
      endings.push(
        on("stored", (event) => event.transfer === ticket.transfer && resolve(event.file)),
        on(
          "failed",
          (event) => event.transfer === ticket.transfer && reject(new HttpFailure(event.kind, event.message)),
        ),
      )
      const begun = call("download", ticket, to)
      begun.catch(reject)
      const cancel = () => void begun.then(() => call("cancelDownload", ticket.transfer)).catch(() => {})
      signal?.addEventListener("abort", cancel)
      endings.push(() => signal?.removeEventListener("abort", cancel))
    })
  } finally {
    for (const end of endings) end()
  }
}

const ticketFor = ({ url, headers }: TransferTarget): Ticket => ({
  page: pageId,
  transfer: crypto.randomUUID(),
  url,
  headers,
})

function reportProgress({ transfer }: Ticket, onProgress: TransferTarget["onProgress"]) {
  return on("progress", (event) => event.transfer === transfer && onProgress?.(event.done, event.total))
}
