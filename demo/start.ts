/*
 * Starts the demo's parts in the order in which they need each other and returns one object to use
 * and close them. The NAS come first, then the cloud, which asks them for power and firmware, then
 * the relay between the two, and last the control server, which is handed a callback that makes
 * the NAS follow their switches. The switches are one shared object, so a change to it is seen by
 * the parts that hold it.
 */
import { join } from "node:path"
import { firstCloudState } from "./cloud/demo-data.ts"
import { startCloud, type RunningCloud } from "./cloud/start.ts"
import type { AllSwitches, DemoLink, NetworkMap } from "./contract.ts"
import { Messages, startControl } from "./control.ts"
import { demoData } from "./data/index.ts"
import { lockFolder } from "./lock.ts"
import { machines, nasIds, type NasId } from "./machines.ts"
import { startNas, type RunningNas } from "./nas/start.ts"
import { networkMap } from "./network.ts"
import { findPorts, type Ports } from "./ports.ts"
import { Relay } from "./relay/relay.ts"
import { markFolder } from "./reset.ts"
import { withDefaults, type DemoSettings } from "./settings.ts"
import { drawSticker } from "./sticker.ts"
import { initialSwitches } from "./switches.ts"

export interface Demo {
  settings: DemoSettings
  /** Hands the phone layer the way to the control server. */
  link: DemoLink
  network: NetworkMap
  nas: AllNas
  cloud: RunningCloud
  switches: AllSwitches
  close(): Promise<void>
}

type AllNas = Record<NasId, RunningNas>

/** Brings up three NAS, the cloud, the relay and the control server, all on 127.0.0.1. */
export async function startDemo(some: Partial<DemoSettings> = {}): Promise<Demo> {
  const settings = withDefaults(some)
  const running: { close(): unknown }[] = []
  const keep = <Part extends { close(): unknown }>(part: Part) => (running.push(part), part)
  const close = async () => {
    // splice empties the list, so a second close finds nothing to do. Going backwards ends the
    // relay before the NAS it leads to, and gives the lock back last, after the parts that use the
    // folder.
    for (const part of running.splice(0).reverse()) await part.close()
  }
  try {
    keep({ close: await lockFolder(settings.folder) })
    await markFolder(settings.folder)
    await drawSticker(settings.folder)
    const ports = await findPorts(settings.port)
    const switches = initialSwitches(settings)
    const messages = new Messages()

    const nas = {} as AllNas
    for (const id of nasIds) nas[id] = keep(await startOne(id, settings, ports, switches))
    const cloud = keep(await startCloud(ports.cloud, cloudParts(settings, switches, nas, messages)))
    const relay = keep(startRelay(cloud, nas))
    const network = networkMap(settings, nas, cloud.port)
    const switched = async () => {
      // The callback is not told which switch changed, so it goes through all NAS.
      for (const id of nasIds) await nas[id].nas.machine.power.followSwitch()
    }
    const { link } = keep(await startControl({ port: ports.control, network, switches, switched, messages, relay }))
    return { settings, link, network, nas, cloud, switches, close }
  } catch (error) {
    // A failure halfway must not leave the lock or the parts already started behind.
    await close()
    throw error
  }
}

function startOne(id: NasId, settings: DemoSettings, ports: Ports, switches: AllSwitches) {
  const { nasCipherKey: cipherKey, nasCipherVector: cipherVector, timeScale } = settings
  // Named by id, because resetDemo removes a NAS by that folder name.
  const folder = join(settings.folder, id)
  const own = { ...machines[id], ...ports.nas[id], id, folder, cipherKey, cipherVector, timeScale }
  return startNas(own, switches.nas[id], demoData(id, settings))
}

function cloudParts(settings: DemoSettings, switches: AllSwitches, nas: AllNas, messages: Messages) {
  const connectModes = settings.connectModes.split(",").map(Number)
  const live = nasIds.map((id, index) => {
    const { power, device } = nas[id].nas.machine
    // With 2,1,0 the modes go to the NAS in the order of nasIds; a NAS beyond the end of the list
    // gets 2.
    const connectMode = connectModes[index] ?? 2
    // Power and firmware are functions because they can change while the cloud runs; the connect
    // mode is fixed at the start.
    return [machines[id].serial, { online: () => power.state === "on", version: () => device.firmware, connectMode }]
  })
  return {
    settings,
    switches: switches.cloud,
    live: Object.fromEntries(live),
    firstState: firstCloudState,
    sendSms: messages.send.bind(messages),
  }
}

function startRelay({ cloud }: RunningCloud, nas: AllNas): Relay {
  const bySerial = new Map<string, RunningNas>(nasIds.map((id) => [machines[id].serial, nas[id]]))
  // An unknown serial counts as off, so route looks up a port just for a NAS that exists.
  const stateOf = (serial: string) => bySerial.get(serial)?.nas.machine.power.state ?? "off"
  const relay = new Relay({
    admit: (server, token, serial) => cloud.admit(server, token, serial),
    mayOpen: (account, serial) => cloud.mayOpen(account, serial),
    connection: (serial) => cloud.connection(serial),
    route: (serial) => (stateOf(serial) === "on" ? { host: "127.0.0.1", port: bySerial.get(serial)!.port } : null),
    // While going down a NAS gets no new tunnel, as route gives null, but keeps an open one.
    isOff: (serial) => stateOf(serial) !== "on" && stateOf(serial) !== "going down",
  })
  // Reviews at once; otherwise a tunnel to a NAS that went off could last until the relay's next
  // round, about a second.
  for (const id of nasIds) nas[id].nas.machine.power.onChange(() => relay.review())
  cloud.onChange = () => relay.review()
  return relay
}
