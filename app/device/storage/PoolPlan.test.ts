/*
 * Pins down which RAID levels `PoolPlan` offers and picks for a number of disks, and what ends up
 * in the request. Disks are added one by one through `toggle`, as taps on the page would do.
 */
import { expect, test } from "vitest"
import type { Disk } from "../../nas/records.ts"
import { PoolPlan, raidModel } from "./PoolPlan.ts"

/**
 * Only the two fields that the request reads are filled in. Twelve disks go beyond the ten that
 * have a choice of their own.
 */
const disks = Array.from({ length: 12 }, (_, at) => ({ deu_id: 0, slot_id: at + 1 }) as Disk)

function planWith(count: number) {
  const plan = new PoolPlan()
  for (const disk of disks.slice(0, count)) plan.toggle(disk)
  return plan
}

test.each([
  [1, "RAID0", 1, "RAID0"],
  [2, "RAID1", 1, "RAID0 RAID1"],
  [3, "RAID5", 1, "RAID0 RAID5"],
  [4, "RAID10", 2, "RAID0 RAID5 RAID6 RAID10"],
  [5, "RAIDTP", 1, "RAID0 RAID5 RAID6 RAIDTP"],
  [6, "RAID10", 3, "RAID0 RAID5 RAID6 RAIDTP RAID10 RAID50"],
  [7, "RAID0", 1, "RAID0 RAID5 RAID6 RAIDTP"],
  [9, "RAID0", 1, "RAID0 RAID5 RAID6 RAIDTP RAID50 RAID60"],
  [12, "RAID0", 1, "RAID0 RAID5 RAID6 RAIDTP RAID10 RAID50 RAID60"],
])("%i disks make a %s of %i", (count, level, groups, offered) => {
  const plan = planWith(count)
  expect(plan.offered.map((one) => raidModel[one]).join(" ")).toBe(offered)
  expect(plan.request).toMatchObject({
    raid_level: raidModel.indexOf(level as "RAID0"),
    raid_groupnr: groups,
    raid_vdevnr: count,
  })
})

test("a level of one's own choice comes with its number of arrays, and goes with the next disk", () => {
  const plan = planWith(6)
  // Six disks don't offer RAID60, so the call is ignored and RAID10 with its three arrays stays.
  plan.setLevel(raidModel.indexOf("RAID60"))
  expect(plan.request.raid_groupnr).toBe(3)
  plan.setLevel(raidModel.indexOf("RAID50"))
  expect(plan.request).toMatchObject({ raid_level: 7, raid_groupnr: 2 })
  // Takes the third disk out again. Five disks remain, which brings RAIDTP, number 5, as a single
  // array.
  plan.toggle(disks[2]!)
  expect(plan.request).toMatchObject({ raid_level: 5, raid_groupnr: 1 })
  expect(plan.request.disk_list.map((disk) => disk.slot_id)).toEqual([1, 2, 4, 5, 6])
})
