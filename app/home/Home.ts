import { makeAutoObservable } from "mobx"
import { filesNav } from "../files/FilesNav.ts"
import type { SpaceSpec } from "../files/SpaceSpec.ts"
import { perSession } from "../nas/APIManger.ts"

export type TabName = "home" | "files" | "albums" | "me"

let homesSoFar = 0

/** What the home page shows of its session. */
export class Home {
  /** Another session is another home: nothing on it stays. */
  readonly key = ++homesSoFar
  tab: TabName = "home"

  constructor(private readonly files = filesNav()) {
    makeAutoObservable<Home, "files">(this, { files: false })
  }

  /** While entries are selected, the bar of what can be done with them stands in place of the tabs. */
  get hasTabBar() {
    return !(this.tab === "files" && this.files.selection.isSelecting)
  }

  show(tab: TabName) {
    this.tab = tab
  }

  /** Goes to a folder in the Files tab. */
  openFolder(space: SpaceSpec, path: string) {
    this.files.openFolder(space, path)
    this.show("files")
  }

  /** The back key walks out of the folder that the Files tab is in, whichever tab is shown. */
  goBack() {
    return this.files.goBack()
  }
}

export const home = perSession(() => new Home())
