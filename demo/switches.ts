import type { AllSwitches, CloudSwitches, NasSwitches } from "./contract.ts"
import type { DemoSettings } from "./settings.ts"

/** All switches at rest, as each start of the demo finds them. */
export function initialSwitches({ firmware, appVersion }: Pick<DemoSettings, "firmware" | "appVersion">): AllSwitches {
  const nas = (): NasSwitches => ({
    power: "on",
    silent: false,
    firmware,
    refuseLogout: false,
    fullPool: false,
    taskSeconds: 0,
    failTasks: false,
    deviceStatus: 0,
    delay: 0,
  })
  const cloud: CloudSwitches = { refuseToken: false, error500: false, silent: false, appVersion }
  return { nas: { nas1: nas(), nas2: nas(), nas3: nas() }, cloud }
}

export class BadSwitch extends Error {}

const allowed: Record<string, (value: unknown) => boolean> = {
  power: (value) => value === "on" || value === "off",
  deviceStatus: (value) => [0, 1, 2, 3].includes(value as number),
  firmware: (value) => /^\d+(\.\d+)+$/.test(String(value)),
  appVersion: (value) => /^\d+(\.\d+)+$/.test(String(value)),
}

/** Changes just the switches that `part` names; nothing at all when one of them is unknown or of a wrong kind. */
export function changeSwitches(switches: AllSwitches, part: unknown) {
  for (const apply of edits(switches, part, "")) apply()
}

function edits(target: object, part: unknown, path: string): (() => void)[] {
  if (typeof part !== "object" || part === null) throw new BadSwitch(`${path || "The body"} must be an object.`)
  return Object.entries(part).flatMap(([name, value]) => {
    const here = `${path}${name}`
    if (!Object.hasOwn(target, name)) throw new BadSwitch(`There is no switch "${here}".`)
    const current = (target as Record<string, unknown>)[name]
    if (typeof current === "object" && current !== null) return edits(current, value, `${here}.`)
    const fits = typeof value === typeof current && (typeof value !== "number" || value >= 0)
    if (!fits || allowed[name]?.(value) === false) throw new BadSwitch(`"${here}" cannot have this value.`)
    return () => Object.assign(target, { [name]: value })
  })
}
