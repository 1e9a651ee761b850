import type { DeviceInfo } from "../nas/DeviceInfo.ts"

/** "1.5TB/3.62TB"; nothing while the device has not told it. */
export function capacityText({ deviceUsedCapacity: used, deviceTotalCapacity: total }: DeviceInfo) {
  return total === "-" ? "" : `${used}/${total}`
}

/** Four characters at most, the rest cut off, so that a disk never looks fuller than it is. `share` is 0 to 1. */
export function percentText(share: number) {
  const percent = String(Math.round(share * 1e7) / 1e5)
  const text = percent.includes(".") ? percent : `${percent}.0`
  return `${text.slice(0, 4).replace(/\.$/, "")}%`
}
