/*
 * Shows the account's devices in a sheet, with the current one selected, and opens the one that is
 * picked. The list is refreshed first, so names and states are recent when the sheet appears. A
 * last entry leads to adding a device instead, for which a cloud session is needed.
 */
import { CloudManager } from "../cloud/CloudManager.ts"
import { APIManger } from "../nas/APIManger.ts"
import type { DeviceInfo } from "../nas/DeviceInfo.ts"
import { busy } from "../session/busy.ts"
import { gate } from "../session/gate.ts"
import { openDevice } from "../session/openDevice.ts"
import { updateDevice } from "../session/refresh.ts"
import { S } from "../texts/S.ts"
import { AddRound, Device } from "../ui/icons.tsx"
import { navigator } from "../ui/navigator.ts"
import { choose } from "../ui/overlays.tsx"
import { toast } from "../ui/toasts.ts"
import { capacityText } from "./capacityText.ts"
import { RelationBadge, StateMark } from "./marks.tsx"

/** Lets the user go on with another device of the account, or add one. True when another is in use now. */
export async function chooseDevice(): Promise<boolean> {
  // The privacy gate comes before any request. If the refresh does not succeed, no sheet opens and
  // the old device stays in use.
  if (!gate("privacy") || !(await busy(updateDevice))) return false
  const { device: current } = APIManger.current
  const chosen = await choose<DeviceInfo | "new">({
    title: S.changeService,
    selected: current,
    options: [...APIManger.devices.map(option), { value: "new", label: S.addService, icon: AddRound }],
  })
  if (chosen === "new") await addDevice()
  // Only a DeviceInfo is an object: "new" and a dismissed sheet both give false here. So does the
  // current device, which is not opened again.
  return chosen instanceof Object && chosen !== current && openDevice(chosen, "switchSheet")
}

const option = (device: DeviceInfo) => ({
  value: device,
  icon: Device,
  label: (
    <>
      {device.deviceName} <RelationBadge relation={device.deviceRelation} />
    </>
  ),
  note: (
    <>
      <StateMark isGood={device.deviceStatus !== 0}>{device.deviceStatus === 0 ? S.deviceOff : S.deviceOn}</StateMark>
      {capacityText(device)}
    </>
  ),
})

async function addDevice() {
  // Without a cloud session there is no account to add to, so a toast is all that happens.
  if (!CloudManager.session) return toast(S.loginCloud)
  await navigator.openRoute("autoFindDevicePage")
}
