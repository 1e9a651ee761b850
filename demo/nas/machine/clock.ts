import { needAdmin, type Routes } from "../call.ts"
import { text, wrong } from "../members.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"

/** Zones that the app's list spells in a way of its own. They are kept as they come. */
const ownSpellings: Record<string, string> = { " Pacific/Fiji": "Etc/GMT-12", "Africa/Cairo1": "Etc/GMT-2" }

/** The NAS's clock: that of the host, moved by a stored offset, shown in a stored zone. */
export class Clock {
  private readonly store: Store<{ offset: number; zone: string; timeService: boolean }>

  constructor(nas: Nas) {
    this.store = nas.store("clock", () => ({ offset: 0, zone: "Asia/Shanghai", timeService: true }))
  }

  get zone() {
    return this.store.value.zone
  }

  now() {
    return Date.now() + this.store.value.offset
  }

  /** "2024-05-01 13:45:07", the local time at a moment, now by default. */
  local(at = this.now()) {
    return localTime(at, this.zone)
  }

  setZone(zone: string) {
    localTime(0, zone)
    this.store.change((clock) => (clock.zone = zone))
  }

  /** Takes a local time, given as if it were UTC. */
  set(local: number) {
    const zoneShift = (at: number) => asUtc(localTime(at, this.zone)) - Math.floor(at / 1000) * 1000
    // The shift at the wanted moment itself, which a change of summer time may set apart from that of the first guess.
    const guess = local - zoneShift(local)
    const moment = local - zoneShift(guess)
    this.store.change((clock) => (clock.offset = moment - Date.now()))
  }

  stopTimeService() {
    this.store.change((clock) => (clock.timeService = false))
  }
}

/** By zone. The schedules look at the clock all the time, and to make one takes long. */
const formats = new Map<string, Intl.DateTimeFormat>()

function localTime(at: number, zone: string) {
  let format = formats.get(zone)
  if (!format) {
    const timeZone = ownSpellings[zone] ?? zone
    format = new Intl.DateTimeFormat("sv-SE", { timeZone, dateStyle: "short", timeStyle: "medium" })
    formats.set(zone, format)
  }
  return format.format(at)
}

export function asUtc(local: string) {
  return Date.parse(`${local.replace(" ", "T")}Z`)
}

export const clockRoutes: Routes = {
  "GET /syscfg/time/info": ({ nas }) => ({ time_info: nas.machine.clock.local(), time_zone: nas.machine.clock.zone }),

  "POST /syscfg/time/info": (call) => {
    needAdmin(call)
    const { clock } = call.nas.machine
    const zone = text(call.body, "time_zone")
    const time = text(call.body, "time_info")
    const local = time ? readTime(time) : undefined
    if (zone) {
      try {
        clock.setZone(zone)
      } catch {
        throw wrong("time_zone")
      }
    }
    if (local !== undefined) clock.set(local)
  },

  "DELETE /syscfg/ntp/info": (call) => {
    needAdmin(call)
    call.nas.machine.clock.stopTimeService()
  },
}

function readTime(time: string) {
  const local = /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d(\.\d{1,6})?$/.test(time) ? asUtc(time) : Number.NaN
  // Rolled over: there is no such day.
  if (Number.isNaN(local) || !new Date(local).toISOString().startsWith(time.slice(0, 10))) throw wrong("time_info")
  return local
}
