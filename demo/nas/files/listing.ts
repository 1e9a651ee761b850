import type { FileList, FileRecord } from "../../../app/nas/records.ts"
import type { Call, Routes } from "../call.ts"
import { needApp } from "../call.ts"
import type { Nas } from "../nas.ts"
import { text } from "../members.ts"
import { checkPath, find, nameOf, type Place } from "./paths.ts"
import { Access } from "./rights.ts"
import { appOf, type Space } from "./spaces.ts"
import { lstatSync, type Stats } from "node:fs"
import { readdir, stat } from "node:fs/promises"
import { setImmediate as others } from "node:timers/promises"

const folderType = 4
const fileType = 8

const seconds = (milliseconds: number) => Math.floor(milliseconds / 1000)

export function times(stats: Stats) {
  return {
    // A file that keeps the time of its last change can be newer on this disk than that change.
    create_time: seconds(Math.min(stats.birthtimeMs || stats.mtimeMs, stats.mtimeMs)),
    modify_time: seconds(stats.mtimeMs),
    access_time: seconds(stats.atimeMs),
  }
}

export function fileRecord(name: string, stats: Stats): FileRecord {
  const isFolder = stats.isDirectory()
  const type = isFolder ? folderType : fileType
  return {
    file_name: name,
    file_type: type,
    type,
    dir_type: isFolder ? 1 : 0,
    file_size: isFolder ? 0 : stats.size,
    ...times(stats),
  }
}

/** The record of what lies at a checked path, links followed; undefined where nothing does. */
export async function recordAt(nas: Nas, path: string): Promise<FileRecord | undefined> {
  const place = await find(nas, path)
  return place && fileRecord(nameOf(path), await stat(place.disk))
}

export const byName = (a: { file_name: string }, b: { file_name: string }) =>
  a.file_name < b.file_name ? -1 : a.file_name > b.file_name ? 1 : 0

/**
 * The entries of a folder. Reading their data without promises is many times faster;
 * after each batch the other requests get their turn.
 */
export async function entriesOf(nas: Nas, folder: Place): Promise<FileRecord[]> {
  const names = (await readdir(folder.disk)).sort()
  const entries: FileRecord[] = []
  for (const [index, name] of names.entries()) {
    if (index % 2000 === 1999) await others()
    const stats = lstatSync(`${folder.disk}/${name}`, { throwIfNoEntry: false })
    if (!stats?.isSymbolicLink()) {
      if (stats) entries.push(fileRecord(name, stats))
      continue
    }
    const target = await recordAt(nas, `${folder.path}/${name}`)
    if (target) entries.push(target)
  }
  return entries
}

export const fileList = <Entry>(entries: Entry[]): Omit<FileList, "file_list"> & { file_list: Entry[] } => ({
  file_count: entries.length,
  file_total: entries.length,
  file_list: entries,
})

/** The folders directly below /share, as records. */
export async function spaceRecords(nas: Nas, spaces: Space[]): Promise<FileRecord[]> {
  const records = await Promise.all(spaces.map(({ name }) => recordAt(nas, `/share/${name}`)))
  return records.filter((record) => record !== undefined).sort(byName)
}

export const readableShares = ({ nas, user }: Call) =>
  nas.spaces
    .all()
    .filter(({ kind, name }) => kind === "shared" && nas.rights.listed(user, `/share/${name}`) >= Access.read)

/** Lists the folder that is asked for; what "/share" means is each request's own matter. */
async function listing(call: Call, roots: () => Promise<FileRecord[]>) {
  const path = checkPath(text(call.query, "dir_path"))
  if (path === "/share") return fileList(await roots())
  return fileList(await entriesOf(call.nas, await call.nas.rights.reach(call, path, Access.read)))
}

/** The caller's home, the team folder or the caller's private folder. */
async function ownSpace(call: Call, kind: "home" | "team" | "private") {
  needApp(call, appOf[kind])
  const spaces = call.nas.spaces.all()
  const own = spaces.filter((space) => space.kind === kind && (kind === "team" || space.owner === call.user))
  const records = await spaceRecords(call.nas, own)
  if (kind !== "private") return records
  const prompt = call.nas.spaces.store.value.privateFolders[call.user]?.prompt
  return records.map((record) => ({ ...record, dir_description: prompt }))
}

export const listingRoutes: Routes = {
  "GET /filestation/file/list": (call) =>
    listing(call, async () => {
      needApp(call, "FileManagement")
      const records = await spaceRecords(call.nas, readableShares(call))
      return records.map((record) => ({ ...record, dir_type: 0 }))
    }),

  "GET /filestation/personal/file/list": (call) => listing(call, () => ownSpace(call, "home")),

  "GET /filestation/space/file/list": (call) =>
    listing(call, () => ownSpace(call, call.query.used_type === "4" ? "private" : "team")),
}
