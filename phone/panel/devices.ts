import type { AllSwitches } from "../../demo/contract.ts"
import { call } from "../page/link.ts"
import { checkbox, element } from "./widgets.ts"

type Name = keyof AllSwitches["nas"]
const names: Record<Name, string> = { nas1: "NAS 1", nas2: "NAS 2", nas3: "NAS 3" }

const slowReplies = 3000
const lookEvery = 3000

/** Switches of the demo's devices: what a hand at the real thing, or a bad day, would do. */
export async function showDevices() {
  const first = await call("demoSwitches")
  if (!first) return
  const devices = (Object.keys(names) as Name[]).map((name) => {
    const change = (part: object) => call("changeDemo", { nas: { [name]: part } })
    const power = checkbox("Switched on", (isOn) => change({ power: isOn ? "on" : "off" }))
    const silent = checkbox("Answers nothing", (isOn) => change({ silent: isOn }))
    const slow = checkbox("Slow", (isOn) => change({ delay: isOn ? slowReplies : 0 }))
    const group = document.createElement("div")
    group.role = "group"
    group.ariaLabel = names[name]
    group.append(element("h3", names[name]), power.row, silent.row, slow.row)
    document.querySelector("#device-controls")!.append(group)
    return ({ nas }: AllSwitches) => {
      power.show(nas[name].power === "on")
      silent.show(nas[name].silent)
      slow.show(nas[name].delay > 0)
    }
  })
  const show = (switches: AllSwitches) => devices.forEach((device) => device(switches))
  show(first)
  document.querySelector<HTMLElement>("#devices")!.hidden = false
  // The app can switch a NAS off and on as well.
  setInterval(async () => {
    const now = document.hidden ? null : await call("demoSwitches").catch(() => null)
    if (now) show(now)
  }, lookEvery)
}
