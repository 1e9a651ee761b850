import { join } from "node:path"
import { firstCloudState } from "./cloud/demo-data.ts"
import { startCloud, type RunningCloud } from "./cloud/start.ts"
import type { AllSwitches, DemoLink, NetworkMap } from "./contract.ts"
import { Messages, startControl } from "./control.ts"
import { firstSeed } from "./first-seed.ts"
import { lockFolder } from "./lock.ts"
import { machines, nasIds, type NasId } from "./machines.ts"
import { startNas, type RunningNas } from "./nas/start.ts"
import { networkMap } from "./network.ts"
import { findPorts } from "./ports.ts"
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
  nas: Record<NasId, RunningNas>
  cloud: RunningCloud
  switches: AllSwitches
  close(): Promise<void>
}

/** Brings up three NAS, the cloud, the relay and the control server, all on 127.0.0.1. */
export async function startDemo(some: Partial<DemoSettings> = {}): Promise<Demo> {
  const settings = withDefaults(some)
  const steps: (() => unknown)[] = []
  const close = async () => {
    for (const step of steps.splice(0).reverse()) await step()
  }
  try {
    steps.push(await lockFolder(settings.folder))
    await markFolder(settings.folder)
    await drawSticker(settings.folder)
    return { settings, close, ...(await startParts(settings, steps)) }
  } catch (error) {
    await close()
    throw error
  }
}

async function startParts(settings: DemoSettings, steps: (() => unknown)[]) {
  const ports = await findPorts(settings.port)
  const switches = initialSwitches(settings)
  const nas = {} as Record<NasId, RunningNas>
  for (const id of nasIds) {
    nas[id] = await startNas(
      {
        ...machines[id],
        id,
        port: ports[id],
        discoveryPort: ports[`discovery${id.slice(-1) as "1" | "2" | "3"}`],
        folder: join(settings.folder, id),
        cipherKey: settings.nasCipherKey,
        cipherVector: settings.nasCipherVector,
        timeScale: settings.timeScale,
      },
      switches.nas[id],
      firstSeed(id, settings),
    )
    steps.push(() => nas[id].close())
  }

  const modes = settings.connectModes.split(",").map(Number)
  const bySerial = Object.fromEntries(nasIds.map((id) => [machines[id].serial, nas[id]]))
  const isOn = (one?: RunningNas) => one?.nas.machine.power.state === "on"
  const messages = new Messages()
  const cloud = await startCloud(ports.cloud, {
    settings,
    switches: switches.cloud,
    live: Object.fromEntries(
      nasIds.map((id, index) => [
        machines[id].serial,
        {
          online: () => isOn(nas[id]),
          version: () => nas[id].nas.machine.device.firmware,
          connectMode: modes[index] ?? 2,
        },
      ]),
    ),
    firstState: (vault) => firstCloudState(settings, [machines.nas1, machines.nas2, machines.nas3], vault),
    sendSms: (sms) => messages.send(sms),
  })
  steps.push(() => cloud.close())

  const relay = new Relay({
    admit: (server, token, serial) => cloud.cloud.admit(server, token, serial),
    mayOpen: (account, serial) => cloud.cloud.mayOpen(account, serial),
    connection: (serial) => cloud.cloud.connection(serial),
    route: (serial) => (isOn(bySerial[serial]) ? { host: "127.0.0.1", port: bySerial[serial]!.port } : null),
  })
  steps.push(() => relay.close())
  for (const id of nasIds) nas[id].nas.machine.power.onChange(() => relay.review())
  cloud.cloud.onChange = () => relay.review()

  const network = networkMap(settings, nas, cloud.port)
  const switched = () => Promise.all(nasIds.map((id) => nas[id].nas.machine.power.followSwitch()))
  const control = await startControl({
    port: ports.control,
    network,
    switches,
    switched: async () => void (await switched()),
    messages,
    relay,
  })
  steps.push(() => control.close())
  return { link: control.link, network, nas, cloud, switches }
}
