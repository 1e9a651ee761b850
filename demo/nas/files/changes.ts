/*
 * Looks at and changes single entries of a folder: details, access, new folders and renames. A
 * change first turns the request's path into a Place through folderToChange, then checks the new
 * name with newPlace, and only then touches the disk. Renaming goes through `nas.renames` rather
 * than straight to the file system, because rights, favourites and links are kept by path and have
 * to follow.
 */
import type { FileInfo } from "../../../app/nas/records.ts"
import { type Call, needApp, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { text } from "../members.ts"
import { fileRecord, times } from "./listing.ts"
import { checkName, checkPath, findEntry, missing, type Place, within } from "./paths.ts"
import { Access } from "./rights.ts"
import { appOf } from "./spaces.ts"
import { mkdir, readdir, stat } from "node:fs/promises"

/** A folder in which the caller may change entries. */
export async function folderToChange(call: Call, path: string): Promise<Place> {
  const checked = checkPath(path)
  // Tested before the rights, so an administrator gets badInput here as well.
  if (checked === "/share") throw new Refusal(Code.badInput, "Nothing can be changed here.")
  const folder = await call.nas.rights.reach(call, checked, Access.write)
  if (!(await stat(folder.disk)).isDirectory()) throw new Refusal(Code.badInput, "This is not a folder.")
  return folder
}

/** A new or changed name in a folder. */
export function newPlace(call: Call, folder: Place, name: string): Place {
  // checkName comes before the path is joined, so a name like "../ben/x" is refused and can't lead
  // out of the folder.
  const place = within(folder, checkName(name))
  if (call.nas.albums.isFavourites(place.path)) throw new Refusal(Code.exists, "This name is taken.")
  return place
}

/** The caller may change an entry only when all folders in it are open to them. */
export function needWhole(call: Call, path: string, access: number) {
  call.nas.rights.need(call, path, access)
  // One closed folder is enough to refuse, so the first is asked about again and `need` raises the
  // error for it.
  const [closed] = call.nas.rights.closedBelow(call, path, access)
  if (closed !== undefined) call.nas.rights.need(call, closed, access)
}

export async function rename(call: Call) {
  const folder = await folderToChange(call, text(call.query, "dir_path"))
  await renameIn(call, folder, text(call.query, "old_name"), text(call.query, "new_name"))
}

export async function renameIn(call: Call, folder: Place, oldName: string, newName: string) {
  const entry = await findEntry(call.nas, folder, checkName(oldName))
  const target = newPlace(call, folder, newName)
  if (!entry) throw missing()
  needWhole(call, entry.path, Access.write)
  call.nas.renames.rename(entry, target)
}

export const changeRoutes: Routes = {
  "GET /filestation/file/info": async (call): Promise<FileInfo> => {
    const folder = checkPath(text(call.query, "dir_path"))
    const name = checkName(text(call.query, "file_name"))
    const place = await call.nas.rights.reach(call, `${folder}/${name}`, Access.read)
    const stats = await stat(place.disk)
    const { file_type, file_size } = fileRecord(name, stats)
    // A folder's size is its number of entries plus 2, so 3 entries give 5; a file's comes from
    // its record.
    return {
      file_name: name,
      file_type,
      file_size: stats.isDirectory() ? (await readdir(place.disk)).length + 2 : file_size,
      file_location: folder,
      ...times(stats),
    }
  },

  "GET /filestation/dir/access": async (call) => {
    const { nas } = call
    const path = checkPath(text(call.query, "dir_path"))
    const access = nas.rights.of(call, path)
    const space = nas.spaces.of(path)
    if (path !== "/share" && !space) throw missing()
    if (space) needApp(call, appOf[space.kind])
    // Without any right the reply still comes, with that access in it, instead of a refusal. With
    // a right, `reach` makes a missing folder fail.
    if (access > Access.none) await nas.rights.reach(call, path, Access.read)
    return { access, free_cap: space ? await nas.machine.pools.free(space.pool) : 0 }
  },

  "POST /filestation/file/mkdir": async (call) => {
    const folder = await folderToChange(call, text(call.query, "dir_path"))
    // Not recursive, so a name that exists makes mkdir fail instead of passing silently.
    await mkdir(newPlace(call, folder, text(call.query, "dir_name")).disk)
  },

  "PUT /filestation/file/rename": rename,
}
