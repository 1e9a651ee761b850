import type { Nas } from "../nas.ts"
import { checkName, type Place, within } from "./paths.ts"
import { lstatSync, mkdirSync, renameSync, rmSync } from "node:fs"
import { rm } from "node:fs/promises"
import { basename, extname, join } from "node:path"
import { randomUUID } from "node:crypto"

const folderOf = (nas: Nas) => join(nas.settings.folder, "temporary")

/** At the start: what an ended process left half done was never under a real name. */
export function emptyTemporary(nas: Nas) {
  rmSync(folderOf(nas), { recursive: true, force: true })
  mkdirSync(folderOf(nas), { recursive: true })
}

/** A place for something that is still being made or is on its way out. */
export const temporary = (nas: Nas) => join(folderOf(nas), randomUUID())

export const isTaken = (disk: string) => lstatSync(disk, { throwIfNoEntry: false }) !== undefined

/**
 * Gives something finished its real name, and a number when the name is taken.
 * Choosing and renaming are one step, so two of the same name never meet.
 */
export function settle(nas: Nas, disk: string, folder: Place, name: string): Place {
  let place = within(folder, checkName(name))
  const isFree = () => !isTaken(place.disk) && !nas.albums.isFavourites(place.path)
  for (let number = 1; !isFree(); number++) place = within(folder, numbered(name, number))
  renameSync(disk, place.disk)
  return place
}

/** "a(1).txt", shortened where the name would get too long. */
export function numbered(name: string, number: number): string {
  const end = `(${number})${extname(name)}`
  let stem = basename(name, extname(name))
  while (Buffer.byteLength(stem + end) > 255 && stem !== "") stem = [...stem].slice(0, -1).join("")
  return stem + end
}

/** Deletes for good. The entries are gone at once, their files little by little. */
export async function discard(nas: Nas, ...disks: string[]) {
  const gone = temporary(nas)
  mkdirSync(gone)
  for (const [index, disk] of disks.entries()) if (isTaken(disk)) renameSync(disk, join(gone, String(index)))
  await rm(gone, { recursive: true, force: true })
}
