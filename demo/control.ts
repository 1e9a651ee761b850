/*
 * Answers the phone layer over HTTP on the loopback address: the network map, the switches, calls
 * passed on to the relay and an endless stream of SMS messages. A request first passes the check
 * of token and host, then reaches its handler. The switches are one object shared with the caller
 * and changed in place, after which `switched` is called. `Messages` links the sender of an SMS to
 * the open streams, each of them one listener.
 */
import fastify, { type FastifyError } from "fastify"
import { randomBytes, timingSafeEqual } from "node:crypto"
import type { AddressInfo } from "node:net"
import type { AllSwitches, DemoLink, NetworkMap, Sms } from "./contract.ts"
import type { Relay } from "./relay/relay.ts"
import { BadSwitch, changeSwitches } from "./switches.ts"

export interface ControlParts {
  port: number
  network: NetworkMap
  switches: AllSwitches
  /** Acts on switches that were changed. */
  switched: () => Promise<void> | void
  messages: Messages
  relay: Pick<Relay, "createClient" | "tryConnectDevice" | "deleteClient">
}

/** The server that the phone layer asks: `contract.ts` says what. */
export async function startControl(parts: ControlParts): Promise<{ link: DemoLink; close(): Promise<void> }> {
  const { network, switches, switched, messages, relay } = parts
  const token = randomBytes(32).toString("hex")
  const expected = Buffer.from(`Bearer ${token}`)
  // The `/messages` streams never end by themselves, so `close` would wait for them if open
  // connections were not cut.
  const server = fastify({ forceCloseConnections: true })
  // Filled once the real port is known; until then a request gets 403.
  let ownHosts: string[] = []

  // A page in the browser could reach this port under a name of its own; only the token's holder may be answered.
  server.addHook("onRequest", async (request, reply) => {
    const given = Buffer.from(request.headers.authorization ?? "")
    // `timingSafeEqual` throws on buffers of unequal length, so the lengths are compared first.
    const known = given.length === expected.length && timingSafeEqual(given, expected)
    if (!known || !ownHosts.includes(request.headers.host ?? "")) return reply.code(403).send()
  })
  server.setErrorHandler((error, _request, reply) => {
    const { message, statusCode = 500 } = error as FastifyError
    reply.code(error instanceof BadSwitch ? 400 : statusCode).send({ message })
  })

  server.get("/network", () => network)
  server.get("/switches", () => switches)
  server.post("/switches", async (request) => {
    changeSwitches(switches, request.body)
    await switched()
    return switches
  })
  server.get("/messages", (_request, reply) => {
    reply.hijack()
    // Flushing sends the headers at once, so the client has its reply before the first message
    // exists.
    reply.raw.writeHead(200, { "Content-Type": "application/x-ndjson", "Cache-Control": "no-store" }).flushHeaders()
    const stop = messages.listen((sms) => reply.raw.write(`${JSON.stringify(sms)}\n`))
    reply.raw.on("close", stop)
  })
  server.post<{ Body: { values: (string | number)[] } }>("/relay/createClient", ({ body }) =>
    relay.createClient(body?.values),
  )
  server.post<{ Body: { streamHandle: number; mode: number } }>("/relay/tryConnectDevice", ({ body }) =>
    relay.tryConnectDevice(body?.streamHandle, body?.mode),
  )
  server.post<{ Body: { streamHandle: number } }>("/relay/deleteClient", ({ body }) =>
    relay.deleteClient(body?.streamHandle),
  )

  await server.listen({ host: "127.0.0.1", port: parts.port })
  const { port } = server.server.address() as AddressInfo
  ownHosts = [`127.0.0.1:${port}`, `localhost:${port}`]
  return { link: { url: `http://127.0.0.1:${port}`, token }, close: () => server.close() }
}

/** SMS messages on their way to the phone. What is sent while no phone listens waits for the next one. */
export class Messages {
  private listeners = new Set<(sms: Sms) => void>()
  private waiting: Sms[] = []

  send(sms: Sms) {
    // At most ten wait: with ten there, `slice(-9)` drops the oldest and the new one makes ten
    // again.
    if (this.listeners.size === 0) this.waiting = [...this.waiting.slice(-9), sms]
    for (const listener of this.listeners) listener(sms)
  }

  listen(listener: (sms: Sms) => void): () => void {
    // `splice(0)` empties the queue while handing it out, so only the first listener gets these,
    // oldest first.
    for (const sms of this.waiting.splice(0)) listener(sms)
    this.listeners.add(listener)
    return () => this.listeners.delete(listener)
  }
}
