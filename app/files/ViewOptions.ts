import { makeAutoObservable } from "mobx"
import type { SortKey } from "./sorting.ts"

/** How a family of lists is shown. It holds for every folder of the family until the app ends. */
export class ViewOptions {
  key: SortKey = "name"
  isAscending = true
  isGrid = true

  constructor() {
    makeAutoObservable(this)
  }

  /** Another key keeps the direction, the same one turns it round. */
  sortBy(key: SortKey) {
    if (key === this.key) this.isAscending = !this.isAscending
    else this.key = key
  }

  toggleGrid() {
    this.isGrid = !this.isGrid
  }
}
