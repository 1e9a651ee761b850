import { measure } from "../files/trees.ts"
import { setTimeout as pause } from "node:timers/promises"

const freshFor = 1000
/** Large pools are measured less often: it takes at most a twentieth of the time. */
const rest = 20
const patience = 300

interface Known {
  bytes: number
  until: number
  /** Ends with the measuring, or when it takes too long to wait for. */
  first?: Promise<unknown>
}

/** Knows how many bytes the files of each pool take. It measures on demand and never lets a reply wait for long. */
export class Usage {
  private readonly known = new Map<number, Known>()

  constructor(private readonly foldersOn: (pool: number) => string[]) {}

  async of(pool: number): Promise<number> {
    const known = this.known.get(pool) ?? { bytes: 0, until: 0 }
    this.known.set(pool, known)
    if (Date.now() > known.until) {
      known.until = Infinity
      known.first = Promise.race([this.measure(pool, known), pause(patience, undefined, { ref: false })])
    }
    await known.first
    return known.bytes
  }

  private async measure(pool: number, known: Known) {
    const start = Date.now()
    let bytes = 0
    for (const folder of this.foldersOn(pool)) bytes += (await measure(folder)).bytes
    const end = Date.now()
    Object.assign(known, { bytes, until: end + Math.max(freshFor, rest * (end - start)) })
  }
}
