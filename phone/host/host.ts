/*
 * Builds the phone's services, hangs their routes on one Fastify server and listens on 127.0.0.1.
 * Each HTTP request passes the guard before its route, and what a route throws becomes an answer
 * with a failure header. The services share one network, one state and one channel of events,
 * through which changes of state and new messages reach the pages. Routes must be in place before
 * listening starts, and closing ends the services before the server.
 */
import Fastify from "fastify"
import { randomBytes } from "node:crypto"
import { mkdirSync, readFileSync } from "node:fs"
import type { AddressInfo } from "node:net"
import { join } from "node:path"
import type { DemoLink, Sms } from "../../demo/contract.ts"
import { serveCalls } from "./calls.ts"
import { configurationFromEnvironment } from "./configuration.ts"
import { Demo } from "./demo.ts"
import { Events, type ReceivedSms } from "./events.ts"
import { Folders } from "./folders.ts"
import { isAllowed, safeHeaders, type Keys } from "./guard.ts"
import { failureHeader, serveHttp } from "./http.ts"
import { Media } from "./media.ts"
import { asFailure, Network } from "./network.ts"
import { builtPages, servePages, type PageSource } from "./pages.ts"
import { Relay } from "./relay.ts"
import { StateHolder } from "./state.ts"
import { Transfers } from "./transfers.ts"
import { Udp } from "./udp.ts"
import { encrypted, StoredValues } from "./values.ts"
import { serveViewer } from "./viewer.ts"

export interface PhoneHostOptions {
  /** 8110, or the next free one, when absent. 0 takes any. */
  port?: number
  /** Where the phone keeps its files, settings and logins. */
  dataFolder: string
  /** Without a demo the phone talks to real devices only. */
  demo?: DemoLink | null
  pages?: PageSource
}

export type Host = Awaited<ReturnType<typeof createServices>>

/**
 * 256 MiB, or 268,435,456 bytes; Fastify turns down a larger body.
 */
const largestCall = 256 << 20

/** Starts the local process behind the phone's pages. It answers nobody but them. */
export async function startPhoneHost({ port: wanted, dataFolder, demo, pages = builtPages }: PhoneHostOptions) {
  // New at each start, so a page loaded from an earlier host is refused until it is loaded again.
  const keys: Keys = { calls: newKey(), files: newKey() }
  const app = Fastify({ bodyLimit: largestCall, forceCloseConnections: true })
  // Asked for late: there is no address before the server listens, and with 0 the system picks the
  // port.
  const port = () => (app.server.address() as AddressInfo).port

  // Runs before the body is read, so a refused request costs no parsing.
  app.addHook("onRequest", async (request, reply) => {
    if (!isAllowed(request.raw, port(), keys)) return reply.code(403).send()
    reply.headers(safeHeaders)
  })
  // A NAS that does not answer is news for the app, not a fault for the browser's console: hence status 200.
  app.setErrorHandler((error, _request, reply) => {
    const { kind, message } = asFailure(error)
    void reply.code(200).header(failureHeader, kind).send({ message })
  })

  // A WebSocket handshake does not pass Fastify's hooks, so the events get the server itself and
  // the same check.
  const events = new Events(app.server, (request) => isAllowed(request, port(), keys))
  const host = await createServices(dataFolder, demo ? new Demo(demo) : null, events)
  serveHttp(app, host.network)
  serveCalls(app, host)
  host.media.serve(app)
  host.transfers.serveUploads(app)
  serveViewer(app, host.folders)
  await servePages(app, keys, pages)
  await listen(app, wanted)

  return {
    url: `http://127.0.0.1:${port()}/`,
    port: port(),
    async close() {
      // Ends the events and outgoing requests first, so that no route is left waiting on them
      // while the server closes.
      host.close()
      await app.close()
    },
  }
}

async function createServices(dataFolder: string, demo: Demo | null, events: Events) {
  mkdirSync(dataFolder, { recursive: true, mode: 0o700 })
  const map = (await demo?.network()) ?? null
  const state = new StateHolder(dataFolder)
  // Subscribes to the state before the events do: going offline breaks the connections first and
  // is told to the pages after.
  const network = new Network(map, state)
  const folders = new Folders(dataFolder)
  await folders.clean()

  const messages: ReceivedSms[] = []
  // A function, since each change puts a new object in `state.value`; a list made once would keep
  // the old one.
  events.greeting = () => [
    { type: "state", state: state.value },
    { type: "sms", messages },
  ]
  state.onChange((value) => events.sendAll({ type: "state", state: value }))
  const stop = new AbortController()
  const receive = (sms: Sms) => {
    // The newest message comes first.
    messages.unshift({ ...sms, at: Date.now() })
    events.sendAll({ type: "sms", messages })
  }
  // Not awaited, as it goes on until `stop` is aborted. A failure is dropped, or it would be an
  // unhandled rejection.
  void demo?.listen(receive, stop.signal).catch(() => {})

  return {
    dataFolder,
    demo,
    events,
    folders,
    network,
    state,
    media: new Media(network),
    relay: new Relay(demo, network, events),
    transfers: new Transfers(network, folders, events),
    udp: new Udp(network, events),
    settings: new StoredValues(join(dataFolder, "settings.json")),
    credentials: new StoredValues(join(dataFolder, "credentials"), encrypted(join(dataFolder, "credentials.key"))),
    configuration: map?.configuration ?? configurationFromEnvironment(),
    version: JSON.parse(readFileSync(join(import.meta.dirname, "../../package.json"), "utf8")).version as string,
    close() {
      stop.abort()
      events.close()
      network.close()
    },
  }
}

async function listen(app: ReturnType<typeof Fastify>, wanted = 8110) {
  // With 8110 and 8111 taken it ends at 8112. Any other error, such as a port beyond 65535, ends
  // the search.
  for (let port = wanted; ; port++) {
    try {
      return await app.listen({ host: "127.0.0.1", port })
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== "EADDRINUSE") throw error
    }
  }
}

/**
 * 24 bytes make 32 characters without padding, slash or space, so a key fits into a path and into
 * the page's tag.
 */
const newKey = () => randomBytes(24).toString("base64url")
