import type { Disk, PowerSchedule } from "../../../app/nas/records.ts"

/** The first state of a NAS as a machine, as data. It is laid down once, at the first start. */
export interface MachineSeed {
  hostName: string
  /** Threads of the processor. */
  processors: number
  /** Bytes. */
  memory: number
  /** Their ids are 1, 2, 3 … in this order. */
  pools: PoolSeed[]
  disks: DiskSeed[]
  /** Without an id, which they get in this order. */
  schedules: Omit<PowerSchedule, "task_id">[]
  /** Oldest first. */
  alarms: AlarmSeed[]
  /** The first one has the address under which the phone sees the NAS. */
  interfaces: InterfaceSeed[]
}

export interface PoolSeed {
  name: string
  /** `raid_level`; `groups` for nested levels. */
  level: number
  groups?: number
  /** `PoolStatus`. */
  status: number
  /** Bytes in use besides the files that really lie there, so that it looks like a pool of years. */
  filled: number
  /** An iSCSI LUN lies on it. */
  lun?: boolean
}

export interface DiskSeed extends Disk {
  temperature: number
  /** The pool's name; none for a free disk. */
  pool?: string
}

export interface AlarmSeed {
  level: number
  /** Seconds before the first start. */
  ago: number
  details: string
  parameters?: string
}

export interface InterfaceSeed {
  name: string
  mac: string
  connected: boolean
  /** A wake-up packet to it starts the NAS. */
  wakes: boolean
  /** Megabits a second. */
  rate: number
  mode: "Full" | "Half" | "Unknown!"
}
