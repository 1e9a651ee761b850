import { runInAction } from "mobx"
import { CloudManager } from "../cloud/CloudManager.ts"
import { APIManger } from "../nas/APIManger.ts"
import { navigator } from "../ui/navigator.ts"
import { routePage } from "../ui/routeMap.ts"
import { toast } from "../ui/toasts.ts"
import { AlarmInfo } from "./AlarmInfo.ts"
import { isDomainLogin, logins } from "./logins.ts"

interface SessionEnd {
  /** The only screen that is left. The device list keeps the cloud account signed in. */
  to: "signIn" | "cloudSignIn" | "deviceList"
  toast?: string
  /** What the next start remembers: all of it, nothing, or what the sign-in forms show without a password. */
  logins?: "keep" | "forget" | "signOut"
}

/**
 * The only way out of a session. The session's value goes, and with it everything that hangs on it:
 * keep-alive, tunnel, transfers, folders and selections.
 */
export function resetSession(end: SessionEnd) {
  const byDomain = APIManger.session?.isDomain ?? isDomainLogin()
  const isCloud = CloudManager.session !== null
  if (end.logins === "forget") forget()
  if (end.logins === "signOut") rememberForms(isCloud, byDomain)
  if (end.toast) toast(end.toast)
  runInAction(() => {
    if (end.to === "deviceList") navigator.replaceAll(routePage("selectDevice"))
    else if (end.to === "cloudSignIn") navigator.replaceAll(routePage("loginPage"), { isCloudLogin: true })
    else navigator.replaceAll(routePage("loginPage"), { isDomainLogin: byDomain })
    APIManger.enter(null)
    AlarmInfo.deleteMarkMess()
    if (end.to !== "deviceList") {
      CloudManager.use(null)
      APIManger.setDevices([])
    }
  })
}

function forget() {
  logins.last.remove()
  logins.address.remove()
}

/** Names and addresses stay for the next sign-in, passwords go. */
function rememberForms(isCloud: boolean, isDomain: boolean) {
  const address = logins.address.get()
  if (isCloud) logins.address.remove()
  else if (address) logins.address.set({ ...address, passwd: "" })
  const cloud = logins.cloud.get()
  if (cloud) logins.cloud.set({ ...cloud, passwd: "" })
  logins.last.set({ isDomainLogin: isDomain })
}
