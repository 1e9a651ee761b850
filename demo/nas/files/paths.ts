import { Refusal } from "../call.ts"
import { Code } from "../codes.ts"
import type { Nas } from "../nas.ts"
import { lstat, mkdir, realpath } from "node:fs/promises"
import { join, sep } from "node:path"

/** An entry as the interface names it, and where it really lies. */
export interface Place {
  path: string
  disk: string
}

export const missing = () => new Refusal(Code.failed, "The file or folder does not exist.")

export function checkName(name: string): string {
  if (name === "" || name === "." || name === ".." || /[/\0]/.test(name) || Buffer.byteLength(name) > 255)
    throw new Refusal(Code.badInput, "This is not a valid name.")
  return name
}

/** The path in its one form: "/share/…", without "/" at the end. Refuses whatever is not /share or below it. */
export function checkPath(path: string): string {
  const [start, root, ...names] = path.replace(/\/$/, "").split("/")
  if (start !== "" || root !== "share") throw new Refusal(Code.badInput, "This is not a valid path.")
  names.forEach(checkName)
  return ["/share", ...names].join("/")
}

export const parentOf = (path: string) => path.slice(0, path.lastIndexOf("/"))
export const nameOf = (path: string) => path.slice(path.lastIndexOf("/") + 1)
export const isWithin = (path: string, folder: string) => path === folder || path.startsWith(`${folder}/`)
/** The first folder below /share. */
export const topOf = (path: string) => path.split("/")[2] ?? ""

/** The path after `from` has become `to`. */
export const followed = (path: string, from: string, to: string) =>
  isWithin(path, from) ? to + path.slice(from.length) : path

/** Where a checked path lies on disk, links not followed. */
export const placeAt = (nas: Nas, path: string): Place => ({
  path,
  disk: join(nas.shareRoot, path.slice("/share".length)),
})

export const within = (folder: Place, name: string): Place => ({
  path: `${folder.path}/${name}`,
  disk: join(folder.disk, name),
})

/** The existing entry at a checked path, links followed. A link that leads outside counts as missing. */
export async function find(nas: Nas, path: string): Promise<Place | undefined> {
  try {
    const disk = await realpath(placeAt(nas, path).disk)
    if (disk !== nas.shareRoot && !disk.startsWith(nas.shareRoot + sep)) return undefined
    return { path: "/share" + disk.slice(nas.shareRoot.length), disk }
  } catch {
    return undefined
  }
}

/** The folder at a checked path, made with those above it where it is missing. */
export async function madeFolder(nas: Nas, path: string): Promise<Place> {
  const existing = await find(nas, path)
  if (existing) return existing
  const place = within(await madeFolder(nas, parentOf(path)), nameOf(path))
  await mkdir(place.disk)
  return place
}

/** An entry itself, a link not followed, in a folder that was found. */
export async function findEntry(nas: Nas, folder: Place, name: string): Promise<Place | undefined> {
  const place = within(folder, name)
  const stats = await lstat(place.disk).catch(() => undefined)
  if (!stats || (stats.isSymbolicLink() && !(await find(nas, place.path)))) return undefined
  return place
}
