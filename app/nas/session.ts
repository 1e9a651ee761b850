import { action, computed, makeObservable, observable, observableRef, runInAction } from "mobx"
import { nasBase, tunnelEnd, type NasAddress } from "./address.ts"
import { NasClient } from "./client.ts"
import type { DeviceInfo } from "./DeviceInfo.ts"
import type { AppPermission, Pool } from "./records.ts"

/** The apps of a NAS that an administrator grants or denies to a user. */
export type AppName =
  | "PersonalSpace"
  | "TeamSpace"
  | "PrivateSpace"
  | "AlbumSpace"
  | "FileManagement"
  | "ShareManagement"
  | "StorageManagement"
  | "VOLA"

export interface SessionStart {
  device: DeviceInfo
  address: NasAddress
  client: NasClient
  password: string
  /** The relay's client that carries the session, for a device reached through the cloud. */
  tunnel?: { streamHandle: number; port: number }
}

/**
 * One signed-in NAS: device, address, key, user and password belong together and are replaced together.
 * What lives only as long as a session hangs on it, through `perSession` or the `ended` signal.
 */
export class NasSession {
  readonly device: DeviceInfo
  readonly client: NasClient
  readonly password: string
  tunnel: SessionStart["tunnel"]
  address: NasAddress
  /** The NAS accepted the key. False while a device that was off at the start has not come back. */
  isConnectSus = true
  /** The keep-alive rests: whoever set this sees itself what becomes of the device. */
  isUnwatched = false
  pools: Pool[] = []
  /** The NAS said so; false also while it has not told its pools. */
  hasNoPool = false
  appPermission: AppPermission[] = []
  isAdministrator = false
  /** Names the files of the histories: they belong to a user on a device. */
  readonly historyOwner: { user: string; device: string }

  private readonly life = new AbortController()
  readonly ended = this.life.signal

  constructor(start: SessionStart, historyDevice = start.address.host) {
    this.device = start.device
    this.client = start.client
    this.password = start.password
    this.tunnel = start.tunnel
    this.address = start.address
    this.historyOwner = { user: start.client.user, device: historyDevice }
    makeObservable(this, {
      address: observableRef,
      isConnectSus: observable,
      pools: observableRef,
      appPermission: observableRef,
      isAdministrator: observable,
      isOnline: computed,
      setPools: action,
    })
  }

  get user() {
    return this.client.user
  }

  get isDomain() {
    return this.address.domainName !== ""
  }

  /** Through the cloud's relay: the NAS is then at an address of this phone that means nothing to others. */
  get isTunnelled() {
    return this.tunnel !== undefined
  }

  get isOnline() {
    return this.isConnectSus && this.device.isOpen
  }

  /** Whether the user may use an app. An app that the NAS does not list is denied. */
  isGranted(app: AppName) {
    const entry = this.appPermission.find((one) => one.app === app)
    return entry !== undefined && hasAccess(entry.group_permissions, entry.permissions)
  }

  setPools(pools: Pool[]) {
    this.pools = pools
    this.hasNoPool = !pools.length
    this.device.setPools(pools)
  }

  /** The NAS has another address now, as happens behind a domain name. */
  moveTo(address: NasAddress) {
    runInAction(() => (this.address = address))
    this.client.moveTo(nasBase(address))
  }

  /** Goes on over a new tunnel, with the key that the NAS gave for it. */
  moveThrough(tunnel: NonNullable<SessionStart["tunnel"]>, key: string) {
    runInAction(() => {
      this.tunnel = tunnel
      this.moveTo(tunnelEnd(tunnel))
      this.client.setCookie(key, this.client.user)
    })
  }

  end() {
    this.life.abort(new DOMException("The session has ended.", "AbortError"))
  }
}

/** The one access rule of a NAS, for apps, folder members and albums: what the groups say, then the own value. */
export function hasAccess(group: number, own: number) {
  if (group === 1) return false
  return group === 0 ? own !== 0 && own !== 1 : own !== 1
}
