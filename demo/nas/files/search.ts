/*
 * Searches folders by words in a name or by kind of file. Both searches pick the folders to start
 * from that the caller may read, let `search` walk them with a test for names, sort the result and
 * keep it as a task under the user's name. The walk is over before the first reply, and
 * "querylist" fetches what was kept.
 */
import type { FileRecord } from "../../../app/nas/records.ts"
import { type Call, needApp, needSelf, type Routes } from "../call.ts"
import { queryInt, text, wrong } from "../members.ts"
import { isOfKind, kinds } from "./kinds.ts"
import { byName, fileRecord, readableShares } from "./listing.ts"
import { checkPath, find, type Place, within } from "./paths.ts"
import { Access } from "./rights.ts"
import { appOf, type Space } from "./spaces.ts"
import { lstatSync } from "node:fs"
import { readdir } from "node:fs/promises"

/** Everything below these folders that matches and that the caller may read. */
async function search(call: Call, roots: Place[], matches: (name: string, isFolder: boolean) => boolean) {
  // Worked out once, before the walk. A folder without its own list has the right of the one
  // above, so only folders with a list can close the way.
  const closed = new Set(roots.flatMap((root) => call.nas.rights.closedBelow(call, root.path, Access.read)))
  const found: FileRecord[] = []
  const waiting = [...roots]
  for (let folder = waiting.pop(); folder; folder = waiting.pop()) {
    // Folders may go while the search is under way.
    for (const entry of await readdir(folder.disk, { withFileTypes: true }).catch(() => [])) {
      const place = within(folder, entry.name)
      // A link could lead out of the folder or round in a circle. Below a closed folder nothing is
      // walked either.
      if (entry.isSymbolicLink() || closed.has(place.path)) continue
      // Put in line before the name is tested, since a folder that does not match may hold entries
      // that do.
      if (entry.isDirectory()) waiting.push(place)
      if (!matches(entry.name, entry.isDirectory())) continue
      // An entry that went after the folder was read gives undefined here and is left out.
      const stats = lstatSync(place.disk, { throwIfNoEntry: false })
      if (stats) found.push({ ...fileRecord(entry.name, stats), dir_path: folder.path })
    }
  }
  return found
}

async function places(call: Call, spaces: Space[]): Promise<Place[]> {
  const open = spaces.filter(({ name }) => call.nas.rights.of(call, `/share/${name}`) >= Access.read)
  const found = await Promise.all(open.map(({ name }) => find(call.nas, `/share/${name}`)))
  return found.filter((place) => place !== undefined)
}

async function byWords(call: Call) {
  needSelf(call, call.query.nas_get_user)
  const path = checkPath(text(call.query, "dir_path"))
  const words = text(call.query, "key_words").toLowerCase()
  // Each name contains the empty text, so without this a search would return everything.
  if (words === "") throw wrong("key_words")
  if (path === "/share") needApp(call, "FileManagement")
  // A single folder the caller may not read is refused by `reach`, while among all shares such a
  // one is just left out.
  const roots =
    path === "/share"
      ? await places(call, readableShares(call))
      : [await call.nas.rights.reach(call, path, Access.read)]
  const found = await search(call, roots, (name) => name.toLowerCase().includes(words))
  return call.nas.tasks.keep(call.user, { file_list: found.sort(byName) })
}

function byKind(space: "shared" | "home" | "team") {
  return async (call: Call) => {
    needApp(call, appOf[space])
    needSelf(call, call.query.nas_get_user)
    const kind = queryInt(call.query, "sort_type", 0, Object.keys(kinds).length - 1)
    const spaces = call.nas.spaces.all().filter((one) => one.kind === space)
    // Homes of others stay out, even where their owner has shared something.
    const roots = await places(call, space === "home" ? spaces.filter((one) => one.owner === call.user) : spaces)
    const found = await search(call, roots, (name, isFolder) => !isFolder && isOfKind(name, kind))
    // The difference is above zero when `b` is newer, and zero for equal times, which lets the
    // name decide.
    const newestFirst = found.sort((a, b) => b.modify_time - a.modify_time || byName(a, b))
    return call.nas.tasks.keep(call.user, { file_list: newestFirst })
  }
}

export const searchRoutes: Routes = {
  "GET /filestation/file/keyfind": byWords,
  "GET /filestation/file/classfind": byKind("shared"),
  "GET /filestation/personal/file/classfind": byKind("home"),
  "GET /filestation/space/file/classfind": byKind("team"),
  "GET /filestation/file/querylist": (call) => call.nas.tasks.result(call.user, queryInt(call.query, "task_id")),
}
