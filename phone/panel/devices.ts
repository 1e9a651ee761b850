import type { AllSwitches, NetworkMap } from "../../demo/contract.ts"
import { call } from "../page/link.ts"
import { checkbox, element } from "../page/widgets.ts"

type Name = keyof AllSwitches["nas"]

const slowReplies = 3000
const lookEvery = 3000

/** Switches of the demo's devices: what a hand at the real thing, or a bad day, would do. */
export async function showDevices() {
  const [guide, first] = await Promise.all([call("demoGuide"), call("demoSwitches")])
  if (!guide || !first) return
  showSignIn(guide.signIn)
  const devices = (Object.keys(guide.devices) as Name[]).map((id) => {
    const { name, address } = guide.devices[id]
    const change = (part: object) => call("changeDemo", { nas: { [id]: part } })
    const power = checkbox("Switched on", (isOn) => change({ power: isOn ? "on" : "off" }))
    const silent = checkbox("Answers nothing", (isOn) => change({ silent: isOn }))
    const slow = checkbox("Slow", (isOn) => change({ delay: isOn ? slowReplies : 0 }))
    const group = document.createElement("div")
    group.role = "group"
    group.ariaLabel = name
    group.append(element("h3", `${name} · ${address}`), power.row, silent.row, slow.row)
    document.querySelector("#device-controls")!.append(group)
    return ({ nas }: AllSwitches) => {
      power.show(nas[id].power === "on")
      silent.show(nas[id].silent)
      slow.show(nas[id].delay > 0)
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

/** What a new user types: at the address of a NAS, and with the cloud account. */
function showSignIn(signIn: NetworkMap["signIn"]) {
  const rows = {
    Address: `${signIn.address}, port ${signIn.port}`,
    User: signIn.user,
    Password: signIn.password,
    "Cloud phone": signIn.cloudPhone,
    "Cloud password": signIn.cloudPassword,
    "New NAS": signIn.registerCode,
  }
  const list = document.querySelector("#sign-in")!
  for (const [name, value] of Object.entries(rows)) list.append(element("dt", name), element("dd", value))
}
