import type { NasSwitches } from "../contract.ts"
import { Store } from "../store.ts"
import type { Machine } from "./machine/index.ts"
import type { PlacedFiles } from "./machine/seam.ts"
import { Accounts } from "./accounts/accounts.ts"
import { Cipher } from "./accounts/cipher.ts"
import { Sessions } from "./accounts/sessions.ts"
import { Albums } from "./files/albums.ts"
import { Favourites } from "./files/favourites.ts"
import { Links } from "./files/links.ts"
import { placeAt } from "./files/paths.ts"
import { Placed } from "./files/placed.ts"
import { PrivateFolders } from "./files/privateFolders.ts"
import { Recycle } from "./files/recycle.ts"
import { Renames } from "./files/renames.ts"
import { Rights } from "./files/rights.ts"
import { Spaces } from "./files/spaces.ts"
import { Tasks } from "./files/tasks.ts"
import { discard, emptyTemporary } from "./files/temporary.ts"
import { mkdirSync, realpathSync } from "node:fs"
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
  readonly cipher: Cipher
  readonly accounts: Accounts
  readonly sessions = new Sessions()
  readonly spaces: Spaces
  readonly rights: Rights
  readonly tasks: Tasks
  readonly privateFolders: PrivateFolders
  readonly recycle: Recycle
  readonly renames: Renames
  readonly favourites: Favourites
  readonly links: Links
  readonly albums: Albums
  /** Pools, power, network, logs. `startNas` sets it. */
  machine!: Machine
  /** Which folders lie on which pool. */
  readonly placed: PlacedFiles

  constructor(
    readonly settings: NasSettings,
    readonly switches: NasSwitches,
  ) {
    mkdirSync(join(settings.folder, "share"), { recursive: true })
    this.shareRoot = realpathSync(join(settings.folder, "share"))
    emptyTemporary(this)
    this.cipher = new Cipher(settings.cipherKey, settings.cipherVector)
    this.accounts = new Accounts(this)
    this.spaces = new Spaces(this)
    this.rights = new Rights(this)
    this.tasks = new Tasks(this)
    this.privateFolders = new PrivateFolders(this)
    this.recycle = new Recycle(this)
    this.favourites = new Favourites(this)
    this.links = new Links(this)
    this.albums = new Albums(this)
    this.placed = new Placed(this)
    this.renames = new Renames(this)
    this.renames.finish()
    this.recycle.dropMissing()
  }

  store<Value>(name: string, initial: () => Value): Store<Value> {
    return new Store(join(this.settings.folder, "state", `${name}.json`), initial)
  }

  /**
   * Removes what is left of a folder directly below /share that belongs to no space any more.
   * Its name is free at once; the promise waits for the files.
   */
  clear(name: string): Promise<void> {
    const { path, disk } = placeAt(this, `/share/${name}`)
    this.rights.forget([path])
    for (const area of [this.favourites, this.links, this.recycle]) area.spaceRemoved(path)
    return discard(this, disk, this.recycle.folderOf(name))
  }
}
