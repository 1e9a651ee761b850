/*
 * Keeps the disks and the storage pools in one stored state and creates, expands, renames and
 * removes pools. A disk points to its pool by id and the pool does not list its disks, so both
 * sides are altered within one change of the store. Disks that a request names pass through idle()
 * before a size is computed from them. Used sizes are worked out on each read from a fixed amount
 * per pool and the real folders.
 */
import { PoolStatus, type Disk, type Pool } from "../../../app/nas/records.ts"
import { Refusal } from "../call.ts"
import { Code } from "../codes.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import { addedSize, usableSize } from "./raid.ts"
import type { PoolPlace, Pools } from "./seam.ts"
import type { DiskSeed, MachineSeed, PoolSeed } from "./seed.ts"
import { Usage } from "./usage.ts"
import { readdir } from "node:fs/promises"

interface State {
  /**
   * Only counts up, so the id of a removed pool is not given out again. It starts at 1 or higher,
   * which leaves 0 to mark free disks.
   */
  nextId: number
  pools: StoredPool[]
  disks: StoredDisk[]
}

interface StoredPool extends PoolPlace {
  level: number
  size: number
  /** Bytes in use besides the real files. */
  filled: number
  /**
   * A pool with this mark cannot be removed, even when it holds no files.
   */
  lun: boolean
}

interface StoredDisk {
  record: Disk
  temperature: number
  /** The id of its pool, 0 for a free disk. */
  pool: number
}

export interface DiskKey {
  deu_id: number
  slot_id: number
}

/**
 * Each refusal is made once and thrown again and again, so nothing about a single request may be
 * written onto it.
 */
const refusals = {
  badMember: new Refusal(Code.badInput, "There is no such disk, or it is named twice."),
  diskInUse: new Refusal(Code.diskInUse, "A disk is already in use."),
  disksDontFit: new Refusal(Code.disksDontFit, "The number of disks does not fit the storage mode."),
  nameTaken: new Refusal(Code.poolNameTaken, "There is a storage pool of this name already."),
  damaged: new Refusal(Code.poolDamaged, "The storage pool is damaged."),
  rebuilding: new Refusal(Code.poolRebuilding, "The storage pool is being rebuilt."),
  noPool: new Refusal(Code.noPool, "There is no such storage pool."),
  badDisk: new Refusal(Code.badDisk, "A disk is not in a normal state."),
  notEmpty: new Refusal(Code.poolNotEmpty, "The storage pool still holds folders or LUNs."),
}

const healthyDisk = 1

/** The disks and the pools built of them. */
export class PoolStore implements Pools {
  private readonly store: Store<State>
  private readonly usage: Usage

  constructor(
    private readonly nas: Nas,
    seed: MachineSeed,
  ) {
    this.store = nas.store("storage", () => firstState(seed))
    // Hands over a function, not a list, so the folders of a pool can be looked up anew when its
    // usage is asked for.
    this.usage = new Usage((pool) => nas.placed.foldersOn(pool).map((place) => place.folder))
  }

  pool(id: number) {
    return this.store.value.pools.find((pool) => pool.id === id)
  }

  poolNamed(name: string) {
    return this.store.value.pools.find((pool) => pool.name === name)
  }

  async free(id: number) {
    const pool = this.pool(id)
    // An unknown id gives 0 instead of a refusal, and a damaged pool offers no space. Below, the
    // result cannot drop under 0, since used() is capped at the size.
    if (!pool || pool.status === PoolStatus.damaged) return 0
    return pool.size - (await this.used(pool))
  }

  records(): Promise<Pool[]> {
    return Promise.all(
      this.store.value.pools.map(async (pool) => ({
        pool_name: pool.name,
        pool_id: pool.id,
        pool_status: pool.status,
        raid_level: pool.level,
        total_size: pool.size,
        used_size: await this.used(pool),
      })),
    )
  }

  /** The pool that a request names; its id must fit where it is given. */
  named(name: string, id?: number) {
    const pool = this.poolNamed(name)
    // An id that belongs to another pool is refused just like an unknown name; without an id the
    // name alone decides.
    if (!pool || (id !== undefined && pool.id !== id)) throw refusals.noPool
    return pool
  }

  /** Disks of a pool, or the free ones. */
  disks(pool = 0): Disk[] {
    return this.store.value.disks.filter((disk) => disk.pool === pool).map((disk) => disk.record)
  }

  disk(key: DiskKey) {
    const isIt = ({ record }: StoredDisk) => record.deu_id === key.deu_id && record.slot_id === key.slot_id
    const disk = this.store.value.disks.find(isIt)
    if (!disk) throw refusals.badMember
    // This is the stored object itself, not a copy: create() and expand() later set its `pool`,
    // and idle() finds repeats by identity.
    return disk
  }

