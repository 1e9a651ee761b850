import { DeviceInfo, Relation } from "../nas/DeviceInfo.ts"
import { CloudManager } from "./CloudManager.ts"
import type { CloudDevice, DeviceShare } from "./records.ts"

/** What the cloud tells of a device that the account may open. */
type KnownDevice = Pick<
  DeviceInfo,
  "deviceName" | "deviceModel" | "deviceSerial" | "deviceVersion" | "deviceStatus" | "deviceRelation" | "shareId"
>

/** What the cloud does not know of a device stays empty. */
export function deviceFacts({ deviceModel, deviceVersion, status }: Omit<CloudDevice, "deviceName" | "isShared">) {
  return { deviceModel: deviceModel ?? "", deviceVersion: deviceVersion ?? "", deviceStatus: status ?? 0 }
}

/** Picks the devices that the account may open: its own, and those shared with it by a share in force. */
function cloudDevices(own: CloudDevice[], shared: DeviceShare[]): KnownDevice[] {
  const shares = new Map(shared.map((share) => [share.deviceSerial, share]))
  return own.flatMap((entry) => {
    if (entry.status !== 0 && !entry.deviceModel?.startsWith("QV")) return []
    const share = shares.get(entry.deviceSerial)
    const isShared = entry.isShared === 2 && share?.shareType === 1
    if (entry.isShared !== 0 && !isShared) return []
    return {
      ...deviceFacts(entry),
      deviceName: entry.deviceName ?? "",
      deviceSerial: entry.deviceSerial,
      deviceRelation: isShared ? Relation.sharer : Relation.owner,
      shareId: isShared ? share!.shareId : "",
    }
  })
}

/** Asks the cloud for the devices of an account. One that the app knows already keeps its record and its capacities. */
export async function fetchDevices(known: DeviceInfo[], of?: { host: string; token: string }): Promise<DeviceInfo[]> {
  const [own, shared] = await Promise.all([CloudManager.getDeviceList(of), CloudManager.getAllSharedRecord(of)])
  return cloudDevices(own, shared).map((entry) => {
    const device = known.find((one) => one.deviceSerial === entry.deviceSerial)
    if (!device) return new DeviceInfo(entry)
    device.update(entry)
    return device
  })
}
