import type { FastifyInstance } from "fastify"
import { createWriteStream } from "node:fs"
import { rm } from "node:fs/promises"
import type { IncomingMessage } from "node:http"
import { pipeline } from "node:stream/promises"
import { HttpFailure, type StoredFile } from "../contract.ts"
import type { Events } from "./events.ts"
import type { AnyFolder, Folders } from "./folders.ts"
import { packReply, replyHeader } from "./http.ts"
import { asFailure, type Network } from "./network.ts"

/** A transfer and the page that wants to hear of it. */
export interface Ticket {
  page: string
  transfer: string
  url: string
  headers?: Record<string, string>
}

/** Travels in this header, so that the body is the bare file. */
export const uploadHeader = "x-phone-upload"

const progressEvery = 100

export class Transfers {
  private readonly downloads = new Map<string, AbortController>()

  constructor(
    private readonly network: Network,
    private readonly folders: Folders,
    private readonly events: Events,
  ) {}

  /** Starts it; the end comes as an event, so that no connection of the browser waits for it. */
  startDownload(ticket: Ticket, folder: AnyFolder, name: string, keepBoth: boolean) {
    const stop = new AbortController()
    this.downloads.set(ticket.transfer, stop)
    const forget = this.events.whenGone(ticket.page, () => stop.abort())
    const { page, transfer } = ticket
    void this.download(ticket, folder, name, keepBoth, stop.signal)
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

  /** The page sends the multipart body that the NAS wants; it goes on as it comes. */
  serveUploads(app: FastifyInstance) {
    app.addContentTypeParser("multipart/form-data", (_request, _body, done) => done(null))
    app.post("/phone/upload", async (request, reply) => {
      const ticket = JSON.parse(decodeURIComponent(String(request.headers[uploadHeader]))) as Ticket
      const stop = new AbortController()
      reply.raw.once("close", () => stop.abort())
      const answer = await this.upload(ticket, request.raw, stop.signal)
      const body = await answer.body.arrayBuffer().catch((error) => Promise.reject(asFailure(error)))
      // The answer may come before the end of the file, and a browser reads none before it has sent all.
      for await (const _ of request.raw.iterator({ destroyOnReturn: false }));
      reply.header(replyHeader, packReply(answer.statusCode, answer.headers)).type("text/plain; charset=utf-8")
      return Buffer.from(body)
    })
  }

  private upload(ticket: Ticket, body: IncomingMessage, signal: AbortSignal) {
    const { "content-type": type, "content-length": size } = body.headers as Record<string, string>
    let done = 0
    async function* chunks() {
      for await (const chunk of body.iterator({ destroyOnReturn: false })) {
        yield chunk
        done += chunk.length
      }
    }
    const headers = { ...ticket.headers, "content-type": type!, "content-length": size! }
    return this.reporting(
      ticket,
      () => [done, Number(size)],
      () => this.network.request({ method: "POST", url: ticket.url, headers, body: chunks() as never, signal }),
    )
  }

  private async download(
    ticket: Ticket,
    folder: AnyFolder,
    name: string,
    keepBoth: boolean,
    signal: AbortSignal,
  ): Promise<StoredFile> {
    await this.folders.pathOf(folder, name)
    const part = await this.folders.newPart()
    try {
      const answer = await this.network.request({ method: "GET", url: ticket.url, headers: ticket.headers, signal })
      if (answer.statusCode !== 200) {
        answer.body.on("error", () => {}).destroy()
        throw new HttpFailure("refused", `The file was refused with status ${answer.statusCode}.`)
      }
      const total = Number(answer.headers["content-length"] ?? 0)
      const file = createWriteStream(part, { flags: "wx", highWaterMark: 1 << 20 })
      await this.reporting(
        ticket,
        () => [file.bytesWritten, total],
        () => pipeline(answer.body, file, { signal }),
      )
      return (await this.folders.describe(folder, await this.folders.keep(part, folder, name, keepBoth)))!
    } finally {
      await rm(part, { force: true })
    }
  }

  private async reporting<Result>(ticket: Ticket, state: () => [number, number], job: () => Promise<Result>) {
    const report = () => {
      const [done, total] = state()
      this.events.send(ticket.page, { type: "progress", transfer: ticket.transfer, done, total })
    }
    const timer = setInterval(report, progressEvery)
    try {
      return await job()
    } finally {
      clearInterval(timer)
    }
  }
}