  lunPools() {
    return this.store.value.pools.filter((pool) => pool.lun).map((pool) => pool.name)
  }

  async create(wanted: { name: string; level: number; groups: number; disks: DiskKey[] }) {
    if (this.poolNamed(wanted.name)) throw refusals.nameTaken
    const disks = this.idle(wanted.disks)
    const size = usableSize(wanted.level, records(disks), wanted.groups)
    if (size === undefined) throw refusals.disksDontFit
    // Has to be read before the push below, after which the list is never empty.
    const first = this.store.value.pools.length === 0
    const id = this.store.value.nextId
    this.store.change((state) => {
      state.nextId++
      const { name, level } = wanted
      state.pools.push({ id, name, level, size, status: PoolStatus.normal, filled: 0, lun: false })
      for (const disk of disks) disk.pool = id
    })
    // Runs after the change, when the pool can be found by its id. Once the last pool is removed,
    // the next one counts as first again and brings the homes back.
    if (first) await this.nas.placed.createHomes(id)
  }

  expand(pool: StoredPool, keys: DiskKey[]) {
    if (pool.status === PoolStatus.damaged) throw refusals.damaged
    if (pool.status === PoolStatus.rebuilding) throw refusals.rebuilding
    const disks = this.idle(keys)
    // Only the new disks count here; the result is added to the size that the pool already has.
    const added = addedSize(pool.level, records(disks))
    if (added === undefined) throw refusals.disksDontFit
    // The callback alters objects that were found earlier, so it relies on the store handing out
    // its live state.
    this.store.change(() => {
      pool.size += added
      for (const disk of disks) disk.pool = pool.id
    })
  }

  rename(pool: StoredPool, name: string) {
    // The pool's own present name counts as taken too.
    if (this.poolNamed(name)) throw refusals.nameTaken
    this.store.change(() => (pool.name = name))
  }

  async remove(pool: StoredPool) {
    if (pool.lun || (await this.holdsFiles(pool.id))) throw refusals.notEmpty
    // The folders are dropped while the pool is still in the state; only then does it go and its
    // disks become free.
    await this.nas.placed.dropPool(pool.id)
    this.store.change((state) => {
      // Compares by identity, so `pool` must come from this store, as named() returns it.
      state.pools = state.pools.filter((one) => one !== pool)
      for (const disk of state.disks) if (disk.pool === pool.id) disk.pool = 0
    })
  }

  private async used(pool: StoredPool) {
    if (this.nas.switches.fullPool) return pool.size
    // A pool of 16e12 with 15e12 filled and 2e12 in real files shows 16e12, not 17e12.
    return Math.min(pool.size, pool.filled + (await this.usage.of(pool.id)))
  }

  private async holdsFiles(id: number) {
    const folders = this.nas.placed.foldersOn(id)
    // A shared folder keeps the pool in use even when empty; the others count only when something
    // is in them. One that cannot be read counts as empty.
    if (folders.some((place) => place.shared)) return true
    const contents = await Promise.all(folders.map((place) => readdir(place.folder).catch(() => [])))
    return contents.some((names) => names.length > 0)
  }

  /** The disks that a new array asks for, each one there, free and healthy. */
  private idle(keys: DiskKey[]) {
    const disks = keys.map((key) => this.disk(key))
    // Equal keys find the same object, so a disk named twice makes the Set smaller than the list:
    // three keys with one repeat give 2 against 3.
    if (new Set(disks).size < disks.length) throw refusals.badMember
    if (disks.some((disk) => disk.pool !== 0)) throw refusals.diskInUse
    if (disks.some((disk) => disk.record.disk_stat !== healthyDisk)) throw refusals.badDisk
    return disks
  }
}

const records = (disks: StoredDisk[]) => disks.map((disk) => disk.record)

function firstState(seed: MachineSeed): State {
  // Turns a pool's name into the id it gets below, its position plus 1. A name that no pool has
  // gives -1 + 1, so that disk starts out free.
  const disks = seed.disks.map(({ pool, temperature, ...record }) => ({
    record,
    temperature,
    pool: pool ? seed.pools.findIndex((one) => one.name === pool) + 1 : 0,
  }))
  const pools = seed.pools.map((pool, index) => firstPool(pool, index + 1, seed.disks))
  return { nextId: pools.length + 1, pools, disks }
}

function firstPool({ name, level, groups, status, filled, lun }: PoolSeed, id: number, disks: DiskSeed[]): StoredPool {
  const own = disks.filter((disk) => disk.pool === name)
  const size = usableSize(level, own, groups ?? 1)
  // A plain Error rather than a Refusal, as the mistake lies in the seed and not in a request.
  if (size === undefined) throw new Error(`The disks of ${name} don't fit its level.`)
  return { id, name, level, size, status, filled, lun: lun ?? false }
}
