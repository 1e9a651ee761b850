import type { AppName } from "../nas/session.ts"
import type { TextKey } from "../texts/S.ts"
import type { AddingName, Offerable } from "./Action.ts"

export type SpaceName = "person" | "team" | "share" | "private" | "album"

/** Everything in which the spaces of a NAS differ. The browser, the pickers and the searches read it from here. */
export interface SpaceSpec {
  readonly name: SpaceName
  /** What stands for the space in stored shortcuts and in requests for favourites. */
  readonly number: 0 | 1 | 2 | 3
  readonly title: TextKey
  /** The right that a user needs, and what is said without it. */
  readonly app: AppName
  readonly denied: TextKey
  /** What is said while nobody has opened the space. */
  readonly notOpened: TextKey
  /** The request that lists the space's first folder, and finds it when asked for "/share". */
  readonly listing: {
    path:
      | "/filestation/personal/file/list"
      | "/filestation/space/file/list"
      | "/filestation/file/list"
      | "/smartalbum/file/list"
    used_type?: number
  }
  /** How a location names the first folder; without it, a location begins below that folder. */
  readonly rootLabel?: TextKey
  readonly hasFavourites: boolean
  /** Whether the home page may remember what was opened here. */
  readonly isRemembered: boolean
  readonly atRoot: Offer
  readonly below: Offer
}

/** What can be done with the entries of a folder. Actions that don't apply to a selection are left out by themselves. */
export interface Offer {
  /** The bar under the list while so many entries are ticked. */
  bar(count: number): readonly Offerable[]
  /** Behind "More" in that bar. */
  more?(): readonly Offerable[]
  /** Behind the mark of a single entry, which then has no check box. */
  entryMenu?(): readonly Offerable[]
  /** Behind "+". */
  add?(): readonly AddingName[]
  /** Whether entries can be ticked at all. They can when absent. */
  canSelect?(): boolean
}
