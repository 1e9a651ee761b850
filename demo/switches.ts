/*
 * Builds the switches that steer the three machines and the cloud of the demo, and changes them
 * from untyped JSON. The text in the settings goes through readPart and then, like any later part,
 * through changeSwitches. There edits first checks the whole part against the present switches and
 * returns one function for each change; only when nothing has thrown are they run. The present
 * values serve as the schema, so every switch must start with a value of its right type.
 */
import type { AllSwitches, CloudSwitches, NasSwitches } from "./contract.ts"
import type { DemoSettings } from "./settings.ts"

type Given = Pick<DemoSettings, "firmware" | "appVersion"> & Partial<Pick<DemoSettings, "switches">>

/** The switches as each start of the demo finds them: at rest, but for those that are set. */
export function initialSwitches({ firmware, appVersion, switches: set = "{}" }: Given): AllSwitches {
  // A function, so that each NAS gets an object of its own; with a shared one, a change to nas1
  // would show on all three.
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
  const switches = { nas: { nas1: nas(), nas2: nas(), nas3: nas() }, cloud }
  changeSwitches(switches, readPart(set))
  return switches
}

/**
 * Turns down only text that is no JSON. Valid JSON of another kind, such as 3, gets through here
 * and fails in edits with a BadSwitch.
 */
function readPart(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    throw new Error("DEMO_SWITCHES must be a JSON object")
  }
}

/**
 * The Record types tie this to the switches: one without a meaning here does not compile.
 */
const meanings: { nas: Record<keyof NasSwitches, string>; cloud: Record<keyof CloudSwitches, string> } = {
  nas: {
    power: '"on" or "off", at once, as by its button',
    silent: "accepts connections but answers nothing",
    firmware: "release, such as 8.4: older ones can do less",
    refuseLogout: "nobody can sign out",
    fullPool: "no storage pool has any space left",
    taskSeconds: "copying, moving and removing take at least so many",
    failTasks: "copying, moving and removing fail half way",
    deviceStatus: "0 normal, 1 processor, 2 memory, 3 network port at fault",
    delay: "every reply waits so many milliseconds",
  },
  cloud: {
    refuseToken: "no sign-in holds any more",
    error500: "every request ends with HTTP status 500",
    silent: "accepts connections but answers nothing",
    appVersion: "the newest app on offer",
  },
}

export function switchesHelp(): string {
  const list = (one: Record<string, string>) =>
    Object.entries(one).map(([name, meaning]) => `  ${name.padEnd(14)} ${meaning}`)
  return ["of nas1, nas2 and nas3", ...list(meanings.nas), "of cloud", ...list(meanings.cloud)].join("\n")
}

export class BadSwitch extends Error {}

/**
 * Limits beyond the type, found by the bare name, whatever the path. A name without an entry has
 * no further limit. For a release "8.4" passes and "8" does not, as at least one dot is needed.
 */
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

/**
 * Walks down both objects together and only collects the changes. {"nas":{"nas1":{"power":"off"}}}
 * reaches power with the path "nas.nas1.power" and returns one function, which sets it to "off".
 */
function edits(target: object, part: unknown, path: string): (() => void)[] {
  if (typeof part !== "object" || part === null) throw new BadSwitch(`${path || "The body"} must be an object.`)
  return Object.entries(part).flatMap(([name, value]) => {
    const here = `${path}${name}`
    // Own properties only, so that inherited names such as "toString" count as unknown.
    if (!Object.hasOwn(target, name)) throw new BadSwitch(`There is no switch "${here}".`)
    const current = (target as Record<string, unknown>)[name]
    if (typeof current === "object" && current !== null) return edits(current, value, `${here}.`)
    // Where 0 stands now, 5 fits, but "5" and -1 do not.
    const fits = typeof value === typeof current && (typeof value !== "number" || value >= 0)
    if (!fits || allowed[name]?.(value) === false) throw new BadSwitch(`"${here}" cannot have this value.`)
    return () => Object.assign(target, { [name]: value })
  })
}
