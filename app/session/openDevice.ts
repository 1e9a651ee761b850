import { CloudManager } from "../cloud/CloudManager.ts"
import { closeTunnel, NoTunnel, openTunnel } from "../cloud/tunnel.ts"
import { Failure, Told } from "../failures.ts"
import { APIManger } from "../nas/APIManger.ts"
import type { DeviceInfo } from "../nas/DeviceInfo.ts"
import { NasSession } from "../nas/session.ts"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { toast } from "../ui/toasts.ts"
import { AlarmInfo } from "./AlarmInfo.ts"
import { buildLoginDevice } from "./buildLoginDevice.tsx"
import { busy } from "./busy.ts"
import { enterSession, landing } from "./enter.ts"
import { unwatched } from "./keepAlive.ts"
import { leaveEndedAccount } from "./leaveEndedAccount.ts"
import { logins } from "./logins.ts"

/** Each place where the user chooses a device has its own words for a failure. */
const places = {
  deviceList: {
    noTunnel: () => `${S.connectFail1},${S.stunFail}`,
    noLogin: (reason: string) => reason,
  },
  switchSheet: {
    noTunnel: () => `${S.changeDeviceFail},${S.stunFail}`,
    noLogin: () => S.connectFail1,
  },
}

/**
 * Opens a device of the cloud account: a tunnel, the sign-in to the NAS behind it, and then the new session in place
 * of the old. Until then the old device goes on as if nothing had happened, and the user is told what went wrong.
 * From the device list the user lands on a screen of the new device; from a switch sheet they stay where they are.
 */
export function openDevice(device: DeviceInfo, from: keyof typeof places): Promise<boolean> {
  return unwatched(() => open(device, from))
}

async function open(device: DeviceInfo, from: keyof typeof places): Promise<boolean> {
  const words = places[from]
  const account = CloudManager.session?.token
  const login = logins.device(device.deviceSerial).get()

  // The relay is told the login of this device, never that of the one in use.
  const tunnel = await busy(() =>
    openTunnel(device.deviceSerial, login?.passwd ?? "").catch((error) => {
      if (!(error instanceof Failure)) throw error
      if (leaveEndedAccount(error)) return undefined
      throw new Told(error instanceof NoTunnel ? words.noTunnel() : S.requestTimeout)
    }),
  )
  if (!tunnel) return false

  const isSignedOut = CloudManager.session?.token !== account
  const session = isSignedOut ? undefined : await buildLoginDevice(device, tunnel, login)
  if (!(session instanceof NasSession)) {
    await closeTunnel(tunnel)
    if (session) toast(words.noLogin(session))
    return false
  }

  phone.settings.set("curDeviceSerial", device.deviceSerial)
  AlarmInfo.deleteMarkMess()
  // Without an old device there is no place to stay in.
  const stays = from === "switchSheet" && APIManger.session !== null
  enterSession(session)
  if (stays) toast(`${S.hasChangeSer} ${device.deviceName}`)
  else landing(session)
  return true
}
