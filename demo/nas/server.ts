/*
 * Serves the NAS over HTTP on 127.0.0.1. `answer` applies the switches and turns errors into
 * replies, while `dispatch` leads a request to a link page, a download, an upload or a route's
 * handler. `open` and `close` share two things with them: `running` holds the answers still at
 * work, and `closing` cuts their delays short, so that `close` can wait for them all.
 */
import { type Handler, Refusal, refusalOf, type Routes } from "./call.ts"
import { Code } from "./codes.ts"
import { download } from "./files/download.ts"
import { serveLink } from "./files/linkVisits.ts"
import { linkPage } from "./files/linkPage.ts"
import { upload } from "./files/upload.ts"
import { readBody } from "./http/body.ts"
import { refuse, succeed } from "./http/envelope.ts"
import type { Switchable } from "./machine/seam.ts"
import type { Nas } from "./nas.ts"
import { createServer, type IncomingMessage, type Server, type ServerResponse } from "node:http"
import type { AddressInfo } from "node:net"
import { setTimeout as pause } from "node:timers/promises"

const base = "/nas/v1"
const downloads = "/filestation/download/"
const links = "/filestation/s/"
/**
 * Requests allowed without a session, written exactly like the keys of the routes.
 */
const open = new Set(["POST /login", "GET /maintain/sysupdate/dev/info/nologin"])

/** The NAS's HTTP side. It can be closed and opened again, at the same port. */
export class NasServer implements Switchable {
  private server?: Server
  private readonly routes: Map<string, Handler>
  private readonly running = new Set<Promise<void>>()
  private closing = new AbortController()
  /**
   * If the settings say 0, the first `open` puts the port chosen by the system here, and later
   * ones ask for it again.
   */
  port: number

  constructor(
    private readonly nas: Nas,
    routes: Routes,
  ) {
    this.routes = new Map(Object.entries(routes))
    this.port = nas.settings.port
  }

  async open() {
    if (this.server) return
    // An aborted controller stays aborted; with the old one, every delay after a reopening would
    // fail at once.
    this.closing = new AbortController()
    // An upload may take hours.
    const server = createServer({ requestTimeout: 0, keepAliveTimeout: 65_000 }, (request, response) => {
      // The `finally` callback runs later, so `answer` is assigned and in the set before it is
      // deleted.
      const answer = this.answer(request, response).finally(() => this.running.delete(answer))
      this.running.add(answer)
    })
    await new Promise<void>((resolve, reject) => {
      server.once("error", reject)
      server.listen(this.port, "127.0.0.1", resolve)
    })
    this.port = (server.address() as AddressInfo).port
    this.server = server
  }

  /** Drops all connections at once. No session, task or half upload is left when it returns. */
  async close() {
    const server = this.server
    if (!server) return
    this.server = undefined
    // This only stops new connections and calls back when the old ones have ended, so it is
    // awaited last, after they are cut.
    const closed = new Promise((resolve) => server.close(resolve))
    this.closing.abort()
    server.closeAllConnections()
    this.nas.sessions.endAll()
    await this.nas.tasks.stopAll()
    // Handlers may go on after their connection is gone.
    await Promise.all(this.running)
    await closed
  }

  private async answer(request: IncomingMessage, response: ServerResponse) {
    const { switches } = this.nas
    // The client gets no reply at all and is left waiting.
    if (switches.silent) return
    try {
      if (switches.delay > 0) await pause(switches.delay, undefined, { signal: this.closing.signal })
      await this.dispatch(request, response)
    } catch (error) {
      if (response.destroyed) return
      // With the headers out, a refusal would land inside a half-sent body. Cutting the connection
      // shows the client that the reply is incomplete.
      if (response.headersSent) response.destroy()
      else refuse(response, refusalOf(error))
    }
  }

  private async dispatch(request: IncomingMessage, response: ServerResponse) {
    const { nas } = this
    const address = request.url ?? "/"
    const method = request.method ?? "GET"
    // Splits at the first question mark only: "/a?b=1?2" gives "/a" and "b=1?2".
    const [location = "", search = ""] = address.split(/\?(.*)/s)
    if (!location.startsWith(`${base}/`)) return linkPage(location, response)

    const path = location.slice(base.length)
    const session = nas.sessions.byCookie(request.headers.cookie)
    const reads = method === "GET" || method === "HEAD"
    if (reads && path.startsWith(links)) return serveLink(nas, session, path.slice(links.length), request, response)
    if (reads && path.startsWith(downloads)) {
      // One less than the length keeps the slash: "/filestation/download/share/x" becomes
      // "/share/x".
      return download(nas, session, path.slice(downloads.length - 1), request, response)
    }

    const name = `${method} ${path}`
    const handler = this.routes.get(name)
    const isUpload = name === "POST /filestation/upload"
    if (!handler && !isUpload) throw new Refusal(Code.unknownRequest, "The NAS does not know this request.")
    if (!session && !open.has(name)) throw new Refusal(Code.noSession, "Please sign in again.")
    // Of a member given twice, the last value stays.
    const query = Object.fromEntries(new URLSearchParams(search))
    const user = session?.user ?? ""
    // For the requests in `open` the session may be undefined despite its type, and `user` is then
    // empty.
    const call = { nas, session: session!, user, isAdmin: nas.accounts.isAdmin(user), query }
    // By default, leaving the iterator early destroys the request and with it the connection,
    // before a refusal could arrive.
    const chunks = request.iterator({ destroyOnReturn: false }) as AsyncIterableIterator<Buffer>
    try {
      const { headers } = request
      // An upload reads the chunks itself, as they come, so no body is collected for it.
      if (!handler) return succeed(response, await upload({ ...call, body: {} }, headers, chunks))
      succeed(response, (await handler({ ...call, body: await readBody(chunks) })) ?? {})
    } finally {
      // Many clients hear of a refusal only when all that they have to send is off the wire.
      await chunks.return?.()
      request.resume()
    }
  }
}
