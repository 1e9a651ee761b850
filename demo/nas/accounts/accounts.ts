import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"

/** The parts of the NAS a user may be barred from. */
export const appNames = [
  "PersonalSpace",
  "TeamSpace",
  "PrivateSpace",
  "AlbumSpace",
  "FileManagement",
  "ShareManagement",
  "StorageManagement",
  "VOLA",
] as const
export type AppName = (typeof appNames)[number]

export const administrators = "administrators"

export interface Account {
  name: string
  /** As the cipher writes it. */
  password: string
  groups: string[]
  domain: boolean
  deniedApps: AppName[]
  mayChangePassword: boolean
}

interface State {
  users: Account[]
  groups: string[]
  domainGroups: string[]
}

/** Everyone who may sign in, and their groups. */
export class Accounts {
  readonly store: Store<State>

  constructor(nas: Nas) {
    this.store = nas.store<State>("accounts", () => ({ users: [], groups: [administrators], domainGroups: [] }))
  }

  find(name: string): Account | undefined {
    return this.store.value.users.find((user) => user.name === name)
  }

  /** By the name as typed at the sign-in, in any letter case. */
  typed(name: string): Account | undefined {
    return this.find(name) ?? this.store.value.users.find((user) => user.name.toLowerCase() === name.toLowerCase())
  }

  users(domain: boolean): Account[] {
    return this.store.value.users.filter((user) => user.domain === domain)
  }

  groups(domain: boolean): string[] {
    return domain ? this.store.value.domainGroups : this.store.value.groups
  }

  groupsOf(name: string): string[] {
    return this.find(name)?.groups ?? []
  }

  isAdmin(name: string): boolean {
    return this.groupsOf(name).includes(administrators)
  }

  mayUse(name: string, app: AppName): boolean {
    const user = this.find(name)
    return user !== undefined && !user.deniedApps.includes(app)
  }
}
