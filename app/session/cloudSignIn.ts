import { runInAction } from "mobx"
import { CloudManager, mainland, type CloudSession } from "../cloud/CloudManager.ts"
import { fetchDevices } from "../cloud/devices.ts"
import { CloudRefused, Told } from "../failures.ts"
import { APIManger } from "../nas/APIManger.ts"
import type { DeviceInfo } from "../nas/DeviceInfo.ts"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { navigator } from "../ui/navigator.ts"
import { routePage } from "../ui/routeMap.ts"
import { busy } from "./busy.ts"
import { logins } from "./logins.ts"

/** The cloud's own words are the sign of it, whatever the code. */
const wrongLogin = "Incorrect username or password."

/** Signs in to the cloud account. The user then chooses a device, or adds the first. */
export async function cloudSignIn(username: string, password: string, countryCode: string) {
  const signedIn = await busy(async () => {
    const cloud = await CloudManager.cloueLogin(username, password, countryCode).catch((error) => {
      const isWrong = error instanceof CloudRefused && error.text === wrongLogin
      throw isWrong ? new Told(S.passwdnameerror) : error
    })
    return { cloud, devices: await fetchDevices([], cloud) }
  })
  if (!signedIn) return
  const { cloud, devices } = signedIn
  phone.settings.set("lastPhone", username)
  logins.last.set({ logType: 0, username, passwd: password, ...(countryCode !== mainland && { countryCode }) })
  logins.cloud.set({ username, passwd: password })
  enterAccount(cloud, devices)
  void navigator.open(routePage(devices.length ? "selectDevice" : "welcomePage"))
}

/** Makes an account the one in use. Whatever device was open belongs to what was before. */
export function enterAccount(cloud: CloudSession, devices: DeviceInfo[]) {
  runInAction(() => {
    APIManger.enter(null)
    CloudManager.use(cloud)
    APIManger.setDevices(devices)
  })
}
