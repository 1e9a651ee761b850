import { noRight } from "../call.ts"
import type { Session } from "../accounts/sessions.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import { find, followed, isWithin, missing, parentOf, type Place } from "./paths.ts"
import { appOf, type Space } from "./spaces.ts"

/** A user's right on a folder. */
export const Access = { none: 1, read: 2, write: 3 } as const
/** The values of a rights list. */
export const Permission = { none: 0, deny: 1, read: 2, write: 3 } as const

export interface RightsList {
  users: Record<string, number>
  groups: Record<string, number>
}

/** Whoever asks: a signed-in user, or the maker of a share link, who has no session. */
export interface Caller {
  user: string
  session?: Session
}

const combined = (values: number[]) => (values.includes(Permission.deny) ? Permission.deny : Math.max(0, ...values))

export class Rights {
  readonly store: Store<Record<string, RightsList>>

  constructor(private readonly nas: Nas) {
    this.store = nas.store<Record<string, RightsList>>("rights", () => ({}))
  }

  /** The list that applies to a folder: its own or the nearest one above. */
  listFor(path: string): RightsList {
    for (let folder = path; folder !== "/share" && folder !== ""; folder = parentOf(folder)) {
      const list = this.store.value[folder]
      if (list) return list
    }
    return { users: {}, groups: {} }
  }

  groupValue(list: RightsList, user: string) {
    return combined(this.nas.accounts.groupsOf(user).map((group) => list.groups[group] ?? Permission.none))
  }

  /** What a list says about a user: `Permission`. */
  outcome(list: RightsList, user: string) {
    return combined([list.users[user] ?? Permission.none, this.groupValue(list, user)])
  }

  /** Whether the user has the folder without any list. */
  holds(user: string, space: Space) {
    return (
      space.owner === user || ((space.kind === "shared" || space.kind === "team") && this.nas.accounts.isAdmin(user))
    )
  }

  /** The right without a look at locks, which decides whether a folder is listed. */
  listed(user: string, path: string): number {
    const space = this.nas.spaces.of(path)
    if (!space || !this.nas.accounts.mayUse(user, appOf[space.kind])) return Access.none
    if (this.holds(user, space)) return Access.write
    if (space.kind === "private") return Access.none
    return Math.max(Access.none, this.outcome(this.listFor(path), user))
  }

  of(caller: Caller, path: string): number {
    if (path === "/share") return Access.read
    const space = this.nas.spaces.of(path)
    if (!space || space.locked) return Access.none
    if (space.kind === "private" && !this.nas.privateFolders.use(caller.session)) return Access.none
    return this.listed(caller.user, path)
  }

  need(caller: Caller, path: string, access: number) {
    if (path !== "/share" && !this.nas.spaces.of(path)) throw missing()
    if (this.of(caller, path) < access) throw noRight()
  }

  /** Folders below this one that keep the caller out, or from writing. */
  closedBelow(caller: Caller, path: string, access: number): string[] {
    return Object.keys(this.store.value).filter(
      (folder) => folder !== path && isWithin(folder, path) && this.of(caller, folder) < access,
    )
  }

  /** The existing entry at a checked path, on which the caller has this right, also where a link on disk leads to. */
  async reach(caller: Caller, path: string, access: number): Promise<Place> {
    this.need(caller, path, access)
    const place = await find(this.nas, path)
    if (!place) throw missing()
    if (place.path !== path) this.need(caller, place.path, access)
    return place
  }

  /** The list of the folder itself, copied from the one used so far at its first change. */
  change(path: string, edit: (list: RightsList) => void) {
    this.store.change((lists) => edit((lists[path] ??= structuredClone(this.listFor(path)))))
  }

  renamed(from: string, to: string) {
    const lists = Object.entries(this.store.value)
    if (!lists.some(([path]) => isWithin(path, from))) return
    this.store.set(Object.fromEntries(lists.map(([path, list]) => [followed(path, from, to), list])))
  }

  /** The lists of a folder and of those in it, by the rest of their path. */
  within(path: string): Record<string, RightsList> {
    const lists = Object.entries(this.store.value).filter(([folder]) => isWithin(folder, path))
    return Object.fromEntries(lists.map(([folder, list]) => [folder.slice(path.length), list]))
  }

  /** What `within` gave, for a folder that is back. */
  giveBack(path: string, given: Record<string, RightsList>) {
    const own = Object.entries(given).map(([rest, list]) => [path + rest, list])
    if (own.length > 0) this.store.change((lists) => Object.assign(lists, Object.fromEntries(own)))
  }

  /** The folders are gone: others of the same name start without their rights. */
  forget(gone: string[]) {
    const paths = Object.keys(this.store.value).filter((path) => gone.some((folder) => isWithin(path, folder)))
    if (paths.length > 0) this.store.change((lists) => paths.forEach((path) => delete lists[path]))
  }
}
