import { runInAction } from "mobx"
import { CloudManager } from "../cloud/CloudManager.ts"
import { poll } from "../clock.ts"
import { quietly, Refused, TimedOut, Unreachable } from "../failures.ts"
import { APIManger } from "../nas/APIManger.ts"
import { encryptPassword } from "../nas/cipher.ts"
import { probe, resolveDomain } from "../nas/probe.ts"
import { ResultCode } from "../nas/records.ts"
import type { NasSession } from "../nas/session.ts"
import { isConnected, phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { navigator } from "../ui/navigator.ts"
import { toast } from "../ui/toasts.ts"
import { renewTunnel } from "./connectAgain.ts"
import { refreshDevices, update } from "./refresh.ts"
import { leaveEndedAccount } from "./leaveEndedAccount.ts"
import { resetSession } from "./resetSession.ts"
import { loadNas, login } from "./signInNas.ts"
import { storeLanLogin } from "./storeLanLogin.ts"
import { wake } from "./wake.ts"

const quick = [3, 3] as const

/** Watches over a session every 10 seconds, as long as it lives. */
export function keepAlive(session: NasSession) {
  const watch = new TimeKeepAlive(session)
  void poll(10, async () => session.isUnwatched || watch.check(), session.ended)
}

/** Runs a job during which the session in use is left alone, since the job itself changes it. */
export async function unwatched<Result>(job: () => Promise<Result>): Promise<Result> {
  const { session } = APIManger
  if (session) session.isUnwatched = true
  try {
    return await job()
  } finally {
    if (session) session.isUnwatched = false
  }
}

export class TimeKeepAlive {
  /** The last account check got no answer. One more, and the device counts as off. */
  private failedOnce = false
  /** When the user was last told that the phone has no connection. */
  private toldAt = 0

  constructor(private readonly session: NasSession) {}

  async check() {
    if (!isConnected()) return this.tellNoConnection()
    if (this.session.isOnline) await this.checkAccount()
    if (this.isOver) return
    if (this.session.isTunnelled) return this.checkToken()
    await wake.refresh(this.session).catch(quietly)
    await this.followDomain()
    if (!this.isOver && !this.session.isOnline) await this.lookForDevice()
  }

  /** However fast the demo's clock runs, the notice must not stand there all the time. */
  private tellNoConnection() {
    if (Date.now() - this.toldAt < 9000) return
    this.toldAt = Date.now()
    toast(S.networkError)
  }

  private get isOver() {
    return this.session.ended.aborted
  }

  /** A password changed elsewhere ends the session, and so does a NAS that no longer knows it. */
  private async checkAccount() {
    const { client, password } = this.session
    try {
      const account = await client.call("GET", "/account/user/setting", {
        query: { user_name: client.user },
        timeout: quick,
      })
      this.failedOnce = false
      const isSame = account.passwd === (await encryptPassword(password))
      if (!isSame && !this.isOver) resetSession({ to: "signIn", toast: S.loginInvalid })
    } catch (error) {
      if (this.isOver) return
      if (error instanceof Refused) {
        // A restart ends all sessions of a NAS. `lookForDevice` then opens a new one.
        const wasRestarted = error.code === ResultCode.noSession && !this.session.isTunnelled
        if (wasRestarted) return closeDevice(this.session)
        resetSession({ to: this.session.isTunnelled ? "deviceList" : "signIn", toast: S.checkTokenErr })
      } else if (error instanceof TimedOut || error instanceof Unreachable) {
        if (this.failedOnce) await this.loseDevice()
        // A tunnel does not come back by itself. Whether a new one helps, the next check tells.
        else if (this.session.isTunnelled) await renewTunnel(this.session).catch(quietly)
        this.failedOnce = true
      } else throw error
    }
  }

  private async loseDevice() {
    if (!this.session.isTunnelled) {
      closeDevice(this.session)
      navigator.popToFirst()
      return toast(S.hasClose)
    }
    await refreshDevices().catch(quietly)
    if (!this.isOver) resetSession({ to: "deviceList", toast: S.serverErr1 })
  }

  /** Behind a domain name, the NAS's address may change at any time. */
  private async followDomain() {
    const { address } = this.session
    if (!this.session.isDomain) return
    const now = await resolveDomain(address.domainName)
    if (!now || this.isOver || (now.host === address.host && now.port === address.port)) return
    this.session.moveTo(now)
    storeLanLogin(this.session)
  }

  /** The device was off. When it answers again, the old session goes on or a new one is opened quietly. */
  private async lookForDevice() {
    const { client, address } = this.session
    if (!(await probe(address).catch(quietly))) return
    const isAlive = client.key !== "" && (await client.isAlive(quick).catch(() => false))
    const isRefused = !isAlive && (await loginAgain(this.session).then(() => false, refusedOr))
    if (this.isOver) return
    if (isRefused) resetSession({ to: "signIn", toast: S.serverErr1 })
    else await reopenDevice(this.session)
  }

  private async checkToken() {
    try {
      await CloudManager.getAccountStatus()
    } catch (error) {
      quietly(error)
      if (!this.isOver) leaveEndedAccount(error)
    }
  }
}

/** The NAS does not answer any more: pages show it as off, and the keep-alive looks for it. */
export function closeDevice(session: NasSession) {
  runInAction(() => {
    session.device.isOpen = false
    session.isConnectSus = false
  })
  phone.settings.set("lastOffline", session.address.domainName || session.address.host)
}

/** The NAS is back. */
async function reopenDevice(session: NasSession) {
  runInAction(() => {
    session.device.isOpen = true
    session.isConnectSus = true
  })
  phone.settings.remove("lastOffline")
  await update(session).catch(quietly)
  await wake.refresh(session).catch(quietly)
}

/** Renews the key of a session with the name and password that it holds. */
async function loginAgain(session: NasSession) {
  await login(session.client, session.client.user, session.password)
  await loadNas(session)
}

/** A NAS that says no ends the session; one that is still starting is asked again. */
function refusedOr(error: unknown) {
  quietly(error)
  return error instanceof Refused
}
