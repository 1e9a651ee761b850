import type { ConnectionData } from "../../app/cloud/records.ts"
import type { RelayReply } from "../../phone/contract.ts"
import { openTunnel, type Tunnel } from "./tunnel.ts"

/** What the relay asks of the cloud and the network. */
export interface RelayWorld {
  /** The account that this token belongs to at this server; null when it may not open the device. */
  admit(server: string, token: string, serial: string): string | null
  mayOpen(account: string, serial: string): boolean
  connection(serial: string): ConnectionData | undefined
  /** Where a new tunnel leads; null while the NAS is not on. */
  route(serial: string): { host: string; port: number } | null
  /** A NAS that is going down still answers the request for it, through the tunnel as well. */
  isOff(serial: string): boolean
}

interface Client {
  account: string
  serial: string
  tunnel?: Tunnel
}

/** The component that builds tunnels to a NAS far away. */
export class Relay {
  private readonly clients = new Map<number, Client>()
  private lastHandle = 0
  private readonly watch = setInterval(() => this.review(), 1000).unref()

  constructor(private readonly world: RelayWorld) {}

  createClient(values: unknown): RelayReply {
    if (!isDescription(values)) return failed(1, "A client is described by 17 values.")
    const [token, , , server, , serial] = values
    const account = this.world.admit(server, token, serial)
    if (account === null) return failed(2, "The cloud does not let this account open the device.")
    const data = this.world.connection(serial)
    if (!data || !describes(values, data)) return failed(3, "The values are not those of the device.")
    const streamHandle = ++this.lastHandle
    this.clients.set(streamHandle, { account, serial })
    return { isSuccess: true, streamHandle }
  }

  async tryConnectDevice(streamHandle: number, mode: number): Promise<RelayReply> {
    this.review()
    const client = this.clients.get(streamHandle)
    if (!client) return failed(4, "There is no such client.")
    const route = this.world.route(client.serial)
    const outcome = tries[this.world.connection(client.serial)?.connectMode ?? -1]?.[mode]
    if (!route || !outcome) return failed(5, "There is no way to the device.")
    if (outcome === "no port") return { isSuccess: true, streamHandle, payload: { iHttpPort: 0 } }
    const tunnel = client.tunnel ?? (await openTunnel(route))
    if (client.tunnel && client.tunnel !== tunnel) tunnel.close()
    else client.tunnel = tunnel
    if (this.clients.get(streamHandle) !== client) {
      tunnel.close()
      return failed(4, "The client was deleted.")
    }
    return { isSuccess: true, streamHandle, connectHandle: streamHandle, payload: { iHttpPort: client.tunnel.port } }
  }

  deleteClient(streamHandle: number): RelayReply {
    this.clients.get(streamHandle)?.tunnel?.close()
    this.clients.delete(streamHandle)
    return { isSuccess: true, streamHandle }
  }

  /** Ends what must not go on: tunnels to a NAS that is off, and clients whose account lost the device. */
  review() {
    for (const [handle, client] of this.clients) {
      if (!this.world.mayOpen(client.account, client.serial)) this.deleteClient(handle)
      else if (client.tunnel && this.world.isOff(client.serial)) {
        client.tunnel.close()
        delete client.tunnel
      }
    }
  }

  close() {
    clearInterval(this.watch)
    for (const handle of this.clients.keys()) this.deleteClient(handle)
  }
}

/** What a try in mode 2 or 3 brings, by the device's connect mode. What is not listed finds no way. */
const tries: Record<number, Record<number, "port" | "no port">> = {
  0: { 2: "no port", 3: "port" },
  1: { 3: "port" },
  2: { 2: "port" },
  3: { 3: "port" },
  4: { 3: "port" },
}

type Text = string
type Description = [
  token: Text, user: Text, nasPassword: Text, server: Text, deviceUser: Text, serial: Text, stunServer: Text,
  publicIp: Text, port: number, zero: number, p2pVersion: Text, natType: number, timeToLive: number,
  scanSymmetric: number, scanPortRestricted: number, extended: number, one: number,
] // prettier-ignore

const kinds = "ssssssssnnsnnnnnn"
function isDescription(values: unknown): values is Description {
  const kindOf = (value: unknown) => (typeof value === "string" ? "s" : Number.isInteger(value) ? "n" : "?")
  return Array.isArray(values) && values.map(kindOf).join("") === kinds
}

/** A component that is told a wrong server or port finds nothing: a mistake in the values shows at once. */
function describes(values: Description, data: ConnectionData): boolean {
  const extra = data.tunnelExtendParam
  const expected = [
    data.deviceUserName,
    data.deviceSerial,
    data.stunServer,
    data.publicIp,
    Number(/stun_tunnel:(\d+)/.exec(data.natPorts)?.[1] ?? 0),
    0,
    extra?.p2pVersion ?? "",
    extra?.deviceNatType ?? 0,
    extra?.timeToLive ?? 0,
    extra?.scanSymmetric ?? 0,
    extra?.scanPortrestricted ?? 0,
    extra ? 1 : 0,
    1,
  ]
  return /^[0-9a-f]{32}$/.test(values[2]) && expected.every((value, index) => value === values[index + 4])
}

function failed(errorCode: number, errorDescription: string): RelayReply {
  return { isSuccess: false, errorCode, errorDescription }
}
