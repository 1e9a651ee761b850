import { nas } from "../../nas/APIManger.ts"
import { Permission } from "../../nas/records.ts"
import { hasAccess } from "../../nas/session.ts"

export type MemberKind = "user" | "group"
/** The NAS has accounts of its own, and may know those of a domain. */
export type Origin = "local" | "domain"

/** A user or group of the NAS, and what it may do in one folder. */
export interface Member {
  readonly kind: MemberKind
  readonly origin: Origin
  readonly name: string
  /** What is set for the account itself, a value of `Permission`. */
  readonly own: number
  /** What a user has by being in groups. */
  readonly byGroups: number
  readonly isAdministrator?: boolean
}

export const memberKey = ({ kind, origin, name }: Member) => `${kind} ${origin} ${name}`

export const mayOpen = ({ byGroups, own }: Member) => hasAccess(byGroups, own)

/** Rights are asked and set under a folder's path without its "/share/". */
const shareName = (folder: string) => folder.slice("/share/".length)
const everyone = { start: 1, end: 65536 }

const requests = {
  user: { local: "/share/folder/authority/users", domain: "/share/folder/authority/domain/users" },
  group: { local: "/share/folder/authority/groups", domain: "/share/folder/authority/domain/groups" },
} as const

export async function readMembers(
  folder: string,
  kind: MemberKind,
  origin: Origin,
  signal?: AbortSignal,
): Promise<Member[]> {
  const options = { query: { share_name: shareName(folder), ...everyone }, signal }
  if (kind === "user") {
    const { user_auth_list } = await nas.call("GET", requests.user[origin], options)
    return user_auth_list.map((user) => ({
      kind,
      origin,
      name: user.user_name,
      own: user.permission,
      byGroups: user.group_permission,
      isAdministrator: user.isadministrator === 1,
    }))
  }
  const { group_auth_list } = await nas.call("GET", requests.group[origin], options)
  return group_auth_list.map(({ group_name, permission }) => ({
    kind,
    origin,
    name: group_name,
    own: permission,
    byGroups: 0,
    isAdministrator: group_name === "administrators",
  }))
}

/** A member and the value of `Permission` that it shall have. */
export type Wish = readonly [member: Member, permission: number]

export async function setRights(folder: string, wishes: readonly Wish[]) {
  const groups = wishes.filter(([{ kind }]) => kind === "group")
  const users = wishes.filter(([{ kind }]) => kind === "user")
  await setGroups(
    folder,
    groups.map(([{ name }, permission]) => [name, permission]),
  )
  await liftDenials(folder, users)
  if (!users.length) return
  const user_auth_list = users.map(([{ name, byGroups }, permission]) => ({
    group_permission: byGroups,
    permission,
    user_name: name,
    effect_permission: permission,
  }))
  await nas.call("POST", "/share/folder/authority/users", { body: { share_name: shareName(folder), user_auth_list } })
}

async function setGroups(folder: string, groups: readonly (readonly [name: string, permission: number])[]) {
  if (!groups.length) return
  const group_auth_list = groups.map(([group_name, permission]) => ({ group_name, permission }))
  await nas.call("POST", "/share/folder/authority/groups", { body: { share_name: shareName(folder), group_auth_list } })
}

/** A denial wins over every grant: whoever is let in must not be in a group that is kept out. */
async function liftDenials(folder: string, users: readonly Wish[]) {
  const denied = users.filter(([user, wish]) => wish >= Permission.read && user.byGroups === Permission.deny)
  for (const origin of ["local", "domain"] as const) {
    const names = denied.filter(([user]) => user.origin === origin).map(([{ name }]) => name)
    if (!names.length) continue
    const groups = await readMembers(folder, "group", origin)
    const joined = new Set((await Promise.all(names.map((name) => groupsOf(name, origin)))).flat())
    const lifted = groups.filter(({ name, own }) => own === Permission.deny && joined.has(name))
    await setGroups(
      folder,
      lifted.map(({ name }) => [name, Permission.none]),
    )
  }
}

async function groupsOf(user: string, origin: Origin) {
  const query = { account_type: 1, account_name: user }
  const { accounts } = await (origin === "local"
    ? nas.call("GET", "/account/relation", { query })
    : nas.call("GET", "/account/domain/relation", { query: { ...query, ...everyone } }))
  return accounts.filter(({ join }) => join === 1).map(({ account_name }) => account_name)
}
