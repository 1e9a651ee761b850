import { lstat, readdir } from "node:fs/promises"
import { join } from "node:path"
import { setTimeout as pause } from "node:timers/promises"

const freshFor = 1000
const patience = 300

/** Knows how many bytes the files of each pool take. It measures on demand and never lets a reply wait for long. */
export class Usage {
  private readonly known = new Map<number, { bytes: number; at: number; measuring?: Promise<void> }>()

  constructor(private readonly foldersOn: (pool: number) => string[]) {}

  async of(pool: number): Promise<number> {
    const entry = this.known.get(pool) ?? { bytes: 0, at: 0 }
    this.known.set(pool, entry)
    if (Date.now() - entry.at > freshFor) {
      entry.measuring ??= total(this.foldersOn(pool)).then((bytes) => {
        Object.assign(entry, { bytes, at: Date.now(), measuring: undefined })
      })
      await Promise.race([entry.measuring, pause(patience, undefined, { ref: false })])
    }
    return entry.bytes
  }
}

async function total(folders: string[]) {
  let bytes = 0
  const waiting = [...folders]
  for (let folder = waiting.pop(); folder !== undefined; folder = waiting.pop()) {
    const here = folder
    // A folder or file may go while it is measured.
    const entries = await readdir(here, { withFileTypes: true }).catch(() => [])
    const sizes = entries.map(async (entry) => {
      if (entry.isDirectory()) waiting.push(join(here, entry.name))
      else if (entry.isFile())
        return lstat(join(here, entry.name)).then(
          (file) => file.size,
          () => 0,
        )
      return 0
    })
    for (const size of await Promise.all(sizes)) bytes += size
  }
  return bytes
}
