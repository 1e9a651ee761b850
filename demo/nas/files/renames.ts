import { Refusal } from "../call.ts"
import { Code } from "../codes.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import { type Place, placeAt } from "./paths.ts"
import { isTaken } from "./temporary.ts"
import { renameSync } from "node:fs"

/** Renames entries on disk and in all that names them, as one step also for a process that is killed meanwhile. */
export class Renames {
  /** Paths of the one under way. */
  private readonly store: Store<{ from: string; to: string } | null>

  constructor(private readonly nas: Nas) {
    this.store = nas.store<{ from: string; to: string } | null>("renaming", () => null)
  }

  rename(from: Place, to: Place) {
    if (isTaken(to.disk)) throw new Refusal(Code.exists, "This name is taken.")
    this.store.set({ from: from.path, to: to.path })
    try {
      renameSync(from.disk, to.disk)
      this.follow(from.path, to.path)
    } finally {
      this.store.set(null)
    }
  }

  /** At the start: does the rest of what was under way. */
  finish() {
    if (!this.store.value) return
    const { from, to } = this.store.value
    if (!isTaken(placeAt(this.nas, from).disk) && isTaken(placeAt(this.nas, to).disk)) this.follow(from, to)
    this.store.set(null)
  }

  private follow(from: string, to: string) {
    const { spaces, rights, favourites, links, albums, recycle } = this.nas
    for (const area of [spaces, rights, favourites, links, albums, recycle]) area.renamed(from, to)
  }
}
