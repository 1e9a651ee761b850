/*
 * Keeps the accounts, tokens, devices and shares of the demo cloud and decides who may do what
 * with them. The state lies in a `Store` on disk and is edited through `change`, which also tells
 * `onChange`; passwords and tokens are kept only sealed or hashed. Requests turn a token into an
 * account with `accountOf` and then ask `owned` or `mayOpen` about a device. What a running NAS
 * reports about itself goes before what is stored.
 */
import { join } from "node:path"
import type { ConnectionData } from "../../app/cloud/records.ts"
import type { CloudSwitches, Sms } from "../contract.ts"
import type { DemoSettings } from "../settings.ts"
import { Store } from "../store.ts"
import { Refused } from "./refused.ts"
import { sharedAs, type Account, type CloudState, type Device, type Share } from "./state.ts"
import { hash, randomText, Vault } from "./vault.ts"

/** What the cloud sees of a running NAS. */
export interface LiveNas {
  online(): boolean
  /** `soft_version`. */
  version(): string
  connectMode: number
}

export interface CloudParts {
  settings: DemoSettings
  switches: CloudSwitches
  /** By serial. */
  live: Record<string, LiveNas>
  /**
   * Gets the vault because the first accounts need sealed passwords.
   */
  firstState: (settings: DemoSettings, vault: Vault) => CloudState
  sendSms: (sms: Sms) => void
  /**
   * Milliseconds, like `Date.now`, which stands in when it is left out; tests can pass a clock
   * that runs ahead.
   */
  now?: () => number
}

/** The account service: who is who, who owns what, who may open what. Requests stand in files of their own. */
export class Cloud {
  readonly settings: DemoSettings
  readonly switches: CloudSwitches
  readonly vault: Vault
  readonly sendSms: (sms: Sms) => void
  readonly now: () => number
  private readonly store: Store<CloudState>
  private readonly live: Record<string, LiveNas>
  /** Called after each change of what the cloud keeps. */
  onChange = () => {}

  constructor({ settings, switches, live, firstState, sendSms, now = Date.now }: CloudParts) {
    this.settings = settings
    this.switches = switches
    this.live = live
    this.sendSms = sendSms
    this.now = now
    const folder = join(settings.folder, "cloud")
    // The vault must exist before the store, whose first state is sealed with it.
    this.vault = new Vault(join(folder, "key"))
    this.store = new Store(join(folder, "state.json"), () => firstState(settings, this.vault))
  }

  get state(): CloudState {
    return this.store.value
  }

  change(edit: (state: CloudState) => void) {
    this.store.change(edit)
    this.onChange()
  }

  /* ---------- accounts ---------- */

  signIn(account: Account): string {
    // The plain token goes to the caller only; the state keeps its hash, so it cannot be shown
    // again later.
    const token = randomText()
    const ends = this.now() + this.settings.tokenHours * 3_600_000
    this.change((state) => {
      // Tokens past their end are cleared out here, at the next sign-in of anyone.
      state.tokens = state.tokens.filter((one) => one.ends > this.now())
      state.tokens.push({ hash: hash(token), account: account.id, ends })
    })
    return token
  }

  signOut(account: Account) {
    // Edits the state without a `change` of its own, so callers run it inside theirs, together
    // with the edit that makes it necessary.
    this.state.tokens = this.state.tokens.filter((token) => token.account !== account.id)
  }

  accountOf(token: string): Account {
    // The end is tested again because a finished token stays in the list until the next sign-in.
    // An unknown token leaves `known` undefined, which fits no account and ends in the same
    // refusal.
    const known = this.state.tokens.find((one) => one.hash === hash(token) && one.ends > this.now())
    const account = this.state.accounts.find((one) => one.id === known?.account)
    if (!account || this.switches.refuseToken) throw new Refused("tokenRefused")
    return account
  }

  /** By the number with or without its calling code. */
  accountByPhone(phone: string): Account | undefined {
    return this.state.accounts.find((account) => account.phone === phone || sharedAs(account) === phone)
  }

  /* ---------- devices ---------- */

  /** Those in force. */
  get shares(): Share[] {
    // Shares count in seconds, the clock in milliseconds. An ended share stays stored and is just
    // no longer seen through this getter.
    return this.state.shares.filter((share) => share.endTime * 1000 > this.now())
  }

  device(serial: string): Device | undefined {
    return this.state.devices.find((device) => device.serial === serial)
  }

  shareOf(account: string, serial: string): Share | undefined {
    return this.shares.find((share) => share.receiver === account && share.deviceSerial === serial)
  }

  mayOpen(account: string, serial: string): boolean {
    // An id without an account opens nothing, even if a device or share still names it.
    const known = this.state.accounts.some((one) => one.id === account)
    return known && (this.device(serial)?.owner === account || this.shareOf(account, serial) !== undefined)
  }

  /** For the relay: the account that this token belongs to at `server`, null when it may not open the device. */
  admit(server: string, token: string, serial: string): string | null {
    const { cloudHost, regionalHost } = this.settings
    try {
      if (this.switches.silent || this.switches.error500) return null
      const account = this.accountOf(token)
      // The two settings differ in form: `cloudHost` is a bare host name, while `regionalHost` is
      // compared as it stands and so must include its scheme. A token shown with the server of the
      // other region is not admitted.
      const expected = account.country === "86" ? `https://${cloudHost}` : regionalHost
      return server === expected && this.mayOpen(account.id, serial) ? account.id : null
    } catch {
      return null
    }
  }

  owned(account: Account, serial: string): Device {
    const device = this.device(serial)
    // A stranger gets the same refusal as for a serial that does not exist; only a receiver of a
    // share is told that the right is missing.
    if (!device || !this.mayOpen(account.id, serial)) throw new Refused("noSuchDevice")
    if (device.owner !== account.id) throw new Refused("noRight")
    return device
  }

  isOnline(device: Device): boolean {
    // `??` and not `||`: a running NAS that reports false must stay offline, whatever is stored.
    return this.live[device.serial]?.online() ?? device.online
  }

  version(device: Device): string {
    return this.live[device.serial]?.version() ?? device.version
  }

  connection(serial: string): ConnectionData {
    const place = this.state.devices.findIndex((device) => device.serial === serial)
    return {
      deviceUserName: "admin",
      deviceSerial: serial,
      stunServer: `stun.${this.settings.cloudHost}`,
      publicIp: `198.51.100.${place + 1}`,
      natPorts: "stun_tunnel:443,",
      connectMode: this.live[serial]?.connectMode ?? 2,
      // Only newer devices tell more about their network.
      ...(place % 2 === 0 && {
        tunnelExtendParam: {
          p2pVersion: "2.1",
          deviceNatType: 3,
          timeToLive: 12,
          scanSymmetric: 1,
          scanPortrestricted: 0,
        },
      }),
    }
  }
}
