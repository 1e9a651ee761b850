import { CloudManager } from "../../cloud/CloudManager.ts"
import { Told } from "../../failures.ts"
import { APIManger } from "../../nas/APIManger.ts"
import { DeviceInfo, Relation } from "../../nas/DeviceInfo.ts"
import { S } from "../../texts/S.ts"

/** Binds a NAS to the cloud account by its register code. */
export async function addDevice(registerCode: string, deviceName: string, ownedAlready = S.hasAddThisDevice) {
  await CloudManager.reqVerifyCode(registerCode)
  const deviceSerial = await CloudManager.reqGetSerial(registerCode)
  const known = APIManger.devices.find((one) => one.deviceSerial === deviceSerial)
  if (known?.deviceRelation === Relation.owner) throw new Told(ownedAlready)
  await CloudManager.addDevice(deviceName, registerCode)
  const { deviceModel, deviceVersion, status } = await CloudManager.getDevice(deviceSerial)
  const device = known ?? new DeviceInfo({ deviceSerial })
  const deviceRelation = Relation.owner
  device.update({ deviceName, deviceModel, deviceVersion, deviceStatus: status, deviceRelation, shareId: "" })
  if (!known) APIManger.setDevices([...APIManger.devices, device])
}
