import { needAdmin, type Routes } from "../call.ts"
import { int } from "../members.ts"
import type { Nas } from "../nas.ts"
import type { Switchable } from "./seam.ts"

export type PowerState = "on" | "going down" | "off" | "starting"

const goingDownMs = 1000
const startingMs = 20_000
/** The reply to the shutdown request must get out, whatever the time scale. */
const leastMs = 100

/** Switches the NAS on and off. Changes of the server run one after the other. */
export class Power {
  state: PowerState = "off"
  private server!: Switchable
  private timer?: NodeJS.Timeout
  private work: Promise<void> = Promise.resolve()
  private readonly listeners: ((state: PowerState) => void)[] = []

  constructor(private readonly nas: Nas) {}

  /** Calls `listener` after each change. */
  onChange(listener: (state: PowerState) => void) {
    this.listeners.push(listener)
  }

  /** Opens the server. It closes again when the NAS is switched off: its port has to be ours, and known. */
  async begin(server: Switchable) {
    this.server = server
    await server.open()
    if (this.nas.switches.power === "on") this.become("on")
    else await server.close()
  }

  /** Goes off for good and leaves the switch as it is. */
  end(): Promise<void> {
    const { power } = this.nas.switches
    return this.set("off").then(() => void (this.nas.switches.power = power))
  }

  /** Acts when the switch was changed by hand. */
  async followSwitch() {
    if (this.nas.switches.power !== switchAt(this.state)) await this.set(this.nas.switches.power)
  }

  /** At once, without going down or starting. */
  set(power: "on" | "off"): Promise<void> {
    return this.inTurn(async () => {
      clearTimeout(this.timer)
      if (power === "on" && this.state !== "on") {
        await this.server.open()
        this.become("on")
      } else if (power === "off" && this.state !== "off") {
        this.become("off")
        await this.server.close()
      }
    })
  }

  /** As a user does it: the reply goes out first, then the NAS goes down, and after a restart comes back. */
  shutDown(restart = false) {
    if (this.state !== "on") return
    this.become("going down")
    this.later(goingDownMs, async () => {
      await this.server.close()
      this.become("off")
      if (restart) this.start()
    })
  }

  /** By a wake-up packet or a schedule. */
  start() {
    if (this.state !== "off") return
    this.become("starting")
    this.later(startingMs, async () => {
      await this.server.open()
      this.become("on")
    })
  }

  private later(ms: number, job: () => Promise<void>) {
    const expected = this.state
    const step = () =>
      this.inTurn(async () => {
        if (this.state === expected) await job()
      }).catch((error: unknown) => {
        console.error(`${this.nas.settings.name} could not change its power state:`, error)
        this.become("off")
      })
    this.timer = setTimeout(step, Math.max(leastMs, ms / this.nas.settings.timeScale))
  }

  private inTurn(job: () => Promise<void>) {
    const turn = this.work.then(job)
    this.work = turn.catch(() => {})
    return turn
  }

  private become(state: PowerState) {
    this.state = state
    this.nas.switches.power = switchAt(state)
    for (const listener of this.listeners) listener(state)
  }
}

function switchAt(state: PowerState) {
  return state === "on" || state === "starting" ? "on" : "off"
}

export const powerRoutes: Routes = {
  "POST /syscfg/dev/operation": (call) => {
    needAdmin(call)
    const restart = int(call.body, "operation", 0, 1) === 1
    call.nas.machine.power.shutDown(restart)
  },
}
