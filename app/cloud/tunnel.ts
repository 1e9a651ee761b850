import type { RelayReply } from "../../phone/contract.ts"
import { pause } from "../clock.ts"
import { CloudRefused, Failure } from "../failures.ts"
import { phone } from "../phone.ts"
import { CloudManager, mainland, type CloudSession } from "./CloudManager.ts"
import { digest } from "./digest.ts"
import { CloudCode, type ConnectionData } from "./records.ts"

export interface Tunnel {
  streamHandle: number
  /** The port on 127.0.0.1 that leads to the NAS. */
  port: number
}

/** No tunnel could be built, though the cloud answered. */
export class NoTunnel extends Failure {}

/**
 * Builds a tunnel to a device of the account, in the way that the cloud prescribes for it. `CloudRefused` is left
 * for a sign-in that has ended; whatever else the cloud refuses means that there is no way to this device.
 * The relay wants the device's NAS password too; an old one will do, and so does none.
 */
export async function openTunnel(deviceSerial: string, nasPassword: string): Promise<Tunnel> {
  const account = CloudManager.session
  const data = await CloudManager.getDevNATInfo(deviceSerial).catch((error) => {
    const isNoWay = error instanceof CloudRefused && error.code !== CloudCode.tokenRefused
    throw isNoWay ? new NoTunnel(error.message) : error
  })
  if (!account || !data) throw new NoTunnel("the cloud knows no way to the device")
  const tunnel = await tryModes(data.connectMode, clientValues(account, data, nasPassword))
  if (!tunnel) throw new NoTunnel("no try gave a port")
  return tunnel
}

/** It may have gone by itself already. */
export async function closeTunnel(tunnel: Tunnel | null | undefined) {
  if (tunnel) await asked(phone.relay.deleteClient(tunnel.streamHandle))
}

type ClientValues = (string | number)[]

async function tryModes(connectMode: number, values: ClientValues): Promise<Tunnel | null> {
  switch (connectMode) {
    case 0: {
      const first = await attempt(values, 2)
      return first.isSuccess && !first.tunnel ? (await attempt(values, 3)).tunnel : first.tunnel
    }
    case 1:
    case 4:
      return firstOf(
        attempt(values, 2),
        pause(0.5).then(() => attempt(values, 3)),
      )
    case 2:
    case 3:
      return (await attempt(values, connectMode)).tunnel
    default:
      return null
  }
}

interface Attempt {
  isSuccess: boolean
  /** A try can succeed and still give no port. */
  tunnel: Tunnel | null
}

/** One client, one try. A client that gives no port is deleted. */
async function attempt(values: ClientValues, mode: number): Promise<Attempt> {
  const client = await asked(phone.relay.createClient(values))
  if (!client.isSuccess || client.streamHandle === undefined) return { isSuccess: false, tunnel: null }
  const { streamHandle } = client
  const { isSuccess = false, payload } = await asked(phone.relay.tryConnectDevice(streamHandle, mode))
  const port = isSuccess ? Number(payload?.iHttpPort ?? 0) : 0
  if (port) return { isSuccess, tunnel: { streamHandle, port } }
  await asked(phone.relay.deleteClient(streamHandle))
  return { isSuccess, tunnel: null }
}

/** Tries side by side: the first with a port wins, and the client of the other is deleted as soon as it has one. */
async function firstOf(...attempts: Promise<Attempt>[]): Promise<Tunnel | null> {
  const tunnels = attempts.map(async (one) => (await one).tunnel ?? Promise.reject(new NoTunnel()))
  const winner = await Promise.any(tunnels).catch(() => null)
  for (const one of tunnels) one.then((tunnel) => closeTunnel(tunnel === winner ? null : tunnel)).catch(() => {})
  return winner
}

/** A relay that does not answer has said no. */
function asked(call: Promise<RelayReply>): Promise<RelayReply> {
  return call.catch((error) => {
    console.warn("The relay did not answer:", error)
    return { isSuccess: false }
  })
}

/** The 17 values that the relay wants, in its order. */
function clientValues(cloud: CloudSession, data: ConnectionData, nasPassword: string): ClientValues {
  const extended = data.tunnelExtendParam
  return [
    cloud.token,
    cloud.account.userName,
    digest(nasPassword),
    cloud.countryCode === mainland ? `https://${cloud.host}` : cloud.host,
    data.deviceUserName ?? "",
    data.deviceSerial ?? "",
    data.stunServer ?? "",
    data.publicIp ?? "",
    stunPort(data.natPorts),
    0,
    extended?.p2pVersion ?? "",
    extended?.deviceNatType ?? 0,
    extended?.timeToLive ?? 0,
    extended?.scanSymmetric ?? 0,
    extended?.scanPortrestricted ?? 0,
    extended ? 1 : 0,
    1,
  ]
}

/** "…stun_tunnel:443,…" holds the port 443. */
function stunPort(natPorts = "") {
  return Number(/stun_tunnel:(\d+)/.exec(natPorts)?.[1] ?? 0)
}
