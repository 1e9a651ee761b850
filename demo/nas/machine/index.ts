/*
 * Puts together the parts of a NAS that deal with its hardware and system state, and merges their
 * routes into one table. The constructor only builds the parts; open() starts power, wake-up,
 * discovery and schedules in that order, and close() ends them. The parts reach one another
 * through the NAS object, as the log does for the clock.
 */
import type { Routes } from "../call.ts"
import type { Nas } from "../nas.ts"
import { Clock, clockRoutes } from "./clock.ts"
import { Device, deviceRoutes } from "./device.ts"
import { discovery } from "./discovery.ts"
import { Log, logRoutes } from "./log.ts"
import { Network, networkRoutes } from "./network.ts"
import { Panel, panelRoutes } from "./panel.ts"
import { PoolStore } from "./pools.ts"
import { Power, powerRoutes } from "./power.ts"
import { Schedules, scheduleRoutes } from "./schedules.ts"
import type { Switchable } from "./seam.ts"
import type { MachineSeed } from "./seed.ts"
import { machineSeeds } from "./seeds.ts"
import { storageRoutes } from "./storage.ts"
import { wakeUp } from "./wake.ts"

/** Everything about a NAS that is not its files and accounts. */
export class Machine {
  readonly device: Device
  readonly pools: PoolStore
  readonly clock: Clock
  readonly panel: Panel
  readonly network: Network
  readonly log: Log
  readonly power: Power
  readonly schedules: Schedules
  private readonly discovery
  private readonly wakeUp

  constructor(
    private readonly nas: Nas,
    seed: MachineSeed = machineSeeds[nas.settings.id],
  ) {
    this.device = new Device(nas, seed)
    this.pools = new PoolStore(nas, seed)
    this.clock = new Clock(nas)
    this.panel = new Panel(nas)
    this.network = new Network(nas, seed)
    this.log = new Log(nas, seed)
    this.power = new Power(nas)
    // Takes the clock itself, so the clock has to be built before this line.
    this.schedules = new Schedules(nas, seed, this.clock)
    this.discovery = discovery(nas)
    this.wakeUp = wakeUp(nas)
  }

  /** The port of discovery, also when the settings leave it open. */
  get discoveryPort() {
    return this.discovery.port
  }

  /** Brings the NAS up, or leaves it off when its switch says so. */
  async open(server: Switchable) {
    try {
      await this.power.begin(server)
      await this.wakeUp.open(server.port)
      await this.discovery.open(this.nas.settings.discoveryPort)
    } catch (error) {
      // This may run before wake-up or discovery were opened, so their close() has to cope with
      // that. The first error is the one passed on, unless closing fails too.
      await this.close()
      throw error
    }
    this.schedules.run()
  }

  async close() {
    // The schedules are stopped before the rest begins to shut down; the other three then close
    // side by side.
    this.schedules.stop()
    await Promise.all([this.discovery.close(), this.wakeUp.close(), this.power.end()])
  }
}

export const machineRoutes: Routes = {
  ...deviceRoutes,
  ...storageRoutes,
  ...powerRoutes,
  ...scheduleRoutes,
  ...panelRoutes,
  ...clockRoutes,
  ...networkRoutes,
  ...logRoutes,
}
