import { type Call, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { list, queryInt, text } from "../members.ts"
import { folderToChange, needWhole } from "./changes.ts"
import { checkName, checkPath, findEntry, isWithin, missing, type Place } from "./paths.ts"
import { Access } from "./rights.ts"
import type { Progress } from "./tasks.ts"
import { discard, settle, temporary } from "./temporary.ts"
import { copyTree, measure } from "./trees.ts"
import { rm } from "node:fs/promises"

interface Source {
  name: string
  place: Place
}

const namesIn = (call: Call) => list(call.body, "file_list").map((entry) => checkName(text(entry, "file_name")))

async function needRoom(call: Call, target: Place, bytes: number) {
  const free = await call.nas.machine.pools.free(call.nas.spaces.of(target.path)!.pool)
  if (bytes > free) throw new Refusal(Code.noSpace, "There is not enough space.")
}

function refuseInside(target: Place, sources: Source[]) {
  if (sources.some(({ place }) => isWithin(target.path, place.path)))
    throw new Refusal(Code.badInput, "A folder cannot be put into itself.")
}

async function copy(call: Call) {
  const { nas, user } = call
  const folder = checkPath(text(call.body, "src_path"))
  const target = await folderToChange(call, text(call.body, "dest_path"))
  const sources: Source[] = []
  for (const name of namesIn(call)) {
    const place = await nas.rights.reach(call, `${folder}/${name}`, Access.read)
    needWhole(call, place.path, Access.read)
    sources.push({ name, place })
  }
  refuseInside(target, sources)

  return nas.tasks.start(user, async (progress) => {
    const sizes = await Promise.all(sources.map(({ place }) => measure(place.disk)))
    const total = sizes.reduce((sum, size) => sum + size.weight, 0)
    await needRoom(
      call,
      target,
      sizes.reduce((sum, size) => sum + size.bytes, 0),
    )
    let done = 0
    for (const { name, place } of sources) {
      const disk = temporary(nas)
      try {
        await copyTree(place.disk, disk, async (weight) => {
          done += weight
          await progress.to(Math.min(1, done / total))
        })
        settle(disk, target, name)
      } finally {
        await rm(disk, { recursive: true, force: true })
      }
    }
  })
}

async function move(call: Call) {
  const folder = await folderToChange(call, text(call.body, "src_path"))
  const target = await folderToChange(call, text(call.body, "dest_path"))
  return moveInto(call, folder, target)
}

export async function moveInto(call: Call, folder: Place, target: Place) {
  const { nas, user } = call
  if (folder.path === target.path) throw new Refusal(Code.badInput, "The files are there already.")
  const sources: Source[] = []
  for (const name of namesIn(call)) {
    const place = await findEntry(nas, folder, name)
    if (!place) throw missing()
    needWhole(call, place.path, Access.write)
    sources.push({ name, place })
  }
  refuseInside(target, sources)
  const sameSpace = nas.spaces.of(folder.path)!.name === nas.spaces.of(target.path)!.name

  return nas.tasks.start(user, async (progress) => {
    if (!sameSpace) {
      const sizes = await Promise.all(sources.map(({ place }) => measure(place.disk)))
      await needRoom(
        call,
        target,
        sizes.reduce((sum, size) => sum + size.bytes, 0),
      )
    }
    for (const [index, { name, place }] of sources.entries()) {
      await progress.to((index + 1) / sources.length)
      const moved = settle(place.disk, target, name)
      // Rights given in one space mean nothing in another.
      if (sameSpace) nas.rights.renamed(place.path, moved.path)
      else nas.rights.forget([place.path])
    }
  })
}

async function remove(call: Call) {
  const { nas, user } = call
  const folder = await folderToChange(call, text(call.body, "dir_path"))
  const places = await entriesToRemove(call, folder)
  return nas.tasks.start(user, (progress) => removeAll(call, places, progress))
}

/** Those that exist. Each must be the caller's to change, with all folders in it. */
export async function entriesToRemove(call: Call, folder: Place): Promise<Place[]> {
  const places: Place[] = []
  for (const name of new Set(namesIn(call))) {
    const place = await findEntry(call.nas, folder, name)
    if (!place) continue
    needWhole(call, place.path, Access.write)
    places.push(place)
  }
  return places
}

async function removeAll({ nas }: Call, places: Place[], progress: Progress) {
  const [first] = places
  if (!first) return
  const space = nas.spaces.of(first.path)!
  if (space.recycle) return nas.recycle.put(space, places, progress)
  for (const [index, place] of places.entries()) {
    await progress.to((index + 1) / places.length)
    await discard(nas, place.disk)
    nas.rights.forget([place.path])
  }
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
