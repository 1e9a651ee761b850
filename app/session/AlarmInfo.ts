import { makeAutoObservable } from "mobx"
import { phone } from "../phone.ts"

/** Which alarms of the NAS the user has read, and how many wait. */
class ReadMarks {
  readonly read = new Set<number>()
  notReadNum = 0

  constructor() {
    makeAutoObservable(this)
  }

  /** Back from the last session with this NAS. */
  load() {
    const ids = phone.settings.get("markMess")
    const count = phone.settings.get("notReadNum")
    this.deleteMarkMess()
    if (Array.isArray(ids)) for (const id of ids) this.read.add(Number(id))
    if (typeof count === "number") this.notReadNum = count
  }

  save() {
    phone.settings.set("markMess", this.notReadNum ? [...this.read].map(String) : [])
    phone.settings.set("notReadNum", this.notReadNum)
  }

  setNotReadNum(count: number) {
    this.notReadNum = count
    this.save()
  }

  deleteMarkMess() {
    this.read.clear()
    this.notReadNum = 0
  }
}

export const AlarmInfo = new ReadMarks()
