import { makeAutoObservable, observableRef } from "mobx"
import type { Disk } from "../../nas/records.ts"

/** By number, as the NAS counts them. */
export const raidModel = ["JBOD", "RAID0", "RAID1", "RAID5", "RAID6", "RAIDTP", "RAID10", "RAID50", "RAID60"] as const

const [RAID0, RAID1, RAID5, RAID6, RAIDTP, RAID10, RAID50, RAID60] = [1, 2, 3, 4, 5, 6, 7, 8]

interface Choice {
  /** What is chosen until the user takes another. */
  level: number
  offered: readonly number[]
  /** Levels that are built of several arrays, and of how many. */
  groups?: Record<number, number>
}

/** What so many disks allow, from one to ten. More disks allow what ten do. */
const choices: readonly Choice[] = [
  { level: RAID0, offered: [RAID0] },
  { level: RAID1, offered: [RAID0, RAID1] },
  { level: RAID5, offered: [RAID0, RAID5] },
  { level: RAID10, offered: [RAID0, RAID5, RAID6, RAID10], groups: { [RAID10]: 2 } },
  { level: RAIDTP, offered: [RAID0, RAID5, RAID6, RAIDTP] },
  {
    level: RAID10,
    offered: [RAID0, RAID5, RAID6, RAIDTP, RAID10, RAID50],
    groups: { [RAID10]: 3, [RAID50]: 2 },
  },
  { level: RAID0, offered: [RAID0, RAID5, RAID6, RAIDTP] },
  {
    level: RAID0,
    offered: [RAID0, RAID5, RAID6, RAIDTP, RAID10, RAID50, RAID60],
    groups: { [RAID10]: 4, [RAID50]: 2, [RAID60]: 2 },
  },
  { level: RAID0, offered: [RAID0, RAID5, RAID6, RAIDTP, RAID50, RAID60], groups: { [RAID50]: 2, [RAID60]: 2 } },
  {
    level: RAID0,
    offered: [RAID0, RAID5, RAID6, RAIDTP, RAID10, RAID50, RAID60],
    groups: { [RAID10]: 5, [RAID50]: 2, [RAID60]: 2 },
  },
]

/** A pool that is still on paper. */
export class PoolPlan {
  name = ""
  raidLevel = RAID0
  /** In the order in which they were taken. */
  disks: readonly Disk[] = []

  constructor() {
    makeAutoObservable(this, { disks: observableRef })
  }

  get offered() {
    return this.choice.offered
  }

  /** How many arrays the pool is built of; undefined for a level that is one. */
  get groupCount() {
    return this.choice.groups?.[this.raidLevel]
  }

  private get choice() {
    return choices[Math.min(Math.max(this.disks.length, 1), choices.length) - 1]!
  }

  setName(name: string) {
    this.name = name
  }

  setLevel(level: number) {
    if (this.offered.includes(level)) this.raidLevel = level
  }

  /** Another number of disks calls for another level. */
  toggle(disk: Disk) {
    this.disks = this.disks.includes(disk) ? this.disks.filter((one) => one !== disk) : [...this.disks, disk]
    if (this.disks.length <= choices.length) this.raidLevel = this.choice.level
  }

  get request() {
    return {
      pool_name: this.name,
      raid_level: this.raidLevel,
      raid_groupnr: this.groupCount ?? 1,
      pool_id: 0,
      pool_type: 0,
      cache_type: 0,
      raid_vdevnr: this.disks.length,
      disk_list: this.disks.map(({ deu_id, slot_id }) => ({ deu_id, slot_id })),
    }
  }
}
