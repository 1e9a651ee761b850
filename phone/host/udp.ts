/*
 * Sends and receives UDP datagrams, as single shots or over sockets that stay bound for a page.
 * Bound sockets live in a map under a random id, which later sends and the close use. Outgoing
 * datagrams pass through the demo's address table, and incoming ones pass through it backwards
 * before they become events for the page.
 */
import { randomUUID } from "node:crypto"
import { createSocket, type Socket } from "node:dgram"
import type { Datagram } from "../contract.ts"
import type { Events } from "./events.ts"
import type { Network, Place } from "./network.ts"

/** Datagrams of the app. In the demo a broadcast goes to the demo's devices only, which answer under the addresses they play. */
export class Udp {
  private readonly sockets = new Map<string, Socket>()

  constructor(
    private readonly network: Network,
    private readonly events: Events,
  ) {}

  async sendOnce(datagram: Datagram) {
    const socket = createSocket("udp4")
    try {
      // Port 0 lets the system pick a free one. The socket must be bound before setBroadcast,
      // which fails on an unbound one.
      await this.bound(socket, 0)
      socket.setBroadcast(true)
      await this.send(socket, datagram)
    } finally {
      socket.close()
    }
  }

  async bind(page: string, port: number): Promise<string> {
    // Lets the bind succeed although another socket already holds this port.
    const socket = createSocket({ type: "udp4", reuseAddr: true })
    await this.bound(socket, port)
    socket.setBroadcast(true)
    socket.setTTL(1)
    const id = randomUUID()
    this.sockets.set(id, socket)
    // Page and socket end each other's entry: a page that goes closes the socket, and a closed
    // socket drops the page's callback.
    const forget = this.events.whenGone(page, () => this.close(id))
    socket.on("close", forget)
    socket.on("message", (data, from) => {
      const datagram = { ...this.seen({ host: from.address, port: from.port }), data: data.toString("base64") }
      // What arrives while the phone is offline is dropped, not kept for later.
      if (this.network.isOnline) this.events.send(page, { type: "datagram", socket: id, datagram })
    })
    return id
  }

  async sendFrom(id: string, datagram: Datagram) {
    const socket = this.sockets.get(id)
    if (!socket) throw new Error("This socket is closed.")
    await this.send(socket, datagram)
  }

  close(id: string) {
    this.sockets.get(id)?.close()
    this.sockets.delete(id)
  }

  private async send(socket: Socket, { host, port, data }: Datagram) {
    if (!this.network.isOnline) throw new Error("The phone has no connection.")
    const bytes = Buffer.from(data, "base64")
    // One after another, so the first failure rejects and skips the rest. With no targets it
    // resolves without sending.
    for (const place of this.targets(host, port)) {
      await new Promise<void>((resolve, reject) =>
        socket.send(bytes, place.port, place.host, (error) => (error ? reject(error) : resolve())),
      )
    }
  }

  private targets(host: string, port: number): Place[] {
    const { demo } = this.network
    if (demo && isBroadcast(host)) return demo.broadcast[port] ?? []
    // A demo host without this port yields an empty list; a host the demo doesn't know falls
    // through to its real address.
    if (demo?.hosts[host]) return [demo.hosts[host][port]].filter((place) => place !== undefined)
    return [{ host, port }]
  }

  private seen(from: Place): Place {
    for (const [port, places] of Object.entries(this.network.demo?.broadcast ?? {})) {
      const place = places.find((each) => each.port === from.port && each.host === from.host)
      if (place) return { host: place.seenAs, port: Number(port) }
    }
    return from
  }

  private bound(socket: Socket, port: number) {
    return new Promise<void>((resolve, reject) => {
      // Stays on after the bind: a later error then rejects a settled promise, which does nothing,
      // instead of being thrown as an unheard event.
      socket.on("error", reject)
      socket.bind(port, () => resolve())
    })
  }
}

const isBroadcast = (host: string) => /^(255\.255\.255\.255|2(2[4-9]|3\d)\..*|.*\.255)$/.test(host)
