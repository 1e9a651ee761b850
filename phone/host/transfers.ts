import type { FastifyInstance } from "fastify"
import type { IncomingMessage } from "node:http"
import type { HttpReply, TransferTarget } from "../contract.ts"
import { goOn, sliceHeader, type SliceTicket } from "../slices.ts"
import type { Events } from "./events.ts"
import type { Folders } from "./folders.ts"
import { packReply, replyHeader } from "./http.ts"
import { asFailure, type Network } from "./network.ts"
import { SlicedFile, takeBuffer } from "./SlicedFile.ts"
import { sendFile, storeReply, type Destination } from "./streaming.ts"

/** A transfer and the page that wants to hear of it. */
export interface Ticket {
  page: string
  transfer: string
  url: string
  headers?: Record<string, string>
}

interface Upload {
  file: SlicedFile
  answer: Promise<HttpReply>
  stop: AbortController
}

/** Milliseconds. Slices that are under way when their upload ends must find it, else they would begin it anew. */
const latestSlice = 60_000

/** The transfers of the open pages. They end when their page does. */
export class Transfers {
  private readonly downloads = new Map<string, AbortController>()
  private readonly uploads = new Map<string, Upload>()

  constructor(
    private readonly network: Network,
    private readonly folders: Folders,
    private readonly events: Events,
  ) {}

  /** Starts it; the end comes as an event, so that no connection of the browser waits for it. */
  startDownload(ticket: Ticket, to: Destination) {
    const { page, transfer } = ticket
    const stop = new AbortController()
    this.downloads.set(transfer, stop)
    const forget = this.events.whenGone(page, () => stop.abort())
    void storeReply(this.network, this.folders, this.targetOf(ticket, stop.signal), to)
      .then((file) => this.events.send(page, { type: "stored", transfer, file }))
      .catch((error) => {
        const { kind, message } = asFailure(error)
        this.events.send(page, { type: "failed", transfer, kind, message })
      })
      .finally(() => {
        forget()
        this.downloads.delete(transfer)
      })
  }

  cancelDownload(transfer: string) {
    this.downloads.get(transfer)?.abort()
  }

  cancelUpload(transfer: string) {
    this.uploads.get(transfer)?.stop.abort()
  }

  /** Slices of picked files. Whoever sends the last one gets the answer of the NAS, unless that has come before. */
  serveUploads(app: FastifyInstance) {
    app.addContentTypeParser("application/octet-stream", (_request, _body, done) => done(null))
    app.post("/phone/upload", async ({ headers, raw }, reply) => {
      const ticket = JSON.parse(decodeURIComponent(String(headers[sliceHeader]))) as SliceTicket
      const upload = this.uploads.get(ticket.transfer) ?? this.startUpload(ticket)
      const bytes = await readWhole(raw).catch((error) => {
        upload.stop.abort()
        throw error
      })
      const isLast = ticket.start + bytes.length === ticket.size
      const room = upload.file.add(ticket.start, bytes)
      const answer = await (isLast ? upload.answer : Promise.race([upload.answer, room]))
      const told = answer ?? { status: goOn, headers: {}, body: "" }
      reply.header(replyHeader, packReply(told)).type("text/plain; charset=utf-8")
      return told.body
    })
  }

  private startUpload(ticket: SliceTicket): Upload {
    const { name, size, page, transfer } = ticket
    const stop = new AbortController()
    const file = new SlicedFile(size)
    const forget = this.events.whenGone(page, () => stop.abort())
    const target = this.targetOf(ticket, stop.signal)
    const answer = sendFile(this.network, { name, size, bytes: file }, target).finally(() => {
      forget()
      file.end()
      setTimeout(() => this.uploads.delete(transfer), latestSlice).unref()
    })
    // Each slice that is under way tells of a failure.
    answer.catch(() => {})
    const upload = { file, answer, stop }
    this.uploads.set(transfer, upload)
    return upload
  }

  private targetOf({ page, transfer, url, headers }: Ticket, signal: AbortSignal): TransferTarget {
    const onProgress = (done: number, total: number) =>
      this.events.send(page, { type: "progress", transfer, done, total })
    return { url, headers, signal, onProgress }
  }
}

async function readWhole(request: IncomingMessage) {
  const bytes = takeBuffer(Number(request.headers["content-length"]))
  let at = 0
  for await (const chunk of request as AsyncIterable<Buffer>) at += chunk.copy(bytes, at)
  return bytes
}
