/*
 * Moves files between the page and a server by way of the phone's host. An upload cuts a picked
 * file into slices, which several workers send until a reply other than `goOn` ends it. A download
 * only asks the host to begin, then waits for a "stored" or "failed" event. The random transfer id
 * in the ticket ties slices, events and cancellations to their transfer.
 */
import {
  HttpFailure,
  type Gallery,
  type HttpReply,
  type StoredFile,
  type TransferTarget,
  type Transfers,
} from "../contract.ts"
import type { Destination } from "../host/streaming.ts"
import type { Ticket } from "../host/transfers.ts"
import { goOn, sliceHeader, type SliceTicket } from "../slices.ts"
import { call, on, pageId, relayed } from "./link.ts"
import { pickedFile } from "./pickers.ts"

/** Several slices at a time travel much faster than a whole file. Of the browser's six connections the others stay free. */
const slicesAtOnce = 4
/**
 * 4 MiB, or 4,194,304 bytes.
 */
const sliceSize = 4 << 20
/**
 * Slots in use, counted over all uploads of the page together; `waiting` holds the slices queued
 * for one.
 */
let sending = 0
const waiting: (() => void)[] = []

export const upload: Transfers["upload"] = async (file, target) => {
  const source = pickedFile(file)
  const ticket = { ...ticketFor(target), name: file.name, size: file.size }
  const report = (done: number) => target.onProgress?.(done, file.size)
  const end = reportProgress(ticket, report)
  const stop = new AbortController()
  const signal = AbortSignal.any([stop.signal, ...(target.signal ? [target.signal] : [])])

  let next = 0
  // The workers share `next` and move it on before they first wait, so no two take the same slice.
  // A file of 10 MiB gives slices at 0, 4 and 8 MiB, and the fourth worker returns undefined at
  // once.
  async function sendSlices(): Promise<HttpReply | undefined> {
    // An empty file has one slice, too.
    while (next < file.size || next === 0) {
      const start = next
      next += sliceSize
      const reply = await sendSlice(source.slice(start, next), { ...ticket, start }, signal)
      if (reply.status === goOn) continue
      // Any other status is the server's final answer, so the other workers must not begin further
      // slices.
      next = Infinity
      return reply
    }
  }

  try {
    const replies = await Promise.all(Array.from({ length: slicesAtOnce }, sendSlices))
    report(file.size)
    // Workers that ran out of slices gave undefined; the one with the final reply counts.
    return replies.find((reply) => reply)!
  } catch (error) {
    void call("cancelUpload", ticket.transfer).catch(() => {})
    throw error
  } finally {
    // When one slice fails, this ends the others that are still on their way.
    stop.abort()
    end()
  }
}

async function sendSlice(slice: Blob, ticket: SliceTicket, signal: AbortSignal) {
  if (sending === slicesAtOnce) await new Promise<void>((resolve) => waiting.push(resolve))
  else sending++
  try {
    const headers = {
      "Content-Type": "application/octet-stream",
      [sliceHeader]: encodeURIComponent(JSON.stringify(ticket)),
    }
    return await relayed("/phone/upload", headers, slice, signal)
  } finally {
    const resume = waiting.shift()
    // The slot passes straight to the longest waiting slice. `sending` stays as it is, so a
    // newcomer can't take the slot in between.
    if (resume) resume()
    else sending--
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
      // Called after the listeners are in place, so that even a very quick end of the transfer is
      // noticed.
      const begun = call("download", ticket, to)
      begun.catch(reject)
      // Cancelling waits until the host has accepted the download. It doesn't settle the promise
      // itself: that still takes a "stored" or "failed" event.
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
