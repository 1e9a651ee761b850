import { action, computed, makeObservable, observable } from "mobx"
import { pause } from "../clock.ts"
import { Failure, Unreachable } from "../failures.ts"
import { failureText } from "../session/showFailure.ts"
import type { Transfer } from "./Transfer.ts"

/** All that goes in one direction: a few at a time, in the order in which they came. */
export class TransferQueue {
  /** Running, waiting and failed ones. What has arrived is gone from here. */
  readonly jobs = observable.array<Transfer>([], { deep: false })
  private readonly waiting: Transfer[] = []
  private readonly running = new Map<Transfer, AbortController>()

  constructor(
    private readonly most: number,
    private readonly mayRun: () => boolean,
    private readonly ended: AbortSignal,
  ) {
    makeObservable(this, { isActive: computed, add: action, remove: action })
  }

  get isActive() {
    return this.jobs.some(({ status }) => status.state !== "failed")
  }

  add(jobs: readonly Transfer[]) {
    this.jobs.push(...jobs)
    this.waiting.push(...jobs)
    this.advance()
  }

  /** Gives a transfer up, wherever it stands. */
  remove(job: Transfer) {
    if (!this.jobs.remove(job)) return
    const stop = this.running.get(job)
    if (stop) {
      this.running.delete(job)
      stop.abort()
    } else if (job.status.state === "waiting") this.waiting.splice(this.waiting.indexOf(job), 1)
    if (job.status.state !== "failed") job.end()
    this.advance()
  }

  /** For when `mayRun` may have changed. What has to stop begins anew later. True when something sets off. */
  refresh() {
    const before = this.running.size
    if (this.mayRun()) this.advance()
    else for (const stop of this.running.values()) stop.abort()
    return this.running.size > before
  }

  private advance() {
    if (this.ended.aborted) return
    while (this.running.size < this.most && this.waiting.length && this.mayRun()) void this.run(this.waiting.shift()!)
  }

  private async run(job: Transfer) {
    const stop = new AbortController()
    this.running.set(job, stop)
    job.begin()
    try {
      await job.send(AbortSignal.any([this.ended, stop.signal]))
      this.remove(job)
    } catch (error) {
      // The phone notices a lost connection a moment after what it broke.
      if (error instanceof Unreachable) await pause(1, stop.signal).catch(() => {})
      const wasGivenUp = this.ended.aborted || this.running.get(job) !== stop
      if (wasGivenUp) return
      this.running.delete(job)
      if (stop.signal.aborted || !this.mayRun()) this.putBack(job)
      else this.fail(job, error)
      this.advance()
    }
  }

  private putBack(job: Transfer) {
    job.wait()
    this.waiting.unshift(job)
  }

  private fail(job: Transfer, error: unknown) {
    const isExpected = error instanceof Failure
    if (!isExpected) console.error(error)
    job.fail(isExpected ? failureText(error) : String(error))
    job.end()
  }
}
