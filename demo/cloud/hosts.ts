import type { DemoSettings } from "../settings.ts"
import type { Region } from "./requests.ts"

/** The hosts that the one server plays, told apart by the Host header. */
export class Hosts {
  constructor(private readonly settings: DemoSettings) {}

  /** Whether a request for one of `names` arrived at the right host. A host of another name stands for all of them. */
  is(header: string | undefined, ...names: HostName[]): boolean {
    const host = plain(header)
    return !hostNames.some((name) => this.settings[name] === host) || names.some((name) => this.settings[name] === host)
  }

  /** Whose accounts the host of a request serves; nothing when it serves all. */
  region(header: string | undefined): Region | undefined {
    const isMainland = this.is(header, "cloudHost")
    const isRegional = this.is(header, "regionalHost", "internationalHost")
    return isMainland === isRegional ? undefined : isMainland ? "mainland" : "regional"
  }
}

const hostNames = ["cloudHost", "regionalHost", "internationalHost", "webHost"] as const
export type HostName = (typeof hostNames)[number]

function plain(header = ""): string {
  return header.replace(/:\d+$/, "").toLowerCase()
}
