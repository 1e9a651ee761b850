/*
 * Stores the fan mode and the value of the indicator light, with routes to read and to set them. A
 * new value is checked against a fixed list before it is stored, and fan and light are refused
 * with different codes.
 */
import { needAdmin, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"

const fanModes = [0, 1, 2]
const lightValues = [0, 3]

/** Fan and indicator light. */
export class Panel {
  readonly store: Store<{ fan: number; light: number }>

  constructor(nas: Nas) {
    this.store = nas.store("panel", () => ({ fan: 1, light: 3 }))
  }
}

export const panelRoutes: Routes = {
  "GET /syscfg/powersupply/fan/status": ({ nas }) => ({ mode: nas.machine.panel.store.value.fan }),

  "POST /syscfg/powersupply/fan": (call) => {
    needAdmin(call)
    // The cast checks nothing at run time; includes() does. It compares strictly, so a missing
    // member or the string "1" is refused.
    const mode = call.body.mode as number
    if (!fanModes.includes(mode)) throw new Refusal(Code.fanFailed, "The fan mode could not be set.")
    call.nas.machine.panel.store.change((panel) => (panel.fan = mode))
  },

  "GET /syscfg/powersupply/led/status": ({ nas }) => ({ ledsize: nas.machine.panel.store.value.light }),

  "POST /syscfg/powersupply/led/set": (call) => {
    needAdmin(call)
    const mode = call.body.mode as number
    if (!lightValues.includes(mode)) throw new Refusal(Code.lightFailed, "The indicator light could not be set.")
    call.nas.machine.panel.store.change((panel) => (panel.light = mode))
  },
}
