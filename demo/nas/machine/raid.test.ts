/*
 * Checks the size rules of the RAID levels with disks of size 10, so that an expected size divided
 * by 10 is the number of disks left for data.
 */
import { addedSize, usableSize } from "./raid.ts"
import { expect, test } from "vitest"

const disks = (sizes: number[]) => sizes.map((disk_cap) => ({ disk_cap }) as Parameters<typeof usableSize>[1][number])
const equal = (count: number) => disks(Array(count).fill(10))

// Each case is disk count, groups, expected size. RAID50 with 9 disks in 2 groups gives (9 - 2) *
// 10 = 70; 6 disks in 3 groups would need 3 * 3 = 9.
test.each([
  [
    "JBOD",
    0,
    [
      [0, 1, undefined],
      [1, 1, 10],
      [5, 1, 50],
    ],
  ],
  [
    "RAID0",
    1,
    [
      [1, 1, 10],
      [5, 1, 50],
    ],
  ],
  [
    "RAID1",
    2,
    [
      [1, 1, undefined],
      [2, 1, 10],
      [3, 1, undefined],
      [4, 1, 20],
    ],
  ],
  [
    "RAID5",
    3,
    [
      [2, 1, undefined],
      [3, 1, 20],
      [8, 1, 70],
    ],
  ],
  [
    "RAID6",
    4,
    [
      [3, 1, undefined],
      [4, 1, 20],
    ],
  ],
  [
    "RAIDTP",
    5,
    [
      [4, 1, undefined],
      [5, 1, 20],
    ],
  ],
  [
    "RAID10",
    6,
    [
      [2, 1, undefined],
      [4, 2, 20],
      [5, 2, undefined],
      [6, 3, 30],
    ],
  ],
  [
    "RAID50",
    7,
    [
      [5, 2, undefined],
      [6, 1, undefined],
      [6, 2, 40],
      [6, 3, undefined],
      [9, 2, 70],
    ],
  ],
  [
    "RAID60",
    8,
    [
      [7, 2, undefined],
      [8, 2, 40],
      [10, 2, 60],
    ],
  ],
] as const)("%s gives its usable size, or nothing when the disks don't fit", (_, level, cases) => {
  for (const [count, groups, size] of cases) expect(usableSize(level, equal(count), groups)).toBe(size)
})

test("the smallest disk counts", () => {
  // RAID5 leaves two of three disks, each counted as the smallest: 2 * 4 = 8.
  expect(usableSize(3, disks([10, 4, 8]), 1)).toBe(8)
})

test("a pool grows by one further array, RAID10 by two disks already", () => {
  // Two disks give 2 / 2 * 10 = 10. RAID50 grows by a single array, here (3 - 1) * 10 = 20.
  expect(addedSize(6, equal(2))).toBe(10)
  expect(addedSize(3, equal(2))).toBeUndefined()
  expect(addedSize(7, equal(3))).toBe(20)
  expect(addedSize(8, equal(3))).toBeUndefined()
})
