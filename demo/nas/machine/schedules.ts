/*
 * Keeps the power schedules in a store, watches the clock of the NAS for those that fall due, and
 * serves the requests that list and change them. A timer looks four times a second at the span
 * since its last look, and `isDue` picks the schedules whose moment lies in it. These then start
 * the NAS or shut it down through `Power`. Local times are handled as if they were UTC, so that
 * date arithmetic does not depend on the zone of the host.
 */
import type { PowerSchedule } from "../../../app/nas/records.ts"
import { needAdmin, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { int, ints, text, wrong } from "../members.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import { asUtc, type Clock } from "./clock.ts"
import type { MachineSeed } from "./seed.ts"

interface Scheduled {
  record: PowerSchedule
  /** Months since year 0, from which `repeat_cycle` counts. */
  firstMonth: number
}

const plan = { daily: 0, weekly: 1, monthly: 2 } as const
/**
 * Months from one time to the next, by `repeat_cycle`: 1 means every 3 months.
 */
const cycles = [1, 3, 6, 12]
const second = 1000

/** Times at which the NAS switches itself on or off, by its own clock. */
export class Schedules {
  private readonly store: Store<{ nextId: number; schedules: Scheduled[] }>
  private timer?: NodeJS.Timeout

  constructor(
    private readonly nas: Nas,
    seed: MachineSeed,
    private readonly clock: Clock,
  ) {
    // Ids start at 1 and `nextId` only grows, so the id of a removed schedule is not given out
    // again.
    this.store = nas.store("schedules", () => ({
      nextId: seed.schedules.length + 1,
      schedules: seed.schedules.map((schedule, index) => this.counted({ ...schedule, task_id: index + 1 })),
    }))
  }

  list(): PowerSchedule[] {
    return this.store.value.schedules.map((schedule) => schedule.record)
  }

  add(schedule: Omit<PowerSchedule, "task_id">) {
    this.store.change((all) => all.schedules.push(this.counted({ ...schedule, task_id: all.nextId++ })))
  }

  replace(schedule: PowerSchedule) {
    // `find` comes first and refuses an unknown id before anything is changed. Assigning to the
    // found object keeps its place in the list, and the months count anew.
    this.store.change(() => Object.assign(this.find(schedule.task_id), this.counted(schedule)))
  }

  enable(id: number, status: number) {
    this.store.change(() => (this.find(id).record.status = status))
  }

  /**
   * Returns how many were really removed; unknown ids are passed over.
   */
  remove(ids: number[]) {
    const before = this.store.value.schedules.length
    this.store.change((all) => (all.schedules = all.schedules.filter((one) => !ids.includes(one.record.task_id))))
    return before - this.store.value.schedules.length
  }

  /** Watches the clock until `stop`. What fell due while it stood still or was set stays undone. */
  run() {
    let last = this.localNow()
    this.timer = setInterval(() => {
      const now = this.localNow()
      // A clock that was set back, or jumped by 10 seconds or more, makes nothing due: from
      // 23:10:00 to 23:19:59 are 599 seconds.
      const due = now - last > 0 && now - last < 10 * second ? this.store.value.schedules.filter(isDue(last, now)) : []
      // Moves on after a jump too, so that the spans adjoin and a skipped one is not looked at
      // again.
      last = now
      for (const { record } of due) this.carryOut(record)
    }, second / 4)
    // Keeps the timer from holding the process open.
    this.timer.unref()
  }

  stop() {
    clearInterval(this.timer)
  }

  /**
   * `Power` ignores a start unless it is off and a shutdown unless it is on.
   */
  private carryOut(schedule: PowerSchedule) {
    if (schedule.power_op) this.nas.machine.power.start()
    else this.nas.machine.power.shutDown()
  }

  private find(id: number) {
    const schedule = this.store.value.schedules.find((one) => one.record.task_id === id)
    if (!schedule) throw new Refusal(Code.noTask, "There is no such schedule.")
    return schedule
  }

  /** Counts the months from the first time it can fall due. */
  private counted(record: PowerSchedule): Scheduled {
    const [, day, time] = /(\d\d) (.*)$/.exec(this.clock.local())!
    // Both sides are zero-padded, so comparing text compares times. On the 16th, "16 …" is greater
    // than "15 07:05:00", and counting starts with the next month.
    const missed = `${day} ${time}` > `${String(record.specify_day).padStart(2, "0")} ${record.op_time}`
    return { record, firstMonth: monthOf(new Date(this.localNow())) + (missed ? 1 : 0) }
  }

  private localNow() {
    return asUtc(this.clock.local())
  }
}

/** Whether a schedule falls due after `last`, up to and at `now`; both local times as if they were UTC. */
export function isDue(last: number, now: number) {
  return ({ record, firstMonth }: Scheduled) => {
    const today = new Date(now)
    const moment = asUtc(`${today.toISOString().slice(0, 10)} ${record.op_time}`)
    // The span excludes `last` and includes `now`.
    if (!record.status || moment <= last || moment > now) return false
    if (record.plan_type === plan.weekly) return record.week_days.includes(today.getUTCDay())
    if (record.plan_type === plan.daily) return true
    const months = monthOf(today) - firstMonth
    // A month without the specified day, such as the 31st, is passed over.
    return today.getUTCDate() === record.specify_day && months % cycles[record.repeat_cycle]! === 0
  }
}

/**
 * Runs on over the new year: December 2024 is 24299, January 2025 is 24300.
 */
function monthOf(date: Date) {
  return date.getUTCFullYear() * 12 + date.getUTCMonth()
}

/** `task_type` of schedules. */
const powerTask = 4

/**
 * Requests that change something check for an administrator before they read the body. Members are
 * read before the store is touched, so a bad one leaves the schedules as they were.
 */
export const scheduleRoutes: Routes = {
  "GET /task/power/list": ({ nas }) => ({ task_list: nas.machine.schedules.list() }),

  "POST /task/power": (call) => {
    needAdmin(call)
    call.nas.machine.schedules.add({ ...readSchedule(call.body), status: 1 })
  },

  "PUT /task/power": (call) => {
    needAdmin(call)
    const { body } = call
    const task_id = int(body, "task_id")
    call.nas.machine.schedules.replace({ ...readSchedule(body), task_id, status: int(body, "status", 0, 1) })
  },

  "PUT /task/operation": (call) => {
    needAdmin(call)
    // Equal limits accept only this one value.
    int(call.body, "task_type", powerTask, powerTask)
    call.nas.machine.schedules.enable(int(call.body, "task_id"), int(call.body, "task_status", 0, 1))
  },

  "DELETE /task/batch": (call) => {
    needAdmin(call)
    int(call.body, "task_type", powerTask, powerTask)
    const ids = ints(call.body, "task_list")
    const succeed = call.nas.machine.schedules.remove(ids)
    return { succeed, failed: ids.length - succeed }
  },
}

/**
 * Turns the members of a request into those of a record, so `op_type` becomes `power_op`. The
 * limit on `repeat_cycle` keeps it a valid index into `cycles`.
 */
function readSchedule(body: Record<string, unknown>) {
  const time = text(body, "op_time")
  // Takes "07:05" but neither "24:00" nor a time with seconds, as ":00" is appended below.
  if (!/^([01]\d|2[0-3]):[0-5]\d$/.test(time)) throw wrong("op_time")
  return {
    power_op: int(body, "op_type", 0, 1),
    plan_type: int(body, "plan_type", plan.daily, plan.monthly),
    week_days: ints(body, "week_days", 0, 6),
    op_time: `${time}:00`,
    specify_day: int(body, "specify_day", 1, 31),
    repeat_cycle: int(body, "repeat_cycle", 0, cycles.length - 1),
  }
}
