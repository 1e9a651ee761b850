import { type Call, noRight } from "../call.ts"
import { list, text } from "../members.ts"
import { checkName, find, isWithin, type Place, within } from "./paths.ts"
import { readdir } from "node:fs/promises"

export interface Chosen {
  name: string
  place: Place
  isLink: boolean
}

/**
 * The existing entries of a folder that a request names. The caller has this right on each, with all that lies in it.
 * One look at the folder serves all of them, since a request may name tens of thousands.
 */
export async function chosenIn(call: Call, folderPath: string, access: number) {
  const { nas } = call
  const names = new Set(list(call.body, "file_list").map((entry) => checkName(text(entry, "file_name"))))
  const folder = await find(nas, folderPath)
  const path = folder?.path ?? folderPath
  const isOpen = path !== "/share" && nas.rights.of(call, path) >= access
  const closed = nas.rights.closedBelow(call, path, access)
  for (const name of names) {
    if (!isOpen) nas.rights.need(call, `${path}/${name}`, access)
    if (closed.some((one) => isWithin(one, `${path}/${name}`))) throw noRight()
  }
  const found: Chosen[] = []
  for (const entry of folder ? await readdir(folder.disk, { withFileTypes: true }) : []) {
    if (!names.has(entry.name)) continue
    const place = within(folder!, entry.name)
    const isLink = entry.isSymbolicLink()
    // A link that leads outside counts as missing.
    if (!isLink || (await find(nas, place.path))) found.push({ name: entry.name, place, isLink })
  }
  return { found, someMissing: found.length < names.size }
}
