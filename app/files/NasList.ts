import { action, makeObservable, observable, observableRef } from "mobx"
import { Failure, Refused } from "../failures.ts"
import { showFailure } from "../session/showFailure.ts"

/** A list as the NAS told it last. */
export class NasList<Item> {
  entries: readonly Item[] = []
  status: "new" | "loading" | "ready" | "failed" = "new"
  /** Why there is nothing to show. */
  failure: Failure | undefined = undefined
  private request: AbortController | undefined = undefined

  constructor(private readonly read: (signal: AbortSignal) => Promise<readonly Item[]>) {
    makeObservable<NasList<Item>, "settle" | "fail">(this, {
      entries: observableRef,
      status: observable,
      failure: observableRef,
      load: action,
      settle: action,
      fail: action,
    })
  }

  /** Asks the NAS, again if need be. The entries shown so far stay until the reply; only the newest reply counts. */
  async load() {
    this.stop()
    const { signal } = (this.request = new AbortController())
    if (this.status !== "ready") this.status = "loading"
    try {
      const entries = await this.read(signal)
      if (!signal.aborted) this.settle(entries)
    } catch (error) {
      if (!(error instanceof Failure)) throw error
      if (!signal.aborted) this.fail(error)
    }
  }

  /** Nobody waits for the reply any more. */
  stop() {
    this.request?.abort()
  }

  private settle(entries: readonly Item[]) {
    this.entries = entries
    this.status = "ready"
    this.failure = undefined
  }

  private fail(failure: Failure) {
    // Without a reply, what was listed may still hold. A refusal says that it doesn't.
    if (this.status === "ready" && !(failure instanceof Refused)) return showFailure(failure)
    this.entries = []
    this.status = "failed"
    this.failure = failure
  }
}
