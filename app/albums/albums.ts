import { makeAutoObservable } from "mobx"
import { perSession } from "../nas/APIManger.ts"
import { AlbumList } from "./AlbumList.ts"
import { listOwnAlbums, listSharedAlbums } from "./listAlbums.ts"

/** The Albums tab of a session. */
class Albums {
  tab: "own" | "shared" = "own"
  readonly own = new AlbumList(listOwnAlbums)
  readonly shared = new AlbumList(listSharedAlbums)

  constructor() {
    makeAutoObservable(this, { own: false, shared: false })
  }

  get isSelecting() {
    return this[this.tab].selection.isSelecting
  }

  /** The NAS has shown albums before, so it may again. */
  get isOpen() {
    return this.own.status === "ready" || this.shared.status === "ready"
  }

  show(tab: Albums["tab"]) {
    if (tab === this.tab) return
    this[this.tab].selection.clear()
    this.tab = tab
  }
}

export const albums = perSession(() => new Albums())
