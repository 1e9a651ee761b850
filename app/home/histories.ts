import { makeAutoObservable, observableRef } from "mobx"
import { perSession } from "../nas/APIManger.ts"

/** Something the user opened, or sent to the NAS in one go. */
export interface RecentRecord {
  /** 2024-05-01 10:20 */
  time: string
  wasUploaded: boolean
  files: readonly { folder: string; name: string }[]
}

/** A folder or album that the user wants to have at hand. */
export interface Shortcut {
  folder: string
  name: string
  /** The `number` of its space; 3 for an album. */
  used_type: 0 | 1 | 2 | 3
}

/** Newest first, both. */
class Histories {
  recent: readonly RecentRecord[] = []
  shortcuts: readonly Shortcut[] = []

  constructor() {
    makeAutoObservable(this, { recent: observableRef, shortcuts: observableRef })
  }

  removeShortcuts(gone: readonly Shortcut[]) {
    this.shortcuts = this.shortcuts.filter((one) => !gone.includes(one))
  }
}

export const histories = perSession(() => new Histories())
