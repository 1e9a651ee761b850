import { makeAutoObservable } from "mobx"
import { albums } from "../albums/albums.ts"
import { filesNav } from "../files/FilesNav.ts"
import type { SpaceSpec } from "../files/SpaceSpec.ts"
import { perSession } from "../nas/APIManger.ts"
import type { NasSession } from "../nas/session.ts"
import { quietly } from "../failures.ts"
import { update } from "../session/refresh.ts"
import { startNas } from "../session/startNas.ts"
import { S } from "../texts/S.ts"
import { navigator } from "../ui/navigator.ts"
import { confirm } from "../ui/overlays.tsx"

export type TabName = "home" | "files" | "albums" | "me"

let homesSoFar = 0

/** The home page of a session: which tab is shown, and the one way back. */
export class Home {
  /** Another session is another home: nothing on it stays. */
  readonly key = ++homesSoFar
  tab: TabName = "home"

  constructor(
    readonly session: NasSession,
    private readonly files = filesNav(),
    private readonly albumsTab = albums(),
  ) {
    makeAutoObservable<Home, "files" | "albumsTab">(this, { session: false, files: false, albumsTab: false })
  }

  /** While entries are selected, the bar of what can be done with them stands in place of the tabs. */
  get hasTabBar() {
    if (this.tab === "albums") return !this.albumsTab.isSelecting
    return !(this.tab === "files" && this.files.selection.isSelecting)
  }

  show(tab: TabName) {
    this.tab = tab
  }

  /** A tap in the tab bar. Without the device the other tabs have little to show, so it can be woken from here. */
  async choose(tab: TabName) {
    if (tab === this.tab) return
    this.show(tab)
    if (tab === "home") return update(this.session).catch(quietly)
    if (this.session.device.isOpen || !(await confirm({ text: S.openNasRemind }))) return
    if (await startNas(this.session.address)) this.show("home")
  }

  /** Goes to a folder in the Files tab. */
  openFolder(space: SpaceSpec, path: string) {
    this.files.openFolder(space, path)
    this.show("files")
  }

  /** Goes to an album, with the Albums tab behind it. */
  openAlbum(path: string) {
    this.show("albums")
    void navigator.openRoute("album", { path })
  }

  /** The back key walks out of the folder that the Files tab is in, whichever tab is shown. */
  goBack() {
    return this.files.goBack()
  }
}

export const home = perSession((session) => new Home(session))
