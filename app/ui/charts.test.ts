/*
 * Holds `arcsOf` to shares of 100 for plain amounts, a zero, nothing but zeros, and a negative
 * amount, which counts as zero and takes no room.
 */
import { expect, test } from "vitest"
import { arcsOf } from "./charts.tsx"

test.each([
  {
    amounts: [1, 1, 2],
    arcs: [
      [0, 25],
      [25, 25],
      [50, 50],
    ],
  },
  {
    amounts: [0, 3],
    arcs: [
      [0, 0],
      [0, 100],
    ],
  },
  {
    amounts: [0, 0],
    arcs: [
      [0, 0],
      [0, 0],
    ],
  },
  {
    amounts: [5, -2],
    arcs: [
      [0, 100],
      [100, 0],
    ],
  },
])("slices of $amounts", ({ amounts, arcs }) => {
  expect(arcsOf(amounts).map(({ start, length }) => [start, length])).toEqual(arcs)
})
