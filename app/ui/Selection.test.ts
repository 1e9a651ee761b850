/*
 * Checks which entries a Selection keeps ticked, when selecting ends, and that a MobX observer
 * sees the changes. Each test starts with a new selection, so no ticks carry over.
 */
import { autorun } from "mobx"
import { beforeEach, expect, test } from "vitest"
import { Selection } from "./Selection.ts"

interface Entry {
  folder: string
  name: string
  size?: number
}
const a = { folder: "/one", name: "a" }
const sameNameElsewhere = { folder: "/two", name: "a" }
const b = { folder: "/one", name: "b" }

let selection: Selection<Entry>
// Folder and name together form the key: `a` becomes "/one/a" and its namesake "/two/a".
beforeEach(() => void (selection = new Selection((entry) => `${entry.folder}/${entry.name}`)))

test("entries of one name in two folders are two entries", () => {
  selection.start(a)
  selection.toggle(sameNameElsewhere)
  selection.toggle(a)
  expect(selection.entries).toEqual([sameNameElsewhere])
  expect(selection.only).toBe(sameNameElsewhere)
})

test("unticking the last entry ends the selecting, unless the page wants it to go on", () => {
  selection.toggle(a)
  selection.toggle(a)
  expect(selection.isSelecting).toBe(false)

  const patient = new Selection<Entry>((entry) => entry.name, { endsWhenEmpty: false })
  patient.toggle(a)
  patient.toggle(a)
  expect(patient.isSelecting).toBe(true)
})

test("a reload drops what is gone and renews the rest", () => {
  selection.all([a, b])
  const grown = { ...b, size: 5 }
  // `a` is absent from the new list and drops out, `grown` has the key of `b` and replaces it, and
  // the entry that was never ticked isn't added.
  selection.keep([sameNameElsewhere, grown])
  expect(selection.entries).toEqual([grown])
  selection.keep([])
  expect([selection.isSelecting, selection.count]).toEqual([false, 0])
})

test("views follow each change", () => {
  const seen: string[] = []
  const stop = autorun(() => seen.push(`${selection.count} ${selection.has(a)} ${selection.hasAll([a, b])}`))
  selection.toggle(a)
  selection.toggleAll([a, b])
  selection.toggleAll([a, b])
  stop()
  // One run at the start, then one per call. The first toggleAll finds one of two ticked and ticks
  // both; the second finds both and clears them.
  expect(seen).toEqual(["0 false false", "1 true false", "2 true true", "0 false false"])
})
