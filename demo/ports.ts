/*
 * Picks the ports for the demo as one block with a fixed layout. A block is accepted when every
 * port in it could be bound for a moment over both TCP and UDP; portsFrom then hands out its
 * places by index.
 */
import { createSocket } from "node:dgram"
import { createServer } from "node:net"
import { nasIds, type NasId } from "./machines.ts"

export interface Ports {
  cloud: number
  control: number
  nas: Record<NasId, { port: number; discoveryPort: number }>
}

/**
 * One for the cloud, one for control and two per NAS: 8 with three NAS, less than the step of 10,
 * so blocks do not overlap.
 */
const inUse = 2 + 2 * nasIds.length

/** Ports in a row from `first` on, so that addresses stay the same; ten further when one of them is taken. */
export async function findPorts(first: number): Promise<Ports> {
  // With 0 the system chooses at each bind, so there is nothing to probe.
  if (first === 0) return portsFrom(() => 0)
  for (let base = first; base < 65_000; base += 10) {
    const row = Array.from({ length: inUse }, (_, index) => base + index)
    if ((await Promise.all(row.map(isFree))).every(Boolean)) return portsFrom((index) => base + index)
  }
  throw new Error(`No free ports from ${first} on.`)
}

/**
 * From 18080 with three NAS: cloud 18080, NAS 18081 to 18083, discovery 18084 to 18086, control
 * 18087.
 */
function portsFrom(port: (index: number) => number): Ports {
  const nas = nasIds.map((id, index) => [id, { port: port(index + 1), discoveryPort: port(index + 1 + nasIds.length) }])
  return { cloud: port(0), control: port(inUse - 1), nas: Object.fromEntries(nas) }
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
