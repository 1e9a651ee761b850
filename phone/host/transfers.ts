import type { FastifyInstance } from "fastify"
import { randomUUID } from "node:crypto"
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

  serveUploads(app: FastifyInstance) {
    app.addContentTypeParser("application/octet-stream", (_request, _body, done) => done(null))
    app.post("/phone/upload", async (request, reply) => {
      const ticket = JSON.parse(decodeURIComponent(String(request.headers[uploadHeader]))) as Ticket & { name: string }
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

  private async upload(ticket: Ticket & { name: string }, file: IncomingMessage, signal: AbortSignal) {
    const size = Number(file.headers["content-length"])
    const boundary = `phone-${randomUUID()}`
    const name = ticket.name.replace(/["\r\n]/g, encodeURIComponent)
    const head = Buffer.from(
      `--${boundary}\r\nContent-Disposition: form-data; name="files"; filename="${name}"\r\n` +
        "Content-Type: application/octet-stream\r\n\r\n",
    )
    const tail = Buffer.from(`\r\n--${boundary}--\r\n`)
    let done = 0
    async function* parts() {
      yield head
      for await (const chunk of file.iterator({ destroyOnReturn: false })) {
        yield chunk
        done += chunk.length
      }
      yield tail
    }
    return this.reporting(
      ticket,
      () => [done, size],
      () =>
        this.network.request({
          method: "POST",
          url: ticket.url,
          headers: {
            ...ticket.headers,
            "content-type": `multipart/form-data; boundary=${boundary}`,
            "content-length": String(head.length + size + tail.length),
          },
          body: parts() as never,
          signal,
        }),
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
