import type { RelayReply } from "../../phone/contract.ts"
import { pause } from "../clock.ts"
import { CloudRefused, Failure } from "../failures.ts"
import { phone } from "../phone.ts"
import { CloudManager, mainland } from "./CloudManager.ts"
import { digest } from "./digest.ts"
import type { ConnectionData } from "./records.ts"

export interface Tunnel {
  streamHandle: number
  /** The port on 127.0.0.1 that leads to the NAS. */
  port: number
}

/** No tunnel could be built, though the cloud answered. */
export class NoTunnel extends Failure {}

/** Builds a tunnel to a device of the account, in the way that the cloud prescribes for it. */
export async function openTunnel(deviceSerial: string, nasPassword: string): Promise<Tunnel> {
  const data = await CloudManager.getDevNATInfo(deviceSerial).catch((error) => {
    throw error instanceof CloudRefused ? new NoTunnel(error.message) : error
  })
  if (!data) throw new NoTunnel("the cloud knows no way to the device")
  const tunnel = await tryModes(data, clientValues(data, nasPassword))
  if (!tunnel) throw new NoTunnel("no try gave a port")
  return tunnel
}

export async function closeTunnel(tunnel: Tunnel | null | undefined) {
  if (tunnel) await phone.relay.deleteClient(tunnel.streamHandle)
}

async function tryModes({ connectMode }: ConnectionData, values: (string | number)[]): Promise<Tunnel | null> {
  switch (connectMode) {
    case 0:
      return (await attempt(values, 2)) ?? attempt(values, 3)
    case 1:
    case 4:
      return firstOf(
        attempt(values, 2),
        pause(0.5).then(() => attempt(values, 3)),
      )
    case 2:
    case 3:
      return attempt(values, connectMode)
    default:
      return null
  }
}

/** One client, one try. A client that gives no port is deleted. */
async function attempt(values: (string | number)[], mode: number): Promise<Tunnel | null> {
  const client = await phone.relay.createClient(values)
  if (!client.isSuccess || client.streamHandle === undefined) return null
  const { streamHandle } = client
  const port = portOf(await phone.relay.tryConnectDevice(streamHandle, mode))
  if (port) return { streamHandle, port }
  await phone.relay.deleteClient(streamHandle)
  return null
}

/** Two tries side by side: the first with a port wins, the client of the other is deleted when it ends. */
async function firstOf(...attempts: Promise<Tunnel | null>[]): Promise<Tunnel | null> {
  const winner = await Promise.any(attempts.map(async (one) => (await one) ?? Promise.reject(new NoTunnel()))).catch(
    () => null,
  )
  for (const one of attempts)
    one.then((tunnel) => (tunnel === winner ? undefined : closeTunnel(tunnel))).catch(() => {})
  return winner
}

function portOf({ isSuccess, payload }: RelayReply) {
  return isSuccess ? Number(payload?.iHttpPort ?? 0) : 0
}

/** The 17 values that the relay wants, in its order. */
function clientValues(data: ConnectionData, nasPassword: string): (string | number)[] {
  const cloud = CloudManager.session!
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
