/*
 * Keeps each user's favourite folders as paths in a store and serves them over HTTP. Adding checks
 * the folder on disk and the caller's right before anything is stored; listing picks the caller's
 * favourites by the kind of space they lie in. As a favourite is nothing but a path, `renamed` and
 * `spaceRemoved` have to be called when folders move or a space goes, or entries would point to
 * the wrong place.
 */
import type { FavouriteList } from "../../../app/nas/records.ts"
import { type Call, needApp, needSelf, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { queryInt, text } from "../members.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import { recordAt } from "./listing.ts"
import { checkPath, followed, isWithin, nameOf } from "./paths.ts"
import { Access } from "./rights.ts"
import { appOf, type Space } from "./spaces.ts"
import { stat } from "node:fs/promises"

interface Favourite {
  id: number
  user: string
  path: string
  /** Shown when the folder is gone. */
  modified: number
}

interface State {
  /**
   * Only ever counts up, so the id of a removed favourite isn't given to a new one.
   */
  lastId: number
  list: Favourite[]
}

/** Folders that users keep at hand. */
export class Favourites {
  private readonly store: Store<State>

  constructor(nas: Nas) {
    this.store = nas.store<State>("favourites", () => ({ lastId: 0, list: [] }))
  }

  of(user: string) {
    return this.store.value.list.filter((favourite) => favourite.user === user)
  }

  add(user: string, path: string, modified: number) {
    this.store.change((state) => state.list.push({ id: ++state.lastId, user, path, modified }))
  }

  remove(user: string, id: number) {
    const { list } = this.store.value
    // The user must match too: another user's id counts as not found.
    const at = list.findIndex((favourite) => favourite.id === id && favourite.user === user)
    if (at < 0) throw new Refusal(Code.noFavourite, "There is no such favourite.")
    this.store.change(() => list.splice(at, 1))
  }

  renamed(from: string, to: string) {
    // Leaves the store alone when the rename touches no favourite.
    if (!this.store.value.list.some((favourite) => isWithin(favourite.path, from))) return
    this.store.change(({ list }) => {
      for (const favourite of list) favourite.path = followed(favourite.path, from, to)
    })
  }

  /** The whole space is gone, and with it the way to see its favourites. */
  spaceRemoved(folder: string) {
    this.store.change((state) => (state.list = state.list.filter((favourite) => !isWithin(favourite.path, folder))))
  }
}

async function listOf(call: Call, kind: Space["kind"]): Promise<FavouriteList> {
  needApp(call, appOf[kind])
  needSelf(call, call.query.nas_get_user)
  const { nas, user } = call
  // A path that no longer belongs to a space has no kind and drops out of the lists.
  const own = nas.favourites.of(user).filter(({ path }) => nas.spaces.of(path)?.kind === kind)
  const records = own.map(async ({ id, path, modified }) => ({
    collect_id: id,
    dir_path: path,
    file_name: nameOf(path),
    file_size: 0,
    modify_time: (await recordAt(nas, path))?.modify_time ?? modified,
  }))
  // Promise.all keeps the order, so the rows stand in the order they were added.
  return { count: own.length, favorite_list: await Promise.all(records) }
}

export const favouriteRoutes: Routes = {
  "POST /filestation/collect": async (call) => {
    needSelf(call, call.query.nas_get_user)
    const { nas, user } = call
    const path = checkPath(text(call.query, "dir_path"))
    const cannot = new Refusal(Code.cannotBeFavourite, "Only folders can be favourites.")
    // Refused early, since /share is in no space and the lookup of its kind below needs one.
    if (path === "/share") throw cannot
    const place = await nas.rights.reach(call, path, Access.read)
    const stats = await stat(place.disk)
    if (!stats.isDirectory() || !["home", "team", "shared"].includes(nas.spaces.of(path)!.kind)) throw cannot
    if (nas.favourites.of(user).some((favourite) => favourite.path === path))
      throw new Refusal(Code.alreadyFavourite, "This folder is a favourite already.")
    // Whole seconds: 1700000000900 ms is stored as 1700000000.
    nas.favourites.add(user, path, Math.floor(stats.mtimeMs / 1000))
  },

  "GET /filestation/personal/collect/list": (call) => listOf(call, "home"),
  "GET /filestation/space/collect/list": (call) => listOf(call, "team"),
  "GET /filestation/collect/list": (call) => listOf(call, "shared"),

  "DELETE /filestation/Delcollect": (call) => {
    call.nas.favourites.remove(call.user, queryInt(call.query, "collect_id"))
  },
}
