import { makeAutoObservable } from "mobx"
import { pause } from "../../clock.ts"
import { isConnected } from "../../phone.ts"

/** Seconds until the bar is full, and until the device is looked for: before that it can't be ready. */
interface StartTimes {
  full: number
  look: number
}

/** A device is starting. A bar fills at an even pace; meanwhile somebody looks whether it is back. */
export class StartWait {
  percent = 0

  constructor(private readonly times: StartTimes) {
    makeAutoObservable<StartWait, "times">(this, { times: false })
  }

  /** True as soon as `isBack` says so; false when the bar is full before that. */
  async run(isBack: () => Promise<boolean>, signal: AbortSignal): Promise<boolean> {
    const over = new AbortController()
    const until = AbortSignal.any([signal, over.signal])
    try {
      const isStarted = await Promise.race([this.look(isBack, until), this.fill(until)])
      this.setPercent(100)
      return isStarted
    } finally {
      over.abort()
    }
  }

  private async look(isBack: () => Promise<boolean>, signal: AbortSignal) {
    await pause(this.times.look, signal)
    while (!(await isBack())) await pause(1, signal)
    return true
  }

  /** The time without a connection doesn't count: nobody could have seen the device. */
  private async fill(signal: AbortSignal) {
    while (this.percent < 100) {
      await pause(this.times.full / 100, signal)
      if (isConnected()) this.setPercent(this.percent + 1)
    }
    return false
  }

  private setPercent(percent: number) {
    this.percent = percent
  }
}
