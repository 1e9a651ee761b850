import type { NasSwitches } from "../contract.ts"
import { Store } from "../store.ts"
import { join } from "node:path"

export interface NasSettings {
  id: "nas1" | "nas2" | "nas3"
  model: "QV858" | "QV854"
  name: string
  serial: string
  registerCode: string
  /** The address the phone sees; the phone layer leads it here. */
  seenAs: string
  /** Ports on 127.0.0.1: HTTP (and wake-up packets, over UDP), discovery. 0 takes a free one. */
  port: number
  discoveryPort: number
  /** Everything this NAS keeps: `state/*.json` and `share/…`, its real files. */
  folder: string
  cipherKey: string
  cipherVector: string
  /** Waits are divided by this. */
  timeScale: number
}

/** One demo NAS: its settings, switches and stored state. The areas of the interface hang on it. */
export class Nas {
  /** Where "/share" lies on disk. */
  readonly shareRoot: string

  constructor(
    readonly settings: NasSettings,
    readonly switches: NasSwitches,
  ) {
    this.shareRoot = join(settings.folder, "share")
  }

  store<Value>(name: string, initial: () => Value): Store<Value> {
    return new Store(join(this.settings.folder, "state", `${name}.json`), initial)
  }
}
