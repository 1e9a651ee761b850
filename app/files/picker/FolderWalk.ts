import { makeAutoObservable, observableRef, observableShallow } from "mobx"
import { S } from "../../texts/S.ts"
import { Selection } from "../../ui/Selection.ts"
import { nameOf, type Entry } from "../Entry.ts"
import { OpenFolder } from "../FilesNav.ts"
import { listFolder, listRoot } from "../listFolder.ts"
import { Listing } from "../Listing.ts"
import { spaceRoots } from "../spaceRoots.ts"
import type { SpaceName, SpaceSpec } from "../SpaceSpec.ts"

/** The first folders of the other spaces hold nothing but what is made for them: shared folders, team folders, albums. */
const openAtRoot: readonly SpaceName[] = ["person", "private"]

/** A walk through the folders of some spaces while the Files tab stays where it is. */
export class FolderWalk {
  /** Undefined while the user has to choose one. */
  space: SpaceSpec | undefined = undefined
  /** Ticks belong to the folder in which they were made. */
  readonly selection = new Selection<Entry>(({ path }) => path)
  private first: Listing | undefined = undefined
  private below: OpenFolder[] = []

  constructor(readonly spaces: readonly SpaceSpec[]) {
    makeAutoObservable<FolderWalk, "first" | "below">(this, {
      spaces: false,
      selection: false,
      space: observableRef,
      first: observableRef,
      below: observableShallow,
    })
    if (spaces.length === 1) this.openSpace(spaces[0]!)
  }

  get listing() {
    return this.below.at(-1) ?? this.first
  }

  get path() {
    return this.below.at(-1)?.path ?? (this.space && spaceRoots().of(this.space))
  }

  /** What the folder shown is called; "" while there is none. */
  get name() {
    if (!this.space) return ""
    return this.below.length ? nameOf(this.path!) : S[this.space.rootLabel ?? "myfile"]
  }

  /** All folders on the way from the space's first one: "2024/Spring"; "" there. */
  get way() {
    return this.below.map(({ path }) => nameOf(path)).join("/")
  }

  /** Whether files and folders can be put into the folder shown. */
  get isTarget() {
    if (this.listing?.status !== "ready") return false
    return this.below.length > 0 || openAtRoot.includes(this.space!.name)
  }

  get canGoBack() {
    return this.below.length > 0 || (this.space !== undefined && this.spaces.length > 1)
  }

  openSpace(space: SpaceSpec) {
    this.space = space
    this.first = new Listing(() => listRoot(space))
  }

  enter(folder: Entry) {
    this.selection.clear()
    this.below.push(new OpenFolder(folder.path, listFolder))
  }

  /** One folder up, in the end to the choice of spaces. False when there is nowhere to go. */
  goBack() {
    if (!this.canGoBack) return false
    this.selection.clear()
    if (this.below.pop()) return true
    this.space = this.first = undefined
    return true
  }
}
