import { action, computed, makeObservable, observableRef, runInAction } from "mobx"
import { Listing } from "../files/Listing.ts"
import { Selection } from "../ui/Selection.ts"
import { titleOf, type Album, type AlbumKind } from "./Album.ts"

/** What the user wants to see of a list; everything where nothing is said. */
export interface AlbumWish {
  kind?: AlbumKind
  /** Whose albums, in a list that holds several people's. */
  owner?: "user" | "others"
  keyword?: string
}

/** Albums to choose from. */
export class AlbumList extends Listing<Album> {
  readonly selection = new Selection<Album>(({ path }) => path)
  wish: AlbumWish = {}

  constructor(read: () => Promise<readonly Album[]>) {
    super(read)
    makeObservable(this, { wish: observableRef, shown: computed, selectable: computed, ask: action })
  }

  get shown(): readonly Album[] {
    const { kind, owner, keyword = "" } = this.wish
    const own = new Set(this.entries.filter(({ isOthers }) => !isOthers).map(({ path }) => path))
    return this.entries.filter((album) => {
      // An album that is listed as the user's own and as another's stands there once.
      const isWanted = owner ? album.isOthers === (owner === "others") : !album.isOthers || !own.has(album.path)
      return isWanted && (!kind || album.kind === kind) && titleOf(album).includes(keyword)
    })
  }

  /** The favourites are nothing that could be deleted or shared. */
  get selectable() {
    return this.shown.filter(({ kind }) => kind !== "favourites")
  }

  /** Changes a part of the wish. What is no longer shown must not stay ticked. */
  ask(wish: AlbumWish) {
    this.selection.clear()
    this.wish = { ...this.wish, ...wish }
  }

  async refresh() {
    await this.load()
    runInAction(() => this.selection.keep(this.entries))
  }
}
