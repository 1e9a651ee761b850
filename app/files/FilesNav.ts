import { makeAutoObservable, observableRef } from "mobx"
import { perSession } from "../nas/APIManger.ts"
import { Selection } from "../ui/Selection.ts"
import { parentOf, pathOf, type Entry } from "./Entry.ts"
import { spaceRoots } from "./spaceRoots.ts"
import type { SpaceSpec } from "./SpaceSpec.ts"
import { personSpace } from "./spaces.ts"

/** How the user came to the folder that a walk began with: it says where the way back leads. */
export type CameFrom = "root" | "favourites" | "sharedToMe"

/** The place that the Files tab shows. Header, tab bar and counts follow from it. */
export class FilesNav {
  space: SpaceSpec = personSpace
  /** The folder shown; undefined for the space's first page. */
  path: string | undefined = undefined
  cameFrom: CameFrom = "root"
  /** Where the walk began, when not at the space's first page. */
  private start: string | undefined = undefined
  readonly selection = new Selection<Entry>(pathOf)

  constructor(
    private readonly rootOf: (space: SpaceSpec) => string | undefined,
    private readonly openFavourites: (space: SpaceSpec) => void,
  ) {
    makeAutoObservable(this, { space: observableRef, selection: false })
  }

  get isAtRoot() {
    return this.path === undefined
  }

  openSpace(space: SpaceSpec) {
    this.moveTo(space, undefined, "root")
  }

  /** Shows a folder of a space. `cameFrom` is needed only when a walk begins there. */
  openFolder(space: SpaceSpec, path: string, cameFrom: CameFrom = "root") {
    this.moveTo(space, path === this.rootOf(space) ? undefined : path, cameFrom)
  }

  /** Goes one folder down. */
  enter(folder: Entry) {
    this.selection.clear()
    this.path = pathOf(folder)
  }

  /**
   * The one way back, for the back key and every arrow: out of a selection, back to the favourites or the list of
   * shares that the walk began with, one folder up. False when the space's first page is already in front.
   */
  goBack() {
    if (this.selection.isSelecting) {
      this.selection.clear()
      return true
    }
    if (this.path === undefined) return false
    const { space, cameFrom } = this
    if (cameFrom === "sharedToMe") this.openSpace(space)
    else if (cameFrom === "favourites" && this.path === this.start) {
      this.openSpace(space)
      this.openFavourites(space)
    } else {
      const parent = parentOf(this.path)
      this.path = parent === this.rootOf(space) || parent === "/share" ? undefined : parent
    }
    return true
  }

  private moveTo(space: SpaceSpec, path: string | undefined, cameFrom: CameFrom) {
    this.selection.clear()
    this.space = space
    this.path = path
    this.cameFrom = cameFrom
    this.start = path
  }
}

let favouritesOpener: (space: SpaceSpec) => void = () => {}

/** Set once by the page that lists the favourites of a space. */
export function openFavouritesWith(open: (space: SpaceSpec) => void) {
  favouritesOpener = open
}

export const filesNav = perSession(
  () =>
    new FilesNav(
      (space) => spaceRoots().of(space),
      (space) => favouritesOpener(space),
    ),
)
