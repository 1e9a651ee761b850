/*
 * Tracks the folders directly below /share and prepares their directories on disk. The store holds
 * just one pool for all homes and one for all albums, while their names are worked out from the
 * accounts at each listing; team, private and shared folders are stored with their names. Lookups
 * by path or by owner search that computed list. Methods that open or add a folder make its
 * directory first, then grant rights where needed, and change the store last, so the store does
 * not name a folder whose directory could not be made.
 */
import { PoolStatus } from "../../../app/nas/records.ts"
import type { AppName } from "../accounts/accounts.ts"
import { Refusal } from "../call.ts"
import { Code } from "../codes.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import { nameOf, parentOf, topOf } from "./paths.ts"
import { mkdirSync } from "node:fs"
import { join } from "node:path"

/** A folder directly below /share. */
export interface Space {
  kind: "home" | "team" | "private" | "album" | "shared"
  name: string
  pool: number
  /** Of a home, private or album folder. */
  owner?: string
  /** Whether what is removed goes to a recycle bin. */
  recycle: boolean
  /** Listed, but cannot be opened. */
  locked: boolean
}

export interface PrivateFolder {
  name: string
  pool: number
  /** The password, as the cipher writes it. */
  key: string
  prompt: string
  lockMinutes: number
}

export interface SharedFolder {
  name: string
  pool: number
  recycle: boolean
  locked: boolean
}

interface State {
  /**
   * Undefined until homes are opened, and all() then lists none, whatever users there are. The
   * same goes for albumsPool.
   */
  homesPool?: number
  albumsPool?: number
  team?: { name: string; pool: number }
  shared: SharedFolder[]
  /** By user. */
  privateFolders: Record<string, PrivateFolder>
}

/**
 * Typed by kind, so a new kind of space does not compile until it has an app here.
 */
export const appOf: Record<Space["kind"], AppName> = {
  home: "PersonalSpace",
  team: "TeamSpace",
  private: "PrivateSpace",
  album: "AlbumSpace",
  shared: "FileManagement",
}

export const albumFolder = (user: string) => `${user}_album`

/** Which folders lie below /share, whose they are and on which pool. */
export class Spaces {
  readonly store: Store<State>

  constructor(private readonly nas: Nas) {
    this.store = nas.store<State>("spaces", () => ({ shared: [], privateFolders: {} }))
  }

  all(): Space[] {
    const { homesPool, albumsPool, team, shared, privateFolders } = this.store.value
    const plain = { recycle: false, locked: false }
    const spaces: Space[] = []
    for (const { name: owner } of this.nas.accounts.users(false)) {
      const home = { ...plain, name: owner, owner, recycle: true }
      if (homesPool !== undefined) spaces.push({ ...home, kind: "home", pool: homesPool })
      const albums = { ...plain, name: albumFolder(owner), owner }
      if (albumsPool !== undefined) spaces.push({ ...albums, kind: "album", pool: albumsPool })
    }
    if (team) spaces.push({ ...plain, ...team, kind: "team", recycle: true })
    // Takes just the name and pool, so the key and the prompt stay out of the listed space.
    for (const [owner, { name, pool }] of Object.entries(privateFolders))
      spaces.push({ ...plain, kind: "private", name, pool, owner })
    for (const folder of shared) spaces.push({ ...folder, kind: "shared" })
    return spaces
  }

  /** The space a path lies in. */
  of(path: string): Space | undefined {
    const name = topOf(path)
    return this.all().find((space) => space.name === name)
  }

  owned(kind: Space["kind"], owner: string): Space | undefined {
    return this.all().find((space) => space.kind === kind && space.owner === owner)
  }

  /** A name for a new folder below /share that no space has. */
  freeName(wish: string): string {
    const taken = new Set(this.all().map((space) => space.name))
    let name = wish
    // With Docs and Docs(1) taken, the wish Docs gives Docs(2); a free wish comes back unchanged.
    for (let number = 1; taken.has(name); number++) name = `${wish}(${number})`
    return name
  }

  diskOf(name: string) {
    return join(this.nas.shareRoot, name)
  }

  openHomes(pool: number) {
    this.makeOwned(pool, "homesPool", (user) => user)
  }

  openAlbums(pool: number) {
    this.makeOwned(pool, "albumsPool", albumFolder)
  }

  private makeOwned(pool: number, space: "homesPool" | "albumsPool", folder: (user: string) => string) {
    // With recursive, a folder that is already there is no error and keeps its content.
    for (const user of this.nas.accounts.users(false)) mkdirSync(this.diskOf(folder(user.name)), { recursive: true })
    this.store.change((state) => (state[space] = pool))
  }

  /** Makes an empty folder, also where a killed process has left another. */
  private make(name: string): Promise<void> {
    // The directory is made before this promise settles, so the name must be free as soon as clear
    // returns. Without recursive, mkdirSync throws if something still has the name.
    const cleared = this.nas.clear(name)
    mkdirSync(this.diskOf(name))
    return cleared
  }

  openTeam(name: string, pool: number) {
    const made = this.make(name)
    this.nas.rights.change(`/share/${name}`, (list) => {
      // Reaches the groups there are now; this call grants nothing to one added later.
      for (const group of this.nas.accounts.groups(false)) list.groups[group] = 3
    })
    this.store.change((state) => (state.team = { name, pool }))
    return made
  }

  addPrivate(user: string, folder: PrivateFolder) {
    const made = this.make(folder.name)
    this.store.change((state) => (state.privateFolders[user] = folder))
    return made
  }

  addShared(folder: SharedFolder, creator?: string) {
    const made = this.make(folder.name)
    this.nas.rights.change(`/share/${folder.name}`, (list) => {
      if (creator !== undefined) list.users[creator] = 3
    })
    this.store.change((state) => state.shared.push(folder))
    return made
  }

  renamed(from: string, to: string) {
    // Compares the last name alone, so a rename of /share/amy/Docs finds the shared folder Docs
    // too. The test of the parent keeps such an inner rename from changing the store.
    const folder = this.store.value.shared.find((one) => one.name === nameOf(from))
    if (folder && parentOf(from) === "/share") this.store.change(() => (folder.name = nameOf(to)))
  }

  /** The pool that a request names. */
  poolNamed(name: string): number {
    const pool = this.nas.machine.pools.poolNamed(name)
    if (!pool) throw new Refusal(Code.noPool, "There is no such storage pool.")
    if (pool.status === PoolStatus.damaged) throw new Refusal(Code.poolDamaged, "The storage pool is damaged.")
    return pool.id
  }

  /** Names of folders that exist or may come, like the albums of a user, are taken. */
  refuseTaken(name: string) {
    // Reserves both names of each user, such as amy and amy_album, even while homes or albums are
    // not open and all() leaves them out.
    const users = this.nas.accounts.users(false).flatMap((user) => [user.name, albumFolder(user.name)])
    if (users.includes(name) || this.all().some((space) => space.name === name))
      throw new Refusal(Code.shareExists, "This name is taken.")
  }
}
