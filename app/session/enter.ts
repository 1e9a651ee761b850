import { runInAction } from "mobx"
import { CloudManager } from "../cloud/CloudManager.ts"
import { closeTunnel } from "../cloud/tunnel.ts"
import { APIManger } from "../nas/APIManger.ts"
import type { NasSession } from "../nas/session.ts"
import { phone } from "../phone.ts"
import { navigator } from "../ui/navigator.ts"
import { isWeakNasPassword } from "../ui/inputRules.ts"
import { routePage } from "../ui/routeMap.ts"
import { keepAlive } from "./keepAlive.ts"
import { shareCount } from "./refresh.ts"

/** Makes a complete session the one in use. The one before ends, with its tunnel. In the local network no account is needed. */
export function enterSession(session: NasSession) {
  session.ended.addEventListener("abort", () => void closeTunnel(session.tunnel).catch(console.warn))
  runInAction(() => {
    if (!session.isTunnelled) {
      CloudManager.use(null)
      APIManger.setDevices([session.device])
    }
    APIManger.enter(session)
  })
  keepAlive(session)
  void shareCount.read(session)
}

/** After a sign-in without the cloud: this device is shown when a later start does not reach it. */
export function rememberDevice({ device }: NasSession) {
  phone.settings.set("lastDevice", JSON.stringify(device))
}

/** Where a signed-in user stands first. */
export function landing(session: NasSession | null) {
  if (!session) {
    if (APIManger.devices.length) navigator.replaceAll(routePage("selectDevice"))
    else navigator.replaceAll(routePage("welcomePage"))
  } else if (isWeakNasPassword(session.password)) navigator.replaceAll(routePage("modifyPasswd"), { forced: true })
  else if (!leadToFirstPool(session)) navigator.replaceAll(routePage("homePage"))
}

/** A NAS without a pool holds no files yet: its administrator makes one first. */
export function leadToFirstPool(session: NasSession) {
  const isNeeded = session.hasNoPool && session.isAdministrator
  if (isNeeded) void navigator.open(routePage("firstCreatePoolPage"))
  return isNeeded
}
