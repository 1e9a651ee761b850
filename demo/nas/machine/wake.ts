import type { Nas } from "../nas.ts"
import { UdpEar } from "./udp.ts"

const repeats = 16

/** Starts the NAS when a wake-up packet names one of its interfaces. */
export function wakeUp(nas: Nas) {
  return new UdpEar((packet) => {
    const mac = wantedAddress(packet)
    if (mac && nas.machine.network.wakesFor(mac)) nas.machine.power.start()
  })
}

/** "aa:bb:cc:dd:ee:ff": six times FF, then this address 16 times. */
function wantedAddress(packet: Buffer) {
  const address = packet.subarray(6, 12)
  const expected = Buffer.concat([Buffer.alloc(6, 0xff), ...Array<Buffer>(repeats).fill(address)])
  return packet.equals(expected) ? address.toString("hex").match(/../g)?.join(":") : undefined
}
