/*
 * Runs a session's uploads and downloads in two queues that share one obstacle. A change of
 * connection or of `allowFlow` leads to `refresh`, which determines the obstacle again and lets
 * both queues start or stop their transfers. Ending the session stops the queues through `ended`
 * and also removes both listeners.
 */
import { action, makeObservable, observableRef, reaction } from "mobx"
import type { PhoneFile } from "../../phone/contract.ts"
import { perSession } from "../nas/APIManger.ts"
import type { NasSession } from "../nas/session.ts"
import { phone } from "../phone.ts"
import { globalSetting } from "../session/globalSetting.ts"
import { announce } from "./announce.ts"
import { downloadOf, type Downloadable } from "./Download.ts"
import { TransferQueue } from "./TransferQueue.ts"
import { UploadBatch, type UploadTarget } from "./UploadBatch.ts"

/** All transfers of a session. They end with it. */
class TransferEngine {
  /** Why everything has to wait. It goes on by itself when that is over. */
  obstacle = findObstacle()
  readonly uploads: TransferQueue
  readonly downloads: TransferQueue

  constructor(private readonly session: NasSession) {
    const { ended } = session
    // A function, because the queues ask again before each start.
    const mayRun = () => !this.obstacle
    // At most 4 uploads and 8 downloads run at once.
    this.uploads = new TransferQueue(4, mayRun, ended)
    this.downloads = new TransferQueue(8, mayRun, ended)
    makeObservable<this, "refresh">(this, { obstacle: observableRef, refresh: action })

    const refresh = () => this.refresh()
    const stops = [phone.connectivity.onChange(refresh), reaction(() => globalSetting.allowFlow, refresh)]
    ended.addEventListener("abort", () => stops.forEach((stop) => stop()), { once: true })
  }

  get isActive() {
    return this.uploads.isActive || this.downloads.isActive
  }

  upload(files: readonly PhoneFile[], target: UploadTarget) {
    this.uploads.add(new UploadBatch(this.session, this.uploads, files, target).jobs)
  }

  download(entries: readonly Downloadable[]) {
    // A folder is given the queue too, as it later adds its content there.
    this.downloads.add(entries.map((entry) => downloadOf(entry, this.downloads)))
    if (!this.obstacle) announce("download")
  }

  private refresh() {
    // Set before the queues refresh, since their `mayRun` reads it.
    this.obstacle = findObstacle()
    this.uploads.refresh()
    if (this.downloads.refresh()) announce("download")
  }
}

export const transferEngine = perSession((session) => new TransferEngine(session))

/**
 * Mobile data counts as an obstacle only while `allowFlow` is off; undefined means that transfers
 * may run.
 */
function findObstacle() {
  const kind = phone.connectivity.kind()
  if (kind === "none") return "offline"
  return kind === "mobile" && !globalSetting.allowFlow ? "mobileData" : undefined
}
