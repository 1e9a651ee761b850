import { action, createAtom, makeObservable, observable } from "mobx"

interface SelectionOptions {
  /** Whether unticking the last entry ends the selecting. True when absent. */
  endsWhenEmpty?: boolean
}

/** What the user has ticked in a list. Entries are told apart by key, so they survive a reload of the list. */
export class Selection<Entry> {
  isSelecting = false
  private readonly ticked = new Map<string, Entry>()
  // One signal for the whole map: ticking one of 65,536 costs as little as one of ten.
  private readonly changed = createAtom("Selection")

  constructor(
    private readonly keyOf: (entry: Entry) => string,
    private readonly options: SelectionOptions = {},
  ) {
    makeObservable(this, {
      isSelecting: observable,
      start: action,
      toggle: action,
      all: action,
      toggleAll: action,
      clear: action,
      keep: action,
    })
  }

  get count() {
    this.changed.reportObserved()
    return this.ticked.size
  }

  /** In the order in which they were ticked. */
  get entries(): Entry[] {
    this.changed.reportObserved()
    return [...this.ticked.values()]
  }

  /** The ticked entry, when there is exactly one. */
  get only(): Entry | undefined {
    return this.count === 1 ? this.entries[0] : undefined
  }

  has(entry: Entry) {
    this.changed.reportObserved()
    return this.ticked.has(this.keyOf(entry))
  }

  hasAll(entries: readonly Entry[]) {
    const isEnough = this.count >= entries.length && entries.length > 0
    return isEnough && entries.every((entry) => this.ticked.has(this.keyOf(entry)))
  }

  start(entry?: Entry) {
    this.isSelecting = true
    if (entry !== undefined) this.ticked.set(this.keyOf(entry), entry)
    this.changed.reportChanged()
  }

  toggle(entry: Entry) {
    if (!this.ticked.delete(this.keyOf(entry))) return this.start(entry)
    if (!this.ticked.size && this.options.endsWhenEmpty !== false) this.isSelecting = false
    this.changed.reportChanged()
  }

  all(entries: readonly Entry[]) {
    for (const entry of entries) this.ticked.set(this.keyOf(entry), entry)
    this.start()
  }

  /** "Select All" and "Deselect All" are one button. */
  toggleAll(entries: readonly Entry[]) {
    if (!this.hasAll(entries)) return this.all(entries)
    this.ticked.clear()
    if (this.options.endsWhenEmpty !== false) this.isSelecting = false
    this.changed.reportChanged()
  }

  clear() {
    this.isSelecting = false
    this.ticked.clear()
    this.changed.reportChanged()
  }

  /** After a reload: drops what is gone and takes the newer records of the rest. */
  keep(existing: Iterable<Entry>) {
    if (!this.ticked.size) return
    const left: [string, Entry][] = []
    for (const entry of existing) {
      const key = this.keyOf(entry)
      if (this.ticked.has(key)) left.push([key, entry])
    }
    this.ticked.clear()
    for (const [key, entry] of left) this.ticked.set(key, entry)
    if (!left.length) this.isSelecting = false
    this.changed.reportChanged()
  }
}
