/*
 * Gives the starting machine state of the three demo NASes as plain data, looked up by settings
 * id. Small builders fill in disks, alarms and schedules with defaults, and each entry then
 * overrides what is special about it. Pools and disks are joined by the pool's name, so a disk's
 * `pool` has to match a `name` in the same seed; a disk without one is free. The order of pools
 * and schedules counts, as their ids follow from it.
 */
import { PoolStatus } from "../../../app/nas/records.ts"
import type { NasSettings } from "../nas.ts"
import type { AlarmSeed, DiskSeed, MachineSeed } from "./seed.ts"

/**
 * Disks and pools are counted in decimal units, memory in binary ones: 8 * GB is 8,000,000,000
 * bytes, but 8 * GiB is 8,589,934,592.
 */
const GB = 1e9
const GiB = 2 ** 30
const TB = 1e12
/**
 * In seconds, the unit of `ago`: 26 * hour gives 93,600.
 */
const minute = 60
const hour = 60 * minute
const day = 24 * hour

/**
 * Values of `deu_id`. Slots are counted separately for each, so nas1 has a slot 1 of both kinds
 * and a slot number alone does not name a disk.
 */
const sata = 0
const m2 = 1
/**
 * Values of `raid_level`, which are not the RAID numbers themselves: level 5 is 3.
 */
const raid = { level0: 1, level1: 2, level5: 3 }
const test = { never: 0, running: 1, done: 2, failed: 3, cancelled: 4 }
/**
 * A `disk_stat`; `hdd` and `ssd` set 1 unless told otherwise.
 */
const exception = 2

/**
 * The model follows from the size: 4 * TB gives "Norvik HN4000-72". The temperature varies with
 * the slot: slot 3 gets 39, slot 4 gets 36 again. `more` is spread last, so it wins over every
 * default.
 */
const hdd = (slot_id: number, size: number, more: Partial<DiskSeed> = {}): DiskSeed => ({
  deu_id: sata,
  slot_id,
  model: `Norvik HN${size / TB}000-72`,
  disk_cap: size,
  disk_type: 0,
  disk_stat: 1,
  disk_teststat: test.done,
  temperature: 36 + (slot_id % 4),
  ...more,
})

/**
 * Takes size, slot and `disk_stat` from `hdd` and replaces the rest: 500 * GB in slot 2 gives
 * "Norvik SN500 M.2" at 43 degrees. `more` is not handed to `hdd`, because the fields in between
 * would overwrite its `disk_teststat`.
 */
const ssd = (slot_id: number, size: number, more: Partial<DiskSeed> = {}): DiskSeed => ({
  ...hdd(slot_id, size),
  model: `Norvik SN${size / GB} M.2`,
  deu_id: m2,
  disk_type: 1,
  disk_teststat: test.never,
  temperature: 41 + slot_id,
  ...more,
})

const started = (ago: number): AlarmSeed => ({ level: 0, ago, details: "The system has started." })

/**
 * A base to spread into schedules. The spread is shallow: schedules that don't set their own
 * `week_days` share this one array, so it must not be changed in place.
 */
const everyMorning = {
  power_op: 1,
  status: 1,
  plan_type: 0,
  week_days: [],
  op_time: "07:05:00",
  specify_day: 1,
  repeat_cycle: 0,
}

