/*
 * Keeps a WebSocket for each open page and sends events over it, or stores them while the page is
 * away. A page's record is made by its connection or by `whenGone`, whichever comes first, and
 * starts with a countdown that connecting stops and losing the socket starts again. When the
 * countdown ends, `forget` drops the record and runs the callbacks left with `whenGone`. Events
 * for an unknown page are dropped.
 */
import type { IncomingMessage, Server } from "node:http"
import type { Duplex } from "node:stream"
import { WebSocketServer, type WebSocket } from "ws"
import type { Sms } from "../../demo/contract.ts"
import type { Datagram, HttpFailureKind, StoredFile } from "../contract.ts"
import type { PhoneState } from "./state.ts"

export type PhoneEvent =
  | { type: "state"; state: PhoneState }
  | { type: "sms"; messages: ReceivedSms[] }
  | { type: "datagram"; socket: string; datagram: Datagram }
  | { type: "progress"; transfer: string; done: number; total: number }
  | { type: "stored"; transfer: string; file: StoredFile }
  | { type: "failed"; transfer: string; kind: HttpFailureKind; message: string }

export interface ReceivedSms extends Sms {
  /** Milliseconds since 1970. */
  at: number
}

interface Page {
  socket?: WebSocket
  /** What it must still hear after a short break of its connection. */
  missed: PhoneEvent[]
  goodbye?: NodeJS.Timeout
  whenGone: Set<() => void>
}

/** The open pages and what they are told. A page that stays away for ten seconds is taken as closed. */
export class Events {
  private readonly pages = new Map<string, Page>()
  private readonly sockets = new WebSocketServer({ noServer: true })

  /** What a page is told first. */
  greeting: () => PhoneEvent[] = () => []

  constructor(server: Server, isAllowed: (request: IncomingMessage) => boolean) {
    server.on("upgrade", (request: IncomingMessage, socket: Duplex, head: Buffer) => {
      // From "/events/x/p1" this takes "events" and "p1", passing over the part between them.
      const [area, , page] = request.url!.split("/").slice(1)
      // Other paths are left to other upgrade listeners; when this is the only one, nobody else
      // would end the socket.
      if (area !== "events") return server.listenerCount("upgrade") > 1 || socket.destroy()
      if (!page || !request.headers.origin || !isAllowed(request)) return socket.end("HTTP/1.1 403 Forbidden\r\n\r\n")
      this.sockets.handleUpgrade(request, socket, head, (open) => this.welcome(page, open))
    })
  }

  send(pageId: string, event: PhoneEvent) {
    const page = this.pages.get(pageId)
    // Progress is not stored, as a later count replaces it; other events wait in order.
    if (page?.socket) page.socket.send(JSON.stringify(event))
    else if (event.type !== "progress") page?.missed.push(event)
  }

  sendAll(event: PhoneEvent) {
    for (const id of this.pages.keys()) this.send(id, event)
  }

  /** Gives back the way to forget it again. */
  whenGone(pageId: string, leave: () => void) {
    // Makes the record if needed, so `leave` also runs for a page that never connects.
    const page = this.page(pageId)
    page.whenGone.add(leave)
    return () => void page.whenGone.delete(leave)
  }

  close() {
    for (const id of this.pages.keys()) this.forget(id)
    for (const socket of this.sockets.clients) socket.terminate()
  }

  private page(id: string) {
    let page = this.pages.get(id)
    if (!page) {
      page = { missed: [], whenGone: new Set() }
      this.pages.set(id, page)
      this.expect(id, page)
    }
    return page
  }

  private welcome(id: string, socket: WebSocket) {
    const page = this.page(id)
    clearTimeout(page.goodbye)
    page.socket = socket
    // `splice(0)` empties the list while copying it, so a later reconnect does not repeat these
    // events.
    for (const event of [...this.greeting(), ...page.missed.splice(0)]) this.send(id, event)
    socket.on("error", () => socket.terminate())
    socket.on("close", () => {
      // A page may reconnect before its old socket closes; that late close must not detach the new
      // one.
      if (page.socket !== socket) return
      page.socket = undefined
      this.expect(id, page)
    })
  }

  private expect(id: string, page: Page) {
    clearTimeout(page.goodbye)
    page.goodbye = setTimeout(() => this.forget(id), 10_000)
  }

  private forget(id: string) {
    const page = this.pages.get(id)
    clearTimeout(page?.goodbye)
    // Removed before the callbacks run, so an event they send to this page is dropped, not stored.
    this.pages.delete(id)
    for (const leave of page?.whenGone ?? []) leave()
  }
}
