import type { Disk } from "../../../app/nas/records.ts"

interface Level {
  /** Disks for one array; `grown` where an expansion needs fewer. */
  least: number
  grown?: number
  even?: boolean
  /** Built of several arrays, each with at least `least` disks and its own parity. */
  nested?: boolean
  usable(disks: number, groups: number): number
}

/** By `raid_level`: JBOD, RAID0, RAID1, RAID5, RAID6, RAIDTP, RAID10, RAID50, RAID60. */
const levels: Level[] = [
  { least: 1, usable: (disks) => disks },
  { least: 1, usable: (disks) => disks },
  { least: 2, even: true, usable: (disks) => disks / 2 },
  { least: 3, usable: (disks) => disks - 1 },
  { least: 4, usable: (disks) => disks - 2 },
  { least: 5, usable: (disks) => disks - 3 },
  { least: 4, grown: 2, even: true, usable: (disks) => disks / 2 },
  { least: 3, nested: true, usable: (disks, groups) => disks - groups },
  { least: 4, nested: true, usable: (disks, groups) => disks - 2 * groups },
]

export const highestLevel = levels.length - 1

/** Bytes that these disks give as one array (or `groups` of them), undefined when their number does not fit. */
export function usableSize(level: number, disks: Disk[], groups: number): number | undefined {
  const rule = levels[level]!
  const arrays = rule.nested ? groups : 1
  if (rule.nested && groups < 2) return undefined
  return size(rule, disks, arrays, rule.least)
}

/** Bytes that these disks add to a pool of this level, as one further array. */
export function addedSize(level: number, disks: Disk[]): number | undefined {
  const rule = levels[level]!
  return size(rule, disks, 1, rule.grown ?? rule.least)
}

function size(rule: Level, disks: Disk[], arrays: number, least: number) {
  const count = disks.length
  if (count < least * arrays || (rule.even && count % 2)) return undefined
  return rule.usable(count, arrays) * Math.min(...disks.map((disk) => disk.disk_cap))
}
