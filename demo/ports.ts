import { createSocket } from "node:dgram"
import { createServer } from "node:net"

const places = ["cloud", "nas1", "nas2", "nas3", "discovery1", "discovery2", "discovery3", "control"] as const
export type Ports = Record<(typeof places)[number], number>

/** Ports in a row from `first` on, so that addresses stay the same; ten further when one of them is taken. */
export async function findPorts(first: number): Promise<Ports> {
  const from = (base: number) =>
    Object.fromEntries(places.map((place, index) => [place, base && base + index])) as Ports
  for (let base = first; base < 65_000; base += 10) {
    if (base === 0 || (await Promise.all(Object.values(from(base)).map(isFree))).every(Boolean)) return from(base)
  }
  throw new Error(`No free ports from ${first} on.`)
}

async function isFree(port: number): Promise<boolean> {
  const tcp = createServer()
  const udp = createSocket("udp4")
  try {
    await Promise.all([
      new Promise<void>((resolve, reject) => void tcp.once("error", reject).listen(port, "127.0.0.1", resolve)),
      new Promise<void>((resolve, reject) => void udp.once("error", reject).bind(port, "127.0.0.1", resolve)),
    ])
    return true
  } catch {
    return false
  } finally {
    tcp.close()
    udp.close()
  }
}
