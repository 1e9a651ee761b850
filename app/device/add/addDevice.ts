/*
 * Brings a register code into the account: the cloud gives the serial, binds the device and tells
 * its facts, which then go into the local device list.
 */
import { CloudManager } from "../../cloud/CloudManager.ts"
import { deviceFacts } from "../../cloud/devices.ts"
import { Told } from "../../failures.ts"
import { APIManger } from "../../nas/APIManger.ts"
import { DeviceInfo, Relation } from "../../nas/DeviceInfo.ts"
import { S } from "../../texts/S.ts"

/** Binds a NAS to the cloud account by its register code, once the cloud knows that code. */
export async function addDevice(registerCode: string, deviceName: string, ownedAlready?: string) {
  await CloudManager.reqVerifyCode(registerCode)
  await bindDevice(registerCode, deviceName, ownedAlready)
}

/**
 * Expects a code that was already verified. An ownedAlready of undefined, as addDevice may pass
 * on, takes the default text.
 */
export async function bindDevice(registerCode: string, deviceName: string, ownedAlready = S.hasAddThisDevice) {
  const deviceSerial = await CloudManager.reqGetSerial(registerCode)
  const known = APIManger.devices.find((one) => one.deviceSerial === deviceSerial)
  // Stops before the cloud is asked to bind. A known device with another relation, such as a
  // shared one, goes on and becomes owned.
  if (known?.deviceRelation === Relation.owner) throw new Told(ownedAlready)
  await CloudManager.addDevice(deviceName, registerCode)
  const facts = deviceFacts(await CloudManager.getDevice(deviceSerial))
  // A known device is updated in place, so the list does not get it twice.
  const device = known ?? new DeviceInfo({ deviceSerial })
  const deviceRelation = Relation.owner
  // The new name and relation come after the facts and win over them.
  device.update({ ...facts, deviceName, deviceRelation, shareId: "" })
  if (!known) APIManger.setDevices([...APIManger.devices, device])
}
