/*
 * Lists and removes the favourite folders of a space and checks whether they can still be opened.
 * The name of the space picks the request, and its records become entries that keep the id which
 * removal needs. The check asks the NAS for the folder and for the user's right at the same time.
 */
import { Refused } from "../../failures.ts"
import { nas } from "../../nas/APIManger.ts"
import { Access, type Favourite } from "../../nas/records.ts"
import { nameOf, parentOf, type Entry } from "../Entry.ts"
import { lookUp } from "../findAgain.ts"
import { readRight } from "../Lookup.ts"
import { everyEntry } from "../spaceRoots.ts"
import type { SpaceName, SpaceSpec } from "../SpaceSpec.ts"

/** A folder that the user wants to find quickly. */
interface FavouriteEntry extends Entry {
  readonly favouriteId: number
}

type Request = readonly [path: FavouritesPath, used_type?: number]
type FavouritesPath =
  | "/filestation/personal/collect/list"
  | "/filestation/space/collect/list"
  | "/filestation/collect/list"

/**
 * A space that is missing here gets an empty list, without a call to the NAS.
 */
const requests: Partial<Record<SpaceName, Request>> = {
  person: ["/filestation/personal/collect/list"],
  team: ["/filestation/space/collect/list", 3],
  share: ["/filestation/collect/list", 1],
}

/**
 * The times of creation and opening are not filled in: 0 stands in both.
 */
const toEntry = (favourite: Favourite): FavouriteEntry => ({
  favouriteId: favourite.collect_id,
  path: favourite.dir_path,
  folder: parentOf(favourite.dir_path),
  name: nameOf(favourite.dir_path),
  isFolder: true,
  size: favourite.file_size,
  created: 0,
  modified: favourite.modify_time,
  opened: 0,
})

export async function listFavourites({ name }: SpaceSpec, signal?: AbortSignal): Promise<FavouriteEntry[]> {
  const [path, used_type] = requests[name] ?? []
  if (!path) return []
  const { page_no, page_nr } = everyEntry
  const { favorite_list } = await nas.call("GET", path, { query: { page_no, page_nr, used_type }, signal })
  return favorite_list.map(toEntry)
}

export const removeFavourite = ({ favouriteId }: FavouriteEntry) =>
  nas.call("DELETE", "/filestation/Delcollect", { query: { collect_id: favouriteId } })

/** Whether a favourite still leads somewhere, and the user may go there. */
export async function canOpen(favourite: Entry) {
  // A refusal is an answer here and counts as no right. Other errors are thrown on, so a failed
  // connection does not pass for a dead favourite.
  const access = readRight(favourite.path).catch((error) => {
    if (error instanceof Refused) return Access.none
    throw error
  })
  const [found, right] = await Promise.all([lookUp(favourite), access])
  return found !== null && right !== Access.none
}
