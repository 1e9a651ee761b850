import type { TextKey } from "../texts/S.ts"
import { navigator } from "../ui/navigator.ts"
import type { SpaceName, SpaceSpec } from "./SpaceSpec.ts"

/** What a search by kind looks for, as the NAS counts the kinds. */
export const SearchKind = { image: 0, video: 1, audio: 2, document: 3, all: 4 } as const
export type SearchKind = (typeof SearchKind)[keyof typeof SearchKind]

export const kindNames = {
  [SearchKind.image]: "firstpagephoto",
  [SearchKind.video]: "firstpagevide",
  [SearchKind.audio]: "firstpageaudio",
  [SearchKind.document]: "firstpagedoc",
  [SearchKind.all]: "firstpagefloder",
} as const satisfies Record<SearchKind, TextKey>

/** A space without an entry has no such search. */
const nameSearches: Partial<Record<SpaceName, "searchAll" | "teamsearchAll" | "shareSearchAll" | "privateSearchAll">> =
  { person: "searchAll", team: "teamsearchAll", share: "shareSearchAll", private: "privateSearchAll" }

const kindSearches: Partial<Record<SpaceName, "personSearchType" | "TeamsearchType" | "searchType">> = {
  person: "personSearchType",
  team: "TeamsearchType",
  share: "searchType",
}

/** Opens the search for names in a folder and below it. */
export function searchNames(space: SpaceSpec, folder: string) {
  const route = nameSearches[space.name]
  return route && navigator.openRoute(route, { nowPath: folder })
}

/** Opens the search for all pictures, videos, documents or pieces of music of a space. */
export function searchKind(space: SpaceSpec, kind: SearchKind) {
  const route = kindSearches[space.name]
  return route && navigator.openRoute(route, kind)
}

/** Lets the user type a keyword; undefined or "" when there is none. */
export const askKeyword = () => navigator.openRoute("searchPage")
