import type { FastifyInstance } from "fastify"
import type { TransferTarget } from "../contract.ts"
import type { Events } from "./events.ts"
import type { Folders } from "./folders.ts"
import { packReply, replyHeader } from "./http.ts"
import { asFailure, type Network } from "./network.ts"
import { sendForm, storeReply, type Destination } from "./streaming.ts"

/** A transfer and the page that wants to hear of it. */
export interface Ticket {
  page: string
  transfer: string
  url: string
  headers?: Record<string, string>
}

/** The ticket of an upload travels in this header, so that the body is what the NAS wants. */
export const uploadHeader = "x-phone-upload"

/** The transfers of the open pages. They end when their page does. */
export class Transfers {
  private readonly downloads = new Map<string, AbortController>()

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

  serveUploads(app: FastifyInstance) {
    app.addContentTypeParser("multipart/form-data", (_request, _body, done) => done(null))
    app.post("/phone/upload", async ({ headers, raw }, reply) => {
      const ticket = JSON.parse(decodeURIComponent(String(headers[uploadHeader]))) as Ticket
      const stop = new AbortController()
      reply.raw.once("close", () => stop.abort())
      const form = {
        type: headers["content-type"]!,
        size: Number(headers["content-length"]),
        bytes: raw.iterator({ destroyOnReturn: false }),
      }
      const answer = await sendForm(this.network, form, this.targetOf(ticket, stop.signal))
      // The answer may come before the end of the file, and a browser reads none before it has sent all.
      for await (const _ of raw.iterator({ destroyOnReturn: false }));
      reply.header(replyHeader, packReply(answer.status, answer.headers)).type("text/plain; charset=utf-8")
      return answer.body
    })
  }

  private targetOf({ page, transfer, url, headers }: Ticket, signal: AbortSignal): TransferTarget {
    const onProgress = (done: number, total: number) =>
      this.events.send(page, { type: "progress", transfer, done, total })
    return { url, headers, signal, onProgress }
  }
}
