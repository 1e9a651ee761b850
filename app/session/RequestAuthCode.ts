import { makeAutoObservable, runInAction } from "mobx"
import { CloudManager } from "../cloud/CloudManager.ts"

const pauseBetweenCodes = 60

/** SMS codes of the cloud. Their countdown is one for the whole app, whoever asked and for whatever number. */
class AuthCodes {
  /** Seconds until the next code can be asked for; 0 when it can be now. */
  countDown = 0
  private timer?: ReturnType<typeof setInterval>
  /** A code can be checked once; its proof serves until the request that needs it has succeeded. */
  private proof?: { of: string; guid: string }

  constructor() {
    makeAutoObservable<AuthCodes, "timer" | "proof">(this, { timer: false, proof: false })
  }

  async getAuthCodeRequest(phone: string) {
    await CloudManager.requestAuthCode(phone)
    this.proof = undefined
    this.start()
  }

  /** Gives the proof that the phone is the user's. A right code frees the way for the next. */
  async verifyAuthCodeRequest(phone: string, code: string) {
    const of = `${phone} ${code}`
    if (this.proof?.of !== of) {
      this.proof = { of, guid: await CloudManager.verifyAuthCode(phone, code) }
      this.stop()
    }
    return this.proof.guid
  }

  private start() {
    this.stop()
    const end = Date.now() + pauseBetweenCodes * 1000
    this.countDown = pauseBetweenCodes
    // Counts by the clock: a page in the background gets fewer ticks.
    this.timer = setInterval(() => {
      runInAction(() => (this.countDown = Math.max(0, Math.round((end - Date.now()) / 1000))))
      if (this.countDown === 0) this.stop()
    }, 1000)
  }

  private stop() {
    clearInterval(this.timer)
    this.countDown = 0
  }
}

export const RequestAuthCode = new AuthCodes()
