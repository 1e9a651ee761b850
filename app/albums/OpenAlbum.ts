import { computed, makeObservable, observable, observableRef, runInAction } from "mobx"
import { quietly } from "../failures.ts"
import type { Entry } from "../files/Entry.ts"
import { listFolder } from "../files/listFolder.ts"
import { Listing } from "../files/Listing.ts"
import { Selection } from "../ui/Selection.ts"
import type { Album } from "./Album.ts"
import { count, listOwnAlbums, listSharedAlbums } from "./listAlbums.ts"

/** An album on the screen, with what is in it. */
export class OpenAlbum {
  readonly files: Listing
  readonly selection = new Selection<Entry>(({ path }) => path)
  /** Somebody has deleted it, or ended its sharing. */
  isGone = false

  constructor(
    readonly path: string,
    /** Undefined while only its path is known. */
    public album?: Album,
  ) {
    this.files = new Listing((signal) => listFolder(path, signal))
    makeObservable(this, { album: observableRef, isGone: observable, counts: computed })
  }

  get counts() {
    return this.files.status === "ready" ? count(this.files.entries) : this.album?.counts
  }

  async load() {
    await Promise.all([this.files.load(), this.look()])
    runInAction(() => this.selection.keep(this.files.entries))
  }

  /** Finds the album among the others again. Without an answer it stays what it was. */
  private async look() {
    try {
      const albums = await (this.album?.isOthers ? listSharedAlbums() : listOwnAlbums())
      const album = albums.find(({ path }) => path === this.path)
      runInAction(() => (album ? (this.album = album) : (this.isGone = true)))
    } catch (error) {
      quietly(error)
    }
  }
}
