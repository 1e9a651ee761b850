/*
 * Checks where keys lead among five entries; in two columns, down from 3 would be 5, past the
 * last, hence undefined.
 */
import { expect, test } from "vitest"
import { placeAfterKey } from "./LazyList.tsx"

test.each([
  ["ArrowDown", 0, 2, 2],
  ["ArrowDown", 3, 2, undefined],
  ["ArrowUp", 1, 2, undefined],
  ["ArrowRight", 1, 2, 2],
  ["ArrowRight", 1, 1, undefined],
  ["End", 1, 2, 4],
  ["Home", 3, 1, 0],
  ["a", 0, 2, undefined],
])("%s at entry %i of 5 in %i columns leads to %s", (key, from, columns, to) => {
  expect(placeAfterKey(key, from, 5, columns)).toBe(to)
})
