/*
 * Shows and sets who may use a folder, and lists or ends the sharing of folders in homes. Each
 * rights request goes through `folderOf`, which refuses unknown and private folders, then checks
 * the caller and only then the disk. Reading uses the list that applies, which may belong to a
 * folder above, while writing gives the folder a list of its own through `rights.change`. The
 * share lists start from the stored rights lists, so a folder that merely inherits its rights is
 * not in them.
 */
import type { FileRecord, GroupRight, UserRight } from "../../../app/nas/records.ts"
import { type Call, needAdmin, needApp, noRight, type Routes } from "../call.ts"
import { int, list, text, wrong } from "../members.ts"
import { byName, recordAt } from "./listing.ts"
import { checkPath, find, missing } from "./paths.ts"
import { Access, Permission } from "./rights.ts"
import { appOf, type Space } from "./spaces.ts"

/** The folder whose rights a request is about, named without its "/share/". */
async function folderOf(call: Call): Promise<{ path: string; space: Space }> {
  // The name may hold slashes: "Docs/Inner" becomes "/share/Docs/Inner", so sub-folders have
  // rights too.
  const name = text(call.query.share_name === undefined ? call.body : call.query, "share_name")
  const path = checkPath(`/share/${name}`)
  const space = call.nas.spaces.of(path)
  if (!space) throw missing()
  // Refused even to its owner, so these routes give a private folder no list.
  if (space.kind === "private") throw noRight()
  needApp(call, appOf[space.kind])
  return { path, space }
}

/**
 * `folderOf` finds the space without a look at the disk. A list stored for a path that is not
 * there would apply to any folder made there later.
 */
async function needExisting(call: Call, path: string) {
  if (!(await find(call.nas, path))) throw missing()
}

function userRights(domain: boolean) {
  return async (call: Call) => {
    const { accounts, rights } = call.nas
    const { path, space } = await readableFolder(call)
    const applying = rights.listFor(path)
    // The owner is left out because `holds` gives write whatever the list says. For the others a
    // denial wins and otherwise the higher value: 2 of one's own with 3 from a group gives 3, but
    // 1 with 3 gives 1.
    const users = accounts
      .users(domain)
      .filter(({ name }) => name !== space.owner)
      .map(({ name }): UserRight => ({
        user_name: name,
        permission: applying.users[name] ?? Permission.none,
        group_permission: rights.groupValue(applying, name),
        effect_permission: rights.holds(name, space) ? Permission.write : rights.outcome(applying, name),
        isadministrator: accounts.isAdmin(name) ? 1 : 0,
      }))
    return { total_count: users.length, user_auth_list: users }
  }
}

function groupRights(domain: boolean) {
  return async (call: Call) => {
    const { path } = await readableFolder(call)
    const applying = call.nas.rights.listFor(path)
    const groups = call.nas.accounts
      .groups(domain)
      .map((name): GroupRight => ({ group_name: name, permission: applying.groups[name] ?? Permission.none }))
    return { total_count: groups.length, group_auth_list: groups }
  }
}

/** Also a locked folder, which nobody can open, has rights. */
async function readableFolder(call: Call) {
  const folder = await folderOf(call)
  // Checked before the disk, so a caller without the right gets the same answer whether or not the
  // folder exists.
  if (call.nas.rights.listed(call.user, folder.path) < Access.read) throw noRight()
  await needExisting(call, folder.path)
  return folder
}

function setRights(kind: "users" | "groups", listName: string, member: string) {
  return async (call: Call) => {
    const { accounts, rights } = call.nas
    const { path, space } = await folderOf(call)
    // A private folder never gets here, so the last case is for personal kinds such as homes,
    // where only the owner decides.
    if (space.kind === "shared") needApp(call, "ShareManagement")
    else if (space.kind === "team") needAdmin(call)
    else if (space.owner !== call.user) throw noRight()
    await needExisting(call, path)

    const known = (name: string) =>
      kind === "users" ? accounts.find(name) : [false, true].some((domain) => accounts.groups(domain).includes(name))
    // All entries are checked before the first change, so one unknown name or a value outside 0 to
    // 3 leaves the list as it was.
    const changes = list(call.body, listName).map((entry): [string, number] => {
      const name = text(entry, member)
      if (!known(name)) throw wrong(member)
      return [name, int(entry, "permission", Permission.none, Permission.write)]
    })
    // Names not mentioned keep their value, and of a name given twice the last value counts. An
    // empty request must stop here: `change` would copy the inherited list into this folder, which
    // would then no longer follow the one above.
    if (changes.length > 0) rights.change(path, (own) => Object.assign(own[kind], Object.fromEntries(changes)))
  }
}

/** Folders of homes or albums with a rights list of their own. */
export async function sharedFolders(call: Call, kind: "home" | "album", by: "caller" | "others") {
  const { rights, spaces } = call.nas
  const records = Object.entries(rights.store.value).map(async ([path, own]) => {
    const space = spaces.of(path)
    if (space?.kind !== kind || (space.owner === call.user) !== (by === "caller")) return undefined
    // A list with nothing but 0 and 1 gives nobody access, so its folder does not count as shared
    // by the caller.
    const given = [...Object.values(own.users), ...Object.values(own.groups)].some((value) => value >= Permission.read)
    // For folders of others the caller's present right decides, which takes in groups, denials and
    // locks.
    if (by === "caller" ? !given : rights.of(call, path) < Access.read) return undefined
    const record = await recordAt(call.nas, path)
    return record && { path, record }
  })
  return (await Promise.all(records)).filter((one) => one !== undefined)
}

async function personShares(call: Call, by: "caller" | "others") {
  needApp(call, "PersonalSpace")
  const folders = await sharedFolders(call, "home", by)
  const files = folders.map(({ path, record }): FileRecord => ({ ...record, file_path: path }))
  return { file_list: files.sort(byName) }
}

export const rightsRoutes: Routes = {
  "GET /share/folder/authority/users": userRights(false),
  "GET /share/folder/authority/groups": groupRights(false),
  "GET /share/folder/authority/domain/users": userRights(true),
  "GET /share/folder/authority/domain/groups": groupRights(true),
  "POST /share/folder/authority/users": setRights("users", "user_auth_list", "user_name"),
  "POST /share/folder/authority/groups": setRights("groups", "group_auth_list", "group_name"),

  "GET /filestation/personal/share/list": (call) => personShares(call, "caller"),
  "GET /filestation/personal/shared/list": (call) => personShares(call, "others"),

  "DELETE /account/personal/share": (call) => {
    const path = checkPath(text(call.body, "file_name"))
    const space = call.nas.spaces.of(path)
    if (!space) throw missing()
    if (space.owner !== call.user || !["home", "album"].includes(space.kind)) throw noRight()
    // Without its own list the folder falls back to the nearest one above. Lists of folders
    // further down stay.
    call.nas.rights.store.change((lists) => delete lists[path])
  },
}
