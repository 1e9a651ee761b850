/*
 * Keeps the alarms in a store and serves them by level: counts, a page of the newest, and removal
 * by a range of ids. The list is stored oldest first and turned round on reading. Each route asks
 * for the VOLA app before it touches the log.
 */
import type { Alarm } from "../../../app/nas/records.ts"
import { needApp, type Routes } from "../call.ts"
import { int, queryInt, wrong } from "../members.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import type { MachineSeed } from "./seed.ts"

interface StoredAlarm {
  id: number
  level: number
  /** Milliseconds since 1970, by the NAS's clock. */
  at: number
  details: string
  parameters?: string
}

/**
 * These numbers are what the app sends and receives as a level; the lowest and highest also bound
 * the `level` query.
 */
const level = { information: 0, warning: 1, error: 2 } as const
const mostAtOnce = 100

/** The alarms, oldest first. */
export class Log {
  private readonly store: Store<StoredAlarm[]>

  constructor(
    private readonly nas: Nas,
    seed: MachineSeed,
  ) {
    // A seed gives an alarm's age in seconds, so `ago: 60` becomes a moment one minute before now.
    // Ids count from 1 in the seed's order.
    this.store = nas.store("alarms", () =>
      seed.alarms.map(({ ago, ...alarm }, index) => ({ ...alarm, id: index + 1, at: Date.now() - ago * 1000 })),
    )
  }

  count(wanted: number) {
    return this.store.value.filter((alarm) => alarm.level === wanted).length
  }

  newest(wanted: number, start: number, end: number): Alarm[] {
    // filter() makes a new array, so reverse() leaves the stored order alone. `end` is exclusive
    // and a page is capped: start 50 and end 400 give positions 50 to 149.
    return this.store.value
      .filter((alarm) => alarm.level === wanted)
      .reverse()
      .slice(start, Math.min(end, start + mostAtOnce))
      .map(({ id, at, details, parameters }) => ({
        message_level: wanted,
        message_id: id,
        message_time: this.nas.machine.clock.local(at),
        message_details: details,
        ...(parameters === undefined ? {} : { ext_param_info: parameters }),
      }))
  }

  remove(from: number, to: number) {
    // Both bounds are included: 3 to 5 removes 3, 4 and 5, whatever their level. Ids that no alarm
    // has are passed over.
    this.store.set(this.store.value.filter((alarm) => alarm.id < from || alarm.id > to))
  }
}

export const logRoutes: Routes = {
  "GET /maintain/log/msg/counts": (call) => {
    needApp(call, "VOLA")
    const { log } = call.nas.machine
    return {
      error_count: log.count(level.error),
      warn_count: log.count(level.warning),
      info_count: log.count(level.information),
    }
  },

  "GET /maintain/log/msg/list": (call) => {
    needApp(call, "VOLA")
    const wanted = queryInt(call.query, "level", level.information, level.error)
    const messages = call.nas.machine.log.newest(wanted, queryInt(call.query, "start"), queryInt(call.query, "end"))
    return { message_list: messages }
  },

  "PUT /maintain/log/msg/allclean": (call) => {
    needApp(call, "VOLA")
    const from = int(call.body, "msg_id_from")
    const to = int(call.body, "msg_id_to")
    if (from > to) throw wrong("msg_id_to")
    call.nas.machine.log.remove(from, to)
  },
}