/** In use for years: four pools, each in another state. */
const nas1: MachineSeed = {
  hostName: "haldor-home",
  processors: 4,
  memory: 8 * GiB,
  pools: [
    { name: "pool1", level: raid.level5, status: PoolStatus.normal, filled: 13.3 * TB },
    { name: "pool2", level: raid.level1, status: PoolStatus.degraded, filled: 1.4 * TB, lun: true },
    { name: "pool3", level: raid.level1, status: PoolStatus.rebuilding, filled: 0 },
    { name: "pool4", level: raid.level0, status: PoolStatus.damaged, filled: 0 },
  ],
  disks: [
    hdd(1, 4 * TB, { pool: "pool2", disk_stat: exception, disk_teststat: test.failed, temperature: 52 }),
    hdd(2, 4 * TB, { pool: "pool2" }),
    hdd(3, 8 * TB, { pool: "pool1" }),
    hdd(4, 8 * TB, { pool: "pool1" }),
    hdd(5, 8 * TB, { pool: "pool1", disk_teststat: test.running }),
    hdd(6, 2 * TB, { pool: "pool4", disk_stat: exception, disk_teststat: test.cancelled }),
    hdd(7, 8 * TB),
    hdd(8, 8 * TB, { disk_teststat: test.never }),
    ssd(1, 500 * GB, { pool: "pool3" }),
    ssd(2, 500 * GB, { pool: "pool3" }),
    ssd(3, 1000 * GB),
    ssd(4, 1000 * GB, { disk_stat: exception, disk_teststat: test.failed }),
  ],
  schedules: [
    { ...everyMorning, op_time: "06:30:00" },
    { ...everyMorning, plan_type: 1, week_days: [1, 3, 5] },
    // Disabled, so that nobody's demo goes off by itself.
    { ...everyMorning, power_op: 0, status: 0, plan_type: 2, op_time: "23:45:00", specify_day: 28, repeat_cycle: 1 },
  ],
  alarms: [
    started(40 * day),
    {
      level: 0,
      ago: 12 * day,
      details: "Storage pool pool1 changed to rebuilding status.",
      parameters: "poolStatusChang,2,pool1,重建",
    },
    {
      level: 1,
      ago: 5 * day,
      details: "More than 80% of storage pool pool1 are in use.",
      parameters: "poolSizeUsed,0,pool1",
    },
    {
      level: 2,
      ago: 3 * day,
      details: "The status of hard disk SATA-1 changed to abnormal.",
      parameters: "dikStatusChang,2,1,异常",
    },
    { level: 1, ago: 2 * day, details: "Fan 2 turns slower than it should.", parameters: "fanSpeedLow,0,2" },
    { level: 2, ago: 26 * hour, details: "The power failed and came back. Please check the supply." },
    started(25 * hour),
  ],
  interfaces: [
    { name: "eth1", mac: "7a:3c:10:5e:08:01", connected: true, wakes: true, rate: 1000, mode: "Full" },
    { name: "eth2", mac: "7a:3c:10:5e:08:02", connected: false, wakes: false, rate: 0, mode: "Unknown!" },
  ],
}

/** Just unpacked: ten free disks, enough for a first pool of any level. */
const nas2: MachineSeed = {
  hostName: "haldor-new",
  processors: 2,
  memory: 4 * GiB,
  pools: [],
  disks: [1, 2, 3, 4].map((slot) => hdd(slot, 4 * TB)).concat([1, 2, 3, 4, 5, 6].map((slot) => ssd(slot, 1000 * GB))),
  schedules: [],
  alarms: [],
  interfaces: [
    { name: "eth1", mac: "7a:3c:10:5e:54:01", connected: true, wakes: true, rate: 1000, mode: "Full" },
    { name: "eth2", mac: "7a:3c:10:5e:54:02", connected: false, wakes: false, rate: 0, mode: "Unknown!" },
  ],
}

/** Small, at somebody else's home. */
const nas3: MachineSeed = {
  hostName: "haldor-friend",
  processors: 2,
  memory: 4 * GiB,
  pools: [{ name: "pool1", level: raid.level1, status: PoolStatus.normal, filled: 0.9 * TB }],
  disks: [hdd(1, 2 * TB, { pool: "pool1" }), hdd(2, 2 * TB, { pool: "pool1" }), hdd(3, 2 * TB)],
  schedules: [everyMorning],
  alarms: [started(9 * day)],
  interfaces: [{ name: "eth1", mac: "7a:3c:10:5e:33:01", connected: true, wakes: false, rate: 100, mode: "Half" }],
}

/**
 * The `Record` type demands a seed for every id that `NasSettings` allows.
 */
export const machineSeeds: Record<NasSettings["id"], MachineSeed> = { nas1, nas2, nas3 }
