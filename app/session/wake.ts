import type { NasAddress } from "../nas/address.ts"
import { resolveDomain } from "../nas/probe.ts"
import { asFailure } from "../nas/client.ts"
import type { NetworkInterface } from "../nas/records.ts"
import type { NasSession } from "../nas/session.ts"
import { phone } from "../phone.ts"

/** What is needed to start a NAS that is off. `ip` is there for one reached by domain name. */
interface WakeEntry {
  port: string
  mac: string[]
  isCanWake: boolean
  ip?: string
}

const timeout = [3, 3] as const

/** Every NAS that this phone has met, by domain name or address. */
function readAll(): Record<string, WakeEntry> {
  try {
    return JSON.parse(String(phone.settings.get("awaitWake") || "{}")) as Record<string, WakeEntry>
  } catch {
    return {}
  }
}

export const wake = {
  read(address: Pick<NasAddress, "host" | "domainName">): WakeEntry | undefined {
    const all = readAll()
    const key = address.domainName || address.host
    return Object.hasOwn(all, key) ? all[key] : undefined
  },

  /** Learns from a running NAS how it can be woken later. */
  async refresh(session: NasSession) {
    if (!session.isOnline) return
    const { client, address } = session
    const network = await client.call("GET", "/network/interface", { timeout })
    if (!network.effect_count) return
    const entry = address.domainName
      ? await throughRouter(session, entryFor(network.netinterface_list, address))
      : entryFor(network.netinterface_list, address)
    if (!entry || session.ended.aborted) return
    phone.settings.set("awaitWake", JSON.stringify({ ...readAll(), [address.domainName || address.host]: entry }))
  },

  /** Sends one packet for each of the NAS's network addresses. Nothing answers. */
  async send(address: NasAddress) {
    const entry = wake.read(address)
    if (!entry) return
    const target = (address.domainName && (await resolveDomain(address.domainName))) || address
    const packets = entry.mac.map(magicPacket).filter((packet) => packet !== undefined)
    const sending = packets.map((data) => phone.udp.send({ host: target.host, port: Number(target.port), data }))
    await Promise.all(sending).catch((error) => {
      throw asFailure(error)
    })
  },
}

function entryFor(interfaces: NetworkInterface[], { host, port, domainName }: NasAddress): WakeEntry {
  const own = domainName ? undefined : interfaces.find((one) => one.ipv4_addr === host)
  const usable = own ? [own] : interfaces.filter((one) => one.isconnection === 1)
  return {
    port,
    mac: usable.map((one) => one.mac_addr),
    isCanWake: usable.some((one) => one.status === 1),
    ...(domainName && { ip: host }),
  }
}

/** From outside, packets arrive only with dynamic DNS and a mapped port 80. */
async function throughRouter({ client }: NasSession, entry: WakeEntry): Promise<WakeEntry | undefined> {
  const answers = await Promise.all([
    client.call("GET", "/cloud/dev/vaddns", { timeout }),
    client.call("GET", "/cloud/upnp", { timeout }),
  ]).catch(() => undefined)
  if (!answers) return undefined
  const [dns, router] = answers
  const isMapped = router.enable === 1 && router.map_ports.every((one) => one.in_port !== 80 || one.mapped === 1)
  return { ...entry, isCanWake: entry.isCanWake && dns.ddns_type === 2 && dns.enable === 1 && isMapped }
}

/** Six bytes FF, then the address sixteen times; as base64. Undefined for a port without a usable address. */
export function magicPacket(mac: string) {
  if (!/^([\da-f]{2}:){5}[\da-f]{2}$/i.test(mac)) return undefined
  const address = mac.split(":").map((part) => Number.parseInt(part, 16))
  const bytes = [...Array(6).fill(0xff), ...Array.from({ length: 16 }, () => address).flat()]
  return btoa(String.fromCharCode(...bytes))
}
