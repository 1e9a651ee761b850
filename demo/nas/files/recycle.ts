import { Refusal } from "../call.ts"
import { Code } from "../codes.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import { followed, madeFolder, nameOf, parentOf, type Place, topOf } from "./paths.ts"
import type { RightsList } from "./rights.ts"
import type { Space } from "./spaces.ts"
import { inBatches, type Progress } from "./tasks.ts"
import { discard, isTaken, numbered, settle } from "./temporary.ts"
import { randomUUID } from "node:crypto"
import { existsSync, lstatSync, mkdirSync, renameSync } from "node:fs"
import { join } from "node:path"

const keptDays = 30
const day = 86_400

export interface Recycled {
  /** Its name in the bin's folder on disk. */
  id: string
  /** Unique in its bin. */
  name: string
  isFolder: boolean
  size: number
  /** Seconds since 1970. */
  deleted: number
  /** The old path. Its first folder says which bin. */
  origin: string
  /** The rights lists it had, with those of the folders in it: they come back with it. */
  rights?: Record<string, RightsList>
}

/** One bin for each home, the team folder and each shared folder, outside of /share. */
export class Recycle {
  private readonly store: Store<Recycled[]>

  constructor(private readonly nas: Nas) {
    this.store = nas.store<Recycled[]>("recycled", () => [])
  }

  /** At the start. A record is written before its entry moves, and dropped after it has left. */
  dropMissing() {
    this.drop(this.store.value.filter((entry) => !existsSync(this.diskOf(entry))))
  }

  folderOf(space: string) {
    return join(this.nas.settings.folder, "bins", space)
  }

  private diskOf({ id, origin }: Recycled) {
    return join(this.folderOf(topOf(origin)), id)
  }

  of(space: string) {
    return this.store.value.filter((entry) => topOf(entry.origin) === space)
  }

  /** What lies in a bin. Whatever is over its time goes. */
  async list(space: string) {
    const now = Date.now() / 1000
    const bin = this.of(space)
    const late = bin.filter((entry) => now - entry.deleted >= keptDays * day)
    if (late.length > 0) await this.delete(late)
    return bin
      .filter((entry) => !late.includes(entry))
      .map((entry) => ({ ...entry, daysLeft: Math.ceil(keptDays - (now - entry.deleted) / day) }))
  }

  put(space: Space, places: Place[], progress: Progress) {
    return inBatches(places, progress, (batch) => this.putBatch(space.name, batch, Date.now() / 1000))
  }

  putBatch(space: string, places: Place[], deleted: number) {
    mkdirSync(this.folderOf(space), { recursive: true })
    const names = new Set(this.of(space).map(({ name }) => name))
    const moves = places.flatMap((place) => {
      const stats = lstatSync(place.disk, { throwIfNoEntry: false })
      if (!stats) return []
      let name = nameOf(place.path)
      for (let number = 1; names.has(name); number++) name = numbered(nameOf(place.path), number)
      names.add(name)
      const isFolder = stats.isDirectory()
      const size = isFolder ? 0 : stats.size
      const rights = isFolder ? this.nas.rights.within(place.path) : undefined
      return { place, entry: { id: randomUUID(), name, isFolder, size, deleted, origin: place.path, rights } }
    })
    this.store.change((entries) => entries.push(...moves.map(({ entry }) => entry)))
    let moved = 0
    try {
      for (const { place, entry } of moves) {
        renameSync(place.disk, this.diskOf(entry))
        moved++
      }
    } finally {
      this.drop(moves.slice(moved).map(({ entry }) => entry))
      this.nas.rights.forget(moves.slice(0, moved).map(({ place }) => place.path))
    }
  }

  /** Finds entries by their name and old path. */
  find(wanted: { name: string; origin: string }[]): Recycled[] {
    const key = (name: string, origin: string) => `${origin}\0${name}`
    const known = new Map(this.store.value.map((entry) => [key(entry.name, entry.origin), entry]))
    return wanted.map(({ name, origin }) => {
      const entry = known.get(key(name, origin))
      if (!entry) throw new Refusal(Code.failed, "The recycle bin holds no such file.")
      return entry
    })
  }

  async restore(entries: Recycled[], progress: Progress) {
    const restored: Recycled[] = []
    let folder: Place | undefined
    try {
      for (const entry of entries) {
        await progress.to((restored.length + 1) / entries.length)
        const path = parentOf(entry.origin)
        if (folder?.path !== path || !isTaken(folder.disk)) folder = await madeFolder(this.nas, path)
        const place = settle(this.nas, this.diskOf(entry), folder, nameOf(entry.origin))
        this.nas.rights.giveBack(place.path, entry.rights ?? {})
        restored.push(entry)
      }
    } finally {
      this.drop(restored)
    }
  }

  delete(entries: Recycled[], progress?: Progress) {
    return inBatches(entries, progress, async (batch) => {
      await discard(this.nas, ...batch.map((entry) => this.diskOf(entry)))
      this.drop(batch)
    })
  }

  /** A shared folder has a new name: its bin goes with it. */
  renamed(from: string, to: string) {
    if (parentOf(from) !== "/share") return
    const bin = this.folderOf(nameOf(from))
    if (existsSync(bin)) renameSync(bin, this.folderOf(nameOf(to)))
    this.store.change((entries) => {
      for (const entry of entries) entry.origin = followed(entry.origin, from, to)
    })
  }

  spaceRemoved(folder: string) {
    this.drop(this.of(nameOf(folder)))
  }

  private drop(entries: Recycled[]) {
    if (entries.length === 0) return
    const gone = new Set(entries)
    this.store.set(this.store.value.filter((entry) => !gone.has(entry)))
  }
}
