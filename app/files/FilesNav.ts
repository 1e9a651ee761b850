import { makeAutoObservable, observableRef, observableShallow } from "mobx"
import { perSession } from "../nas/APIManger.ts"
import { navigator } from "../ui/navigator.ts"
import { Selection } from "../ui/Selection.ts"
import { parentOf, type Entry } from "./Entry.ts"
import { listFolder } from "./listFolder.ts"
import { Listing } from "./Listing.ts"
import { isRootOf } from "./spaceRoots.ts"
import type { SpaceSpec } from "./SpaceSpec.ts"
import { personSpace } from "./spaces.ts"

/** How the user came to the folder that a walk began with: it says where the way back leads. */
export type CameFrom = "root" | "favourites" | "sharedToMe"

type ReadFolder = (path: string, signal: AbortSignal) => Promise<readonly Entry[]>

/** A folder on the screen. Its path and its entries never come apart. */
export class OpenFolder extends Listing {
  constructor(
    readonly path: string,
    read: ReadFolder,
  ) {
    super((signal) => read(path, signal))
  }
}

/** The place that the Files tab shows. Header, tab bar and counts follow from it. */
export class FilesNav {
  space: SpaceSpec = personSpace
  cameFrom: CameFrom = "root"
  readonly selection = new Selection<Entry>((entry) => entry.path)
  /** The tab shown on the space's first page. */
  tab: string | undefined = undefined
  /** From where the walk began to the folder shown; empty on the space's first page. */
  private walk: OpenFolder[] = []
  private readonly firstPage = new Map<string, Listing>()

  constructor(
    private readonly read: ReadFolder,
    private readonly openFavourites: (space: SpaceSpec) => void,
  ) {
    makeAutoObservable<FilesNav, "walk" | "firstPage">(this, {
      space: observableRef,
      selection: false,
      walk: observableShallow,
      firstPage: false,
      firstList: false,
    })
  }

  /** The folder shown; undefined on the space's first page. */
  get folder(): OpenFolder | undefined {
    return this.walk.at(-1)
  }

  get path() {
    return this.folder?.path
  }

  get isAtRoot() {
    return this.walk.length === 0
  }

  /** A list on the first page of the space. It is kept while the user walks through the folders behind it. */
  firstList(tab: string, read: (signal: AbortSignal) => Promise<readonly Entry[]>) {
    let listing = this.firstPage.get(tab)
    if (!listing) this.firstPage.set(tab, (listing = new Listing(read)))
    return listing
  }

  showTab(tab: string) {
    this.selection.clear()
    this.tab = tab
  }

  openSpace(space: SpaceSpec) {
    this.begin(space, [], "root")
  }

  /** Begins a walk in a folder of a space. */
  openFolder(space: SpaceSpec, path: string, cameFrom: CameFrom = "root") {
    this.begin(space, isRootOf(space, path) ? [] : [new OpenFolder(path, this.read)], cameFrom)
  }

  /** Goes one folder down. */
  enter(folder: Entry) {
    this.selection.clear()
    this.walk.push(new OpenFolder(folder.path, this.read))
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
    const left = this.walk.pop()
    if (!left) return false
    if (this.cameFrom === "sharedToMe") this.openSpace(this.space)
    else if (this.isAtRoot && this.cameFrom === "favourites") {
      this.openSpace(this.space)
      this.openFavourites(this.space)
    } else if (this.isAtRoot) {
      const parent = parentOf(left.path)
      if (!isRootOf(this.space, parent)) this.walk.push(new OpenFolder(parent, this.read))
    }
    return true
  }

  private begin(space: SpaceSpec, walk: OpenFolder[], cameFrom: CameFrom) {
    this.selection.clear()
    if (space !== this.space) {
      this.tab = undefined
      this.firstPage.clear()
    }
    this.space = space
    this.walk = walk
    this.cameFrom = cameFrom
  }
}

export const filesNav = perSession(
  () => new FilesNav(listFolder, (space) => void navigator.openRoute("personSpaceCollect", { space })),
)
