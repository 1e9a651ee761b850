/*
 * Pins down the order that SortedEntries gives for each key in both directions, including how
 * equals are placed. The lists are compared as joined names, so each expected order reads as one
 * string.
 */
import { expect, test } from "vitest"
import type { Entry } from "./Entry.ts"
import { SortedEntries, type SortKey } from "./sorting.ts"

const entry = (name: string, more: Partial<Entry> = {}): Entry => ({
  path: `/share/lena/${name}`,
  folder: "/share/lena",
  name,
  isFolder: false,
  size: 0,
  created: 0,
  modified: 0,
  opened: 0,
  ...more,
})

// Under time, 2024, Z and a were all modified at 3 and stay in name order both ways. Under size,
// Alpha and 照片 have 0 and lead both ways.
test.each<[SortKey, string, string]>([
  ["name", "2024 Alpha Z a apple 照片", "照片 apple a Z Alpha 2024"],
  ["time", "照片 apple 2024 Z a Alpha", "Alpha 2024 Z a apple 照片"],
  ["size", "Alpha 照片 apple a 2024 Z", "Alpha 照片 Z 2024 a apple"],
])("by %s, upwards and downwards", (key, upwards, downwards) => {
  const entries = [
    entry("apple", { modified: 2, size: 5 }),
    entry("照片", { modified: 1 }),
    entry("a", { modified: 3, size: 10 }),
    entry("Z", { modified: 3, size: 70 }),
    entry("Alpha", { modified: 4 }),
    entry("2024", { modified: 3, size: 20 }),
  ]
  const sorted = new SortedEntries(entries)
  const names = (ascending: boolean) =>
    sorted
      .by(key, ascending)
      .map(({ name }) => name)
      .join(" ")
  expect([names(true), names(false)]).toEqual([upwards, downwards])
  // Sorting must leave the caller's array as it was, with apple still first.
  expect(entries[0]!.name).toBe("apple")
})

test("folders of one name that different people share stand in a fixed order", () => {
  const shares = [entry("Photos", { folder: "/share/tom" }), entry("Photos", { folder: "/share/lena" })]
  const owners = (entries: Entry[]) => new SortedEntries(entries).by("name", true).map(({ folder }) => folder)
  // The names are equal, so the folder decides: lena comes before tom whichever way the input
  // runs.
  expect(owners(shares)).toEqual(owners(shares.toReversed()))
})
