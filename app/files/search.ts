import { navigator } from "../ui/navigator.ts"
import type { SpaceName, SpaceSpec } from "./SpaceSpec.ts"

/** What a search by kind looks for, as the NAS counts the kinds. */
export const SearchKind = { image: 0, video: 1, audio: 2, document: 3, all: 4 } as const
export type SearchKind = (typeof SearchKind)[keyof typeof SearchKind]

/** A space without an entry has no such search. */
const nameSearches: Partial<Record<SpaceName, { route: string; used_type: { root: number; below: number } }>> = {
  person: { route: "searchAll", used_type: { root: 2, below: 4 } },
  team: { route: "teamsearchAll", used_type: { root: 3, below: 3 } },
  share: { route: "searchAll", used_type: { root: 1, below: 1 } },
  private: { route: "privateSearchAll", used_type: { root: 3, below: 3 } },
}

const kindSearches: Partial<Record<SpaceName, (kind: SearchKind) => [route: string, args: unknown]>> = {
  person: (kind) => ["personSearchType", kind],
  team: (kind) => ["TeamsearchType", { searchtype: kind, used_type: 3 }],
  share: (kind) => ["searchType", { searchtype: kind, used_type: kind === SearchKind.image ? 9 : 3 }],
}

// The search pages have their own room, which knows this one.
const open = (route: string, args?: unknown) => (navigator.openRoute as any)(route, args) as Promise<unknown>

/** Opens the search for names in a folder and below it. */
export function searchNames(space: SpaceSpec, folder: string, isRoot: boolean) {
  const search = nameSearches[space.name]
  if (!search) return undefined
  const { route, used_type } = search
  return open(route, { nowPath: folder, used_type: isRoot ? used_type.root : used_type.below })
}

/** Opens the search for all pictures, videos, documents or pieces of music of a space. */
export function searchKind(space: SpaceSpec, kind: SearchKind) {
  const search = kindSearches[space.name]
  return search && open(...search(kind))
}

/** Lets the user type a keyword; undefined or "" when there is none. */
export const askKeyword = () => open("searchPage") as Promise<string | undefined>
