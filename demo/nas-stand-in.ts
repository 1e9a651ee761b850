/*
 * Runs a small HTTP server on the loopback address that gives the same description of the device
 * to any request, whatever its path or method. The returned object carries the port, a few machine
 * details and a close function, so callers can treat it as a running NAS.
 */
import { createServer } from "node:http"
import type { AddressInfo } from "node:net"
import type { NasSwitches } from "./contract.ts"
import type { NasSettings } from "./nas/nas.ts"

/** Answers the first question of a phone until the NAS itself can be started. */
export async function startNas(settings: NasSettings, switches: NasSwitches) {
  const version = `QV-M3701.${switches.firmware}.3`
  const Data = { dev_name: settings.name, host_name: settings.name, dev_type: settings.model, soft_version: version }
  const server = createServer((_request, response) => {
    response.setHeader("Content-Type", "application/json")
    response.end(JSON.stringify({ Response: { ResponseCode: 0, ResponseString: "成功", Data } }))
  })
  await new Promise<void>((resolve) => server.listen(settings.port, "127.0.0.1", resolve))
  // The power stays on: listeners are accepted but not called, and following the switch does
  // nothing.
  const power = { state: "on" as "on" | "off", onChange: (_listener: () => void) => {}, followSwitch: async () => {} }
  return {
    port: (server.address() as AddressInfo).port,
    nas: { machine: { power, discoveryPort: settings.discoveryPort, device: { firmware: version } } },
    async close() {
      // Connections kept open by a client would otherwise delay the end of the server.
      server.closeAllConnections()
      server.close()
    },
  }
}
export type RunningNas = Awaited<ReturnType<typeof startNas>>
