import { Refusal, refusalOf } from "../call.ts"
import { Code } from "../codes.ts"
import type { Nas } from "../nas.ts"
import { setImmediate as others, setTimeout as pause } from "node:timers/promises"

const keptFor = 10 * 60_000
const replyWithin = 1000
/** A job may keep other requests waiting for this long. */
const breathAfter = 20
const largestBatch = 4000

/** What a running job knows of its task. */
export interface Progress {
  /**
   * Called before each step with the part done after it, 0 to 1. Throws once the task is stopped.
   * Here the switches for slow and failing tasks act.
   */
  to(part: number): Promise<void>
}

/** Works off many items in a few large steps, and a few items in small ones. */
export async function inBatches<Item>(
  items: Item[],
  progress: Progress | undefined,
  act: (batch: Item[]) => Promise<void> | void,
) {
  const size = Math.min(largestBatch, Math.ceil(items.length / 10))
  for (let start = 0; start < items.length; start += size) {
    const batch = items.slice(start, start + size)
    await progress?.to((start + batch.length) / items.length)
    await act(batch)
  }
}

class Task implements Progress {
  private readonly stopped = new AbortController()
  private readonly started = Date.now()
  private readonly least: number
  private part = 0
  private lastBreath = Date.now()
  private shown = 0
  ended?: number
  failure?: Refusal
  /** A search's answer. */
  result?: object
  running: Promise<void> = Promise.resolve()

  constructor(
    readonly user: string,
    private readonly nas: Nas,
  ) {
    this.least = nas.switches.taskSeconds * 1000
  }

  get ratio() {
    const time = this.least > 0 ? Math.min(this.part, (Date.now() - this.started) / this.least) : this.part
    this.shown = this.ended ? 100 : Math.max(this.shown, Math.min(99, Math.floor(time * 100)))
    return this.shown
  }

  async to(part: number) {
    this.stopped.signal.throwIfAborted()
    this.part = part
    if (Date.now() - this.lastBreath > breathAfter) {
      await others()
      this.lastBreath = Date.now()
    }
    const early = this.started + this.least * part - Date.now()
    if (early > 0) await pause(early, undefined, { signal: this.stopped.signal })
    if (this.nas.switches.failTasks && part >= 0.5) throw new Refusal(Code.failed, "The task has failed.")
  }

  stop() {
    this.stopped.abort()
    return this.running
  }
}

/** Long jobs. Each one answers only the user who started it. */
export class Tasks {
  private readonly known = new Map<number, Task>()
  private lastId = 0

  constructor(private readonly nas: Nas) {}

  /** Answers when the job is done, or after a second. */
  async start(user: string, job: (progress: Progress) => Promise<void>) {
    const { id, task } = this.add(user)
    task.running = job(task).then(
      () => this.end(id, task),
      (error: unknown) => this.end(id, task, refusalOf(error)),
    )
    await Promise.race([task.running, pause(replyWithin, undefined, { ref: false })])
    return { task_id: id }
  }

  /** For a search, whose answer is read right after it. */
  keep(user: string, result: object) {
    const { id, task } = this.add(user)
    task.result = result
    this.end(id, task)
    return { task_id: id }
  }

  ratio(user: string, id: number) {
    const task = this.own(user, id)
    if (task.failure) throw task.failure
    return { ratio: task.ratio }
  }

  result(user: string, id: number): object {
    const { result } = this.own(user, id)
    if (!result) throw noTask()
    return result
  }

  async drop(user: string, id: number) {
    if (!this.known.has(id)) return
    const task = this.own(user, id)
    this.known.delete(id)
    await task.stop()
  }

  async stopAll() {
    const tasks = [...this.known.values()]
    this.known.clear()
    await Promise.all(tasks.map((task) => task.stop()))
  }

  private add(user: string) {
    const task = new Task(user, this.nas)
    const id = ++this.lastId
    this.known.set(id, task)
    return { id, task }
  }

  private end(id: number, task: Task, failure?: Refusal) {
    task.ended = Date.now()
    task.failure = failure
    setTimeout(() => this.known.delete(id), keptFor / this.nas.settings.timeScale).unref()
  }

  private own(user: string, id: number): Task {
    const task = this.known.get(id)
    if (!task || task.user !== user) throw noTask()
    return task
  }
}

const noTask = () => new Refusal(Code.noTask, "There is no such task.")
