import { makeAutoObservable } from "mobx"
import { countFileSize } from "../ui/format.ts"
import type { Pool } from "./records.ts"

/** The cloud's words for whose device it is. Stored records and the cloud's pages use them as they stand. */
export const Relation = { owner: "拥有者", sharer: "共享者", none: "" } as const
export type Relation = (typeof Relation)[keyof typeof Relation]

/** The form in which the last device is kept for a start without it. */
export interface StoredDevice {
  deviceName: string
  deviceModel: string
  deviceSerial: string
  deviceVersion: string
  deviceTotalCapacity: string
  deviceUsedCapacity: string
  deviceRelation: string
  deviceStatus: number
  shareId: string
  isOpen: boolean
  ConnectHandle: number
  p2pHttpPort: null
  usedPercent: number
}

/** One NAS as the app knows it. */
export class DeviceInfo {
  deviceName = ""
  deviceModel = ""
  /** The serial under which the cloud knows it; "" for a device reached without the cloud. */
  deviceSerial = ""
  deviceVersion = ""
  deviceTotalCapacity = "-"
  deviceUsedCapacity = "-"
  /** 0 to 1. */
  usedPercent = 0
  deviceRelation: Relation = Relation.none
  /** The cloud's word: 1 online, 0 offline. */
  deviceStatus = 1
  shareId = ""
  /** It runs and answers. */
  isOpen = true

  constructor(known: Partial<DeviceInfo> = {}) {
    makeAutoObservable(this)
    Object.assign(this, known)
  }

  /** Takes over what another reply tells about the same device. */
  update(known: Partial<DeviceInfo>) {
    Object.assign(this, known)
  }

  setPools(pools: Pool[]) {
    const total = pools.reduce((sum, pool) => sum + pool.total_size, 0)
    const used = pools.reduce((sum, pool) => sum + pool.used_size, 0)
    this.deviceTotalCapacity = countFileSize(total)
    this.deviceUsedCapacity = countFileSize(used)
    this.usedPercent = total && used ? used / total : 0
  }

  toJSON(): StoredDevice {
    return {
      deviceName: this.deviceName,
      deviceModel: this.deviceModel,
      deviceSerial: this.deviceSerial,
      deviceVersion: this.deviceVersion,
      deviceTotalCapacity: this.deviceTotalCapacity,
      deviceUsedCapacity: this.deviceUsedCapacity,
      deviceRelation: this.deviceRelation,
      deviceStatus: this.deviceStatus,
      shareId: this.shareId,
      isOpen: false,
      ConnectHandle: 0,
      p2pHttpPort: null,
      usedPercent: this.usedPercent,
    }
  }

  static fromJSON({ ConnectHandle: _, p2pHttpPort: __, ...known }: StoredDevice) {
    return new DeviceInfo({ ...known, deviceRelation: known.deviceRelation as Relation, isOpen: false })
  }
}
