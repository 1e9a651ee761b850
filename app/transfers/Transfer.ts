import { action, makeObservable, observableRef } from "mobx"
import type { Place } from "./places.ts"

interface Status {
  state: "waiting" | "running" | "failed"
  /** Bytes. */
  done: number
  /** Bytes a second. */
  speed: number
  /** What went wrong, in the user's words. */
  failure?: string
}
const waiting: Status = { state: "waiting", done: 0, speed: 0 }

const measuredEvery = 1000

let transfersSoFar = 0

/** Something on its way between phone and NAS, or waiting for it. It holds all it needs, however late it leaves. */
export abstract class Transfer {
  /** Tells it from others of the same name. */
  readonly key = String(++transfersSoFar)
  status = waiting
  private measured = { at: 0, done: 0 }

  constructor(
    /** The NAS's side. */
    readonly place: Place,
    /** Bytes; undefined for what has no size of its own. */
    readonly size?: number,
    /** A picture that shows the file before the NAS has it. */
    readonly preview?: string,
  ) {
    makeObservable(this, { status: observableRef, wait: action, begin: action, fail: action, report: action })
  }

  /** Does the work. Rejects when it did not succeed, and then leaves nothing behind. */
  abstract send(signal: AbortSignal): Promise<void>

  /** Called when nothing more will come of it: it has arrived, failed or was given up. */
  end() {}

  wait() {
    this.status = waiting
  }

  begin() {
    this.measured = { at: Date.now(), done: 0 }
    this.status = { state: "running", done: 0, speed: 0 }
  }

  fail(failure: string) {
    this.status = { ...this.status, state: "failed", speed: 0, failure }
  }

  /** The phone tells several times a second how many bytes have gone through. */
  report(done: number) {
    if (this.status.state !== "running") return
    const now = Date.now()
    const time = now - this.measured.at
    let { speed } = this.status
    if (time >= measuredEvery || !speed) speed = ((done - this.measured.done) / Math.max(time, 1)) * 1000
    if (time >= measuredEvery) this.measured = { at: now, done }
    this.status = { state: "running", done, speed }
  }
}
