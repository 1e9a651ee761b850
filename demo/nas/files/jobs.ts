/*
 * Copies, moves and deletes chosen entries as tasks of the calling user, whose progress a later
 * request asks for by task id. Folders and sources are checked before the task starts, so a bad
 * choice is refused in the reply itself; measuring and the check for room belong to the task.
 * Copies are built at a temporary place and then settled in the target, while moves settle the
 * entry directly and carry its rights along or drop them.
 */
import { type Call, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { queryInt, text } from "../members.ts"
import type { Nas } from "../nas.ts"
import { folderToChange } from "./changes.ts"
import { type Chosen, chosenIn } from "./chosen.ts"
import { checkPath, isWithin, missing, type Place } from "./paths.ts"
import { Access } from "./rights.ts"
import { inBatches } from "./tasks.ts"
import { discard, settle, temporary } from "./temporary.ts"
import { copyTree, measure } from "./trees.ts"
import { rm } from "node:fs/promises"

/**
 * The sizes are added up first, so sources of 600 and 500 bytes are refused with 1000 free, though
 * each alone would fit.
 */
async function needRoom(call: Call, target: Place, sizes: { bytes: number }[]) {
  const free = await call.nas.machine.pools.free(call.nas.spaces.of(target.path)!.pool)
  if (sizes.reduce((sum, size) => sum + size.bytes, 0) > free)
    throw new Refusal(Code.noSpace, "There is not enough space.")
}

/** What is to be copied or moved: all of it must be there, and outside of the target. */
async function sourcesIn(call: Call, folder: string, access: number, target: Place): Promise<Chosen[]> {
  const { found, someMissing } = await chosenIn(call, folder, access)
  if (someMissing) throw missing()
  // A copy takes what a link leads to, under the link's own name, since only the place is
  // replaced. A move asks for write access and so takes the link itself.
  for (const source of found.filter(({ isLink }) => isLink && access === Access.read))
    source.place = await call.nas.rights.reach(call, source.place.path, access)
  // Putting /share/Docs/A into /share/Docs/A/B, or into itself, is refused; /share/Docs/AB is a
  // different folder and passes.
  if (found.some(({ place }) => isWithin(target.path, place.path)))
    throw new Refusal(Code.badInput, "A folder cannot be put into itself.")
  return found
}

async function copy(call: Call) {
  const { nas, user } = call
  const target = await folderToChange(call, text(call.body, "dest_path"))
  const sources = await sourcesIn(call, checkPath(text(call.body, "src_path")), Access.read, target)

  return nas.tasks.start(user, async (progress) => {
    const sizes = await Promise.all(sources.map(({ place }) => measure(place.disk)))
    await needRoom(call, target, sizes)
    const total = sizes.reduce((sum, size) => sum + size.weight, 0)
    // Counts across all sources: with weights 30 and 70, the first ends at 0.3. The cap at 1
    // covers a source that grew after it was measured.
    let done = 0
    for (const { name, place } of sources) {
      const disk = temporary(nas)
      try {
        await copyTree(place.disk, disk, async (weight) => {
          done += weight
          await progress.to(Math.min(1, done / total))
        })
        settle(nas, disk, target, name)
      } catch (error) {
        // Only the unfinished copy goes; sources settled earlier stay in the target. With force, a
        // path that is already gone raises no error that would hide the first one.
        await rm(disk, { recursive: true, force: true })
        throw error
      }
    }
  })
}

async function move(call: Call) {
  const folder = await folderToChange(call, text(call.body, "src_path"))
  return moveInto(call, folder, await folderToChange(call, text(call.body, "dest_path")))
}

/**
 * Relies on the caller to have checked both folders, as move does with folderToChange.
 */
export async function moveInto(call: Call, folder: Place, target: Place) {
  const { nas, user } = call
  if (folder.path === target.path) throw new Refusal(Code.badInput, "The files are there already.")
  const sources = await sourcesIn(call, folder.path, Access.write, target)
  const sameSpace = nas.spaces.of(folder.path)!.name === nas.spaces.of(target.path)!.name

  return nas.tasks.start(user, async (progress) => {
    if (!sameSpace) await needRoom(call, target, await Promise.all(sources.map(({ place }) => measure(place.disk))))
    for (const [index, { name, place }] of sources.entries()) {
      await progress.to((index + 1) / sources.length)
      // The rights follow the path that settle returns, not one put together from target and name.
      const moved = settle(nas, place.disk, target, name)
      // Rights given in one space mean nothing in another.
      if (sameSpace) nas.rights.renamed(place.path, moved.path)
      else nas.rights.forget([place.path])
    }
  })
}

async function remove(call: Call) {
  const { nas, user } = call
  const folder = await folderToChange(call, text(call.body, "dir_path"))
  // Unlike sourcesIn, this ignores someMissing, so entries that are already gone do not stop the
  // rest from being removed.
  const { found } = await chosenIn(call, folder.path, Access.write)
  const places = found.map(({ place }) => place)
  const space = nas.spaces.of(folder.path)!
  return nas.tasks.start(user, async (progress) => {
    if (space.recycle) return nas.recycle.put(space, places, progress)
    await inBatches(places, progress, (batch) => deleteAll(nas, batch))
  })
}

/** For good. Others of their names start afresh. */
export async function deleteAll(nas: Nas, places: Place[]) {
  // Files go first: if this fails, the rights and albums of what is still there are kept.
  await discard(nas, ...places.map((place) => place.disk))
  const gone = places.map((place) => place.path)
  nas.rights.forget(gone)
  nas.albums.forget(gone)
}

const poll = (call: Call) => call.nas.tasks.ratio(call.user, queryInt(call.query, "task_id"))

export const jobRoutes: Routes = {
  "POST /filestation/file/copy": copy,
  "POST /filestation/file/move": move,
  "POST /filestation/file/remove": remove,
  "GET /filestation/file/oprate": poll,
  "GET /filestation/recycle/oprate": poll,
  "DELETE /filestation/file/oprate": (call) => call.nas.tasks.drop(call.user, queryInt(call.query, "task_id")),
}
