/*
 * Asks for the cloud password, has the cloud drop the device and then takes it off the app's own
 * list. The password is compared with the one in the cloud session, so a wrong one sends no
 * removal. An owner deletes the device itself; others only give up their share.
 */
import { CloudManager } from "../cloud/CloudManager.ts"
import { APIManger } from "../nas/APIManger.ts"
import { Relation, type DeviceInfo } from "../nas/DeviceInfo.ts"
import { busy } from "../session/busy.ts"
import { unwatched } from "../session/keepAlive.ts"
import { S } from "../texts/S.ts"
import { isPassword } from "../ui/inputRules.ts"
import { passwordDialog } from "../ui/NameDialog.tsx"
import { toast } from "../ui/toasts.ts"

/** Takes a device out of the cloud account, once the user has given its password. True when it is gone. */
export async function removeDevice(device: DeviceInfo): Promise<boolean> {
  // Stays false when the dialog is left without submitting.
  let isRight = false
  await passwordDialog({
    title: S.delServiceRemind,
    text: S.delServiceInfo,
    hint: S.printPasswd,
    ok: S.sureDelete,
    danger: true,
    maxLength: 20,
    rule: passwordFault,
    submit: (password) => {
      isRight = password === CloudManager.session?.password
      if (!isRight) toast(S.printPasswdAgain)
      return true
    },
  })
  if (!isRight) return false
  const isGone = await unwatched(() =>
    busy(async () => {
      if (device.deviceRelation === Relation.owner) await CloudManager.delDevice(device.deviceSerial)
      else await CloudManager.CancelAllShare(device.shareId)
      return true
    }),
  )
  // Only after the cloud has done its part, so a failed removal leaves the device listed.
  if (isGone) APIManger.setDevices(APIManger.devices.filter((one) => one.deviceSerial !== device.deviceSerial))
  return isGone === true
}

function passwordFault(password: string) {
  if (!password) return S.passwdRule3
  // The first broken rule gives the message: "abc" is told about its length, whatever its
  // characters are.
  if (password.length < 6) return S.passwdRule5
  return isPassword(password) ? undefined : S.passwdFormatErr
}
