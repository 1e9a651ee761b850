/*
 * Keeps the NAS's id, name and host name in a store and builds the descriptions that the routes
 * return. The model comes from the settings, the firmware from a switch, and processors, memory
 * and link rates from the seed, all read at each call. The dashboard's loads are computed from the
 * current time, so nothing is measured. Only the renaming route needs an administrator.
 */
import type { Dashboard, DeviceDescription } from "../../../app/nas/records.ts"
import { needAdmin, type Routes } from "../call.ts"
import { text, wrong } from "../members.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import type { MachineSeed } from "./seed.ts"
import { randomUUID } from "node:crypto"

/** What the NAS says about itself. */
export class Device {
  private readonly store: Store<{ id: string; name: string; host: string }>

  constructor(
    private readonly nas: Nas,
    private readonly seed: MachineSeed,
  ) {
    this.store = nas.store("device", () => ({ id: randomUUID(), name: nas.settings.name, host: seed.hostName }))
  }

  /** Made at the first start, for discovery. */
  get id() {
    return this.store.value.id
  }

  get name() {
    return this.store.value.name
  }

  /** The full firmware name, of which the switch holds the release: "QV-M3701.10.15.3". */
  get firmware() {
    return `QV-M3701.${this.nas.switches.firmware}.3`
  }

  describe(): DeviceDescription {
    const { name, host } = this.store.value
    return { dev_name: name, host_name: host, dev_type: this.nas.settings.model, soft_version: this.firmware }
  }

  /**
   * An explicit undefined also brings in the default, so the route can pass it for a body without
   * `host_name` and the stored one stays.
   */
  rename(name: string, host = this.store.value.host) {
    this.store.change((names) => Object.assign(names, { name, host }))
  }

  dashboard(): Dashboard {
    // The seed's interfaces and the stored ones are matched by index below, so both must keep the
    // same order and length.
    const { processors, memory, interfaces } = this.seed
    // Loads count in ten-thousandths: a memory of 8000 shows between 3240 and 3480 used. Each
    // processor has its own period, 40, 47, 54 seconds and so on, so that they drift apart.
    return {
      cpu_info: Array.from({ length: processors }, (_, thread) => ({ used_rate: swaying(1800, 900, 40 + 7 * thread) })),
      memory_info: [{ used_cap: Math.round((memory * swaying(4200, 150, 90)) / 10_000), total_cap: memory }],
      dev_status: this.nas.switches.deviceStatus,
      host_name: this.store.value.host,
      network_card_list: this.nas.machine.network.interfaces().map((card, index) => ({
        name: card.netinterface_name,
        status: card.isconnection,
        rate: interfaces[index]!.rate,
        work_mode: interfaces[index]!.mode,
        MTU: Number(card.mtu),
      })),
    }
  }
}

/** A load that moves a little around its middle, once round in so many seconds. */
function swaying(middle: number, reach: number, seconds: number) {
  // With middle 1800, reach 900 and a round of 40 seconds, second 10 gives 2700 and second 30
  // gives 900.
  return Math.round(middle + reach * Math.sin((Date.now() / 1000 / seconds) * 2 * Math.PI))
}

export const deviceRoutes: Routes = {
  /** Open without a session. */
  "GET /maintain/sysupdate/dev/info/nologin": ({ nas }) => ({ dev_name: nas.machine.device.name, connect_status: 0 }),

  "GET /maintain/sysupdate/dev/info": ({ nas }) => nas.machine.device.describe(),

  "PUT /maintain/sysupdate/dev/info": (call) => {
    needAdmin(call)
    const { nas, body } = call
    nas.machine.device.rename(
      readName(body, "dev_name"),
      body.host_name === undefined ? undefined : readName(body, "host_name"),
    )
  },

  "GET /maintain/dashboard/info": ({ nas }) => nas.machine.device.dashboard(),

  "GET /cloud/info": ({ nas }) => ({ serial_no: nas.settings.serial }),
}

/** One line, since the discovery reply holds it as it is. */
function readName(body: Record<string, unknown>, member: string) {
  const name = text(body, member)
  // The limit counts UTF-8 bytes, not characters: 85 characters of three bytes just fit. Blanks
  // around a name are kept.
  if (!name.trim() || /\p{Cc}/u.test(name) || Buffer.byteLength(name) > 255) throw wrong(member)
  return name
}
