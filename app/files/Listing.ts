import { computed, makeObservable } from "mobx"
import type { ListPlace } from "../ui/LazyList.tsx"
import type { Entry } from "./Entry.ts"
import { NasList } from "./NasList.ts"
import { SortedEntries } from "./sorting.ts"

/**
 * What a NAS said to lie in one place. Another place gets a listing of its own, so a slow reply can never put entries
 * under a path that they don't belong to.
 */
export class Listing<Item extends Entry = Entry> extends NasList<Item> {
  /** How far it was scrolled when another place was shown. */
  readonly place: ListPlace = {}
  /** The path of the entry that was opened last, to find it again on the way back. */
  lastOpened: string | undefined = undefined

  constructor(read: (signal: AbortSignal) => Promise<readonly Item[]>) {
    super(read)
    makeObservable(this, { sorted: computed })
  }

  get sorted() {
    return new SortedEntries(this.entries)
  }
}
