/*
 * Builds the map by which names and addresses of a home network lead to ports on 127.0.0.1. The
 * cloud's hosts and those of the two pages share the cloud's one port, while each NAS address
 * leads to the port of its running NAS. The cloud and the NAS have to be listening before the
 * call, because their real ports are copied into the map here.
 */
import { domainNames, phones, sleepingAddress } from "./cloud/demo-data.ts"
import type { NetworkMap } from "./contract.ts"
import { machines, nasIds, type NasId } from "./machines.ts"
import type { RunningNas } from "./nas/start.ts"
import type { DemoSettings } from "./settings.ts"

const httpPort = 80
const httpsPort = 443
/** Where phones look for a NAS. */
const probePort = 3702

/** What the phone finds in its network, and where that really is on this machine. */
export function networkMap(settings: DemoSettings, nas: Record<NasId, RunningNas>, cloudPort: number): NetworkMap {
  const { cloudHost, regionalHost, internationalHost, webHost, storePage, filingPage } = settings
  const cloud = { host: "127.0.0.1", port: cloudPort }
  // Pages are set as whole addresses, but the map is keyed by host name. A setting that is no
  // valid URL throws here.
  const pages = [storePage, filingPage].map((page) => new URL(page).hostname)
  // With the defaults both pages lie on webHost; the repeated entries are equal, so the map keeps
  // one.
  const cloudHosts = [cloudHost, regionalHost, internationalHost, webHost, ...pages]
  return {
    hosts: {
      ...Object.fromEntries(cloudHosts.map((host) => [host, { [httpPort]: cloud, [httpsPort]: cloud }])),
      ...Object.fromEntries(
        nasIds.map((id) => [machines[id].seenAs, { [httpPort]: { host: "127.0.0.1", port: nas[id].port } }]),
      ),
      [sleepingAddress]: {},
    },
    broadcast: {
      [probePort]: nasIds.map((id) => ({
        host: "127.0.0.1",
        port: nas[id].nas.machine.discoveryPort,
        seenAs: machines[id].seenAs,
      })),
    },
    configuration: {
      cloudHost,
      internationalHost,
      webHost,
      nasCipherKey: settings.nasCipherKey,
      nasCipherVector: settings.nasCipherVector,
      storePage,
      filingPage,
      timeScale: settings.timeScale,
    },
    devices: Object.fromEntries(
      nasIds.map((id) => [id, { name: machines[id].name, address: machines[id].seenAs }]),
    ) as NetworkMap["devices"],
    signIn: {
      address: machines.nas1.seenAs,
      port: httpPort,
      domainName: domainNames.home,
      user: "admin",
      password: settings.nasPassword,
      cloudPhone: phones.owner,
      cloudPassword: settings.cloudPassword,
      registerCode: machines.nas2.registerCode,
    },
  }
}
