/*
 * Answers the requests that list, restore, delete and empty recycle bins. A request names a bin by
 * a path or entries by name and origin; either way it leads to a space, and needBin decides
 * whether the caller may use that space's bin. Restoring and deleting then run as tasks, after the
 * checks are done. Listing is more than reading, as it also deletes entries that are over their
 * time.
 */
import type { RecycledFile } from "../../../app/nas/records.ts"
import { type Call, needAdmin, needApp, noRight, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { list, text } from "../members.ts"
import { readableShares } from "./listing.ts"
import { checkPath, missing, parentOf, topOf } from "./paths.ts"
import type { Recycled } from "./recycle.ts"
import { Access } from "./rights.ts"
import type { Space } from "./spaces.ts"

/** Homes belong to their owner, the team's bin to administrators, a shared folder's to whoever may write there. */
function needBin(call: Call, space: Space) {
  if (!space.recycle) throw missing()
  if (space.kind === "team") needAdmin(call)
  if (space.kind === "home" && space.owner !== call.user) throw noRight()
  // Applies to homes and the team's bin as well, on top of the checks above.
  call.nas.rights.need(call, `/share/${space.name}`, Access.write)
}

async function bin(call: Call, space: Space) {
  needBin(call, space)
  const entries = await call.nas.recycle.list(space.name)
  // The time of deletion has fractions of a second, which are cut off. The days left are rounded
  // up: 1.5 days after deletion, 28.5 of 30 remain and 29 are shown.
  return {
    file_list: entries.map((entry): RecycledFile => ({
      file_name: entry.name,
      file_type: entry.isFolder ? 4 : 8,
      file_size: entry.size,
      delete_time: Math.floor(entry.deleted),
      time_left: entry.daysLeft,
      origin_path: entry.origin,
    })),
  }
}

/** The space of a bin, by the forms of all firmware versions: "/share/docs" and "/docs". */
function binSpace(call: Call, path: string): Space {
  // The slash after "/share" matters: "/shared" is the short form of a space named "shared" and
  // becomes "/share/shared".
  const full = checkPath(path === "/share" || path.startsWith("/share/") ? path : `/share${path}`)
  const space = call.nas.spaces.of(full)
  if (!space) throw missing()
  return space
}

function chosen(call: Call): Recycled[] {
  const entries = call.nas.recycle.find(
    list(call.body, "file_list").map((entry) => ({
      name: text(entry, "file_name"),
      origin: text(entry, "origin_path"),
    })),
  )
  // Entries may come from several bins, so each bin is checked, but only once. One that is closed
  // to the caller refuses the whole request.
  for (const name of new Set(entries.map((entry) => topOf(entry.origin))))
    needBin(call, binSpace(call, `/share/${name}`))
  // An entry named twice is found as the same object twice, and the set keeps one; a second
  // restore would look for a file that has already left the bin.
  return [...new Set(entries)]
}

/** An entry may only go back to where the caller may write. */
function needWayBack(call: Call, entry: Recycled) {
  // For "/share/Docs/Inner/a.txt" this asks for the right to write in "/share/Docs/Inner", which
  // may differ from the right on the shared folder.
  call.nas.rights.need(call, parentOf(entry.origin), Access.write)
}

export const recycleRoutes: Routes = {
  "GET /filestation/personal/recycle/list": (call) => {
    needApp(call, "PersonalSpace")
    const home = call.nas.spaces.owned("home", call.user)
    return home ? bin(call, home) : { file_list: [] }
  },

  "GET /filestation/space/recycle/list": (call) => {
    needAdmin(call)
    const team = call.nas.spaces.all().find((space) => space.kind === "team")
    return team ? bin(call, team) : { file_list: [] }
  },

  "GET /filestation/recycle/list": (call) => {
    needApp(call, "FileManagement")
    const path = text(call.query, "dir_path")
    // The two root paths stand for no bin; they list the shared folders that have one and that the
    // caller can read.
    if (path !== "/" && path !== "/share") return bin(call, binSpace(call, path))
    const shares = readableShares(call).filter(({ recycle }) => recycle)
    return { file_list: shares.map(({ name }) => ({ file_name: name, file_type: 0 })) }
  },

  "POST /filestation/recycle/restore": (call) => {
    const entries = chosen(call)
    // All entries are checked before the task starts, so a refusal leaves none of them restored.
    for (const entry of entries) needWayBack(call, entry)
    return call.nas.tasks.start(call.user, (progress) => call.nas.recycle.restore(entries, progress))
  },

  "POST /filestation/recycle/delete": (call) => {
    const entries = chosen(call)
    return call.nas.tasks.start(call.user, (progress) => call.nas.recycle.delete(entries, progress))
  },

  "POST /filestation/recycle/empty": (call) => {
    const path = text(call.query, "dir_path")
    if (path === "/" || path === "/share") throw new Refusal(Code.badInput, "This is no recycle bin.")
    const space = binSpace(call, path)
    needBin(call, space)
    return call.nas.tasks.start(call.user, async (progress) => {
      // The entries are read within the task, so what goes is what the bin holds at that moment.
      await call.nas.recycle.delete(call.nas.recycle.of(space.name), progress)
    })
  },
}
