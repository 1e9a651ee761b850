import { makeObservable, observable, runInAction } from "mobx"
import { nas, perSession } from "../nas/APIManger.ts"
import { S } from "../texts/S.ts"
import { isWithin, parentOf } from "./Entry.ts"
import type { SpaceName, SpaceSpec } from "./SpaceSpec.ts"

export const everyEntry = { page_no: 1, page_nr: 65536, sort_type: 0 } as const

/** Where the spaces of this NAS begin, as far as it has been asked. */
class SpaceRoots {
  private readonly paths = new Map<SpaceName, string>([["share", "/share"]])

  constructor() {
    makeObservable<SpaceRoots, "paths">(this, { paths: observable })
  }

  /** The path of a space's first folder; undefined while it is not known or nobody has opened the space. */
  of(space: SpaceSpec) {
    return this.paths.get(space.name)
  }

  /** The same, for which the NAS is asked if need be. Undefined when nobody has opened the space. */
  async find(space: SpaceSpec) {
    const known = this.of(space)
    if (known) return known
    const { path, used_type } = space.listing
    const { file_list } = await nas.call("GET", path, { query: { dir_path: "/share", ...everyEntry, used_type } })
    const first = file_list[0]
    if (first) runInAction(() => this.paths.set(space.name, `/share/${first.file_name}`))
    return this.of(space)
  }
}

export const spaceRoots = perSession(() => new SpaceRoots())

/** Whether a space begins at a path: the shared folders at "/share" itself, every other space one folder below it. */
export const isRootOf = (space: SpaceSpec, path: string) =>
  (space.name === "share" ? path : parentOf(path)) === "/share"

/** How a folder's place is told to the user: "/2024/Spring", "Team Space/Plans". */
export function locationText(space: SpaceSpec, folder: string) {
  const root = spaceRoots().of(space)
  const below = root && isWithin(folder, root) ? folder.slice(root.length) : folder
  return space.rootLabel ? S[space.rootLabel] + below : below || "/"
}
