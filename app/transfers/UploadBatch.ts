import type { PhoneFile } from "../../phone/contract.ts"
import { Refused, Told } from "../failures.ts"
import { folderChanged } from "../nas/folderChanges.ts"
import { Access } from "../nas/records.ts"
import type { NasSession } from "../nas/session.ts"
import { showFailure } from "../session/showFailure.ts"
import { S } from "../texts/S.ts"
import { formatMinute } from "../ui/format.ts"
import { announce } from "./announce.ts"
import { getFileType, isImgVideo } from "./fileType.ts"
import type { Place } from "./places.ts"
import { recentFile } from "./RecentFile.ts"
import type { TransferQueue } from "./TransferQueue.ts"
import { transformList } from "./TransformList.ts"
import { Upload } from "./Upload.ts"

export interface UploadTarget {
  /** The folder on the NAS. */
  folder: string
  /** In the private space: the first page then tells nothing of it. */
  isPrivate?: boolean
}

/** Files that were picked together. The NAS is asked once whether it takes them all. */
export class UploadBatch {
  readonly jobs: readonly Upload[]
  private readonly history = transformList().uploads
  private readonly recent = recentFile()
  private readonly arrived = new Map<Upload, Place>()
  private time = ""
  private left: number
  private checking?: Promise<void>

  constructor(
    readonly session: NasSession,
    private readonly queue: TransferQueue,
    private readonly files: readonly PhoneFile[],
    readonly target: UploadTarget,
  ) {
    this.left = files.length
    this.jobs = files.map((file) => new Upload(file, this))
  }

  /** Every file waits for this. When the NAS takes none of them, they all leave the queue. */
  check() {
    return (this.checking ??= this.ask().catch((error: unknown) => {
      this.checking = undefined
      if (error instanceof Refused || error instanceof Told) {
        showFailure(error)
        for (const job of this.jobs) this.queue.remove(job)
      }
      throw error
    }))
  }

  /** `name` is the one that the NAS gave it. */
  record(job: Upload, name: string) {
    const { folder } = this.target
    this.arrived.set(job, { folder, name })
    void this.history.append({ time: this.time, file_name: name, targetPath: folder, isselect: false })
  }

  /** One file less to wait for, whether it has arrived or not. */
  endOne() {
    if (--this.left || !this.arrived.size) return
    folderChanged(this.target.folder)
    const first = this.files[0]!.name
    const isRemembered = !this.target.isPrivate && !["unknow", "dir"].includes(getFileType(first))
    const inOrder = this.jobs.flatMap((job) => this.arrived.get(job) ?? [])
    if (isRemembered) void this.recent.uploaded(this.time, inOrder, isImgVideo(first))
  }

  private async ask() {
    const query = { dir_path: this.target.folder }
    const { client, ended } = this.session
    const { access, free_cap } = await client.call("GET", "/filestation/dir/access", { query, signal: ended })
    if (access !== Access.write) throw new Told(S.Insufficientpermissions)
    if (free_cap < this.files.reduce((sum, file) => sum + file.size, 0)) throw new Told(S.NOSpace)
    this.time = formatMinute(Date.now() / 1000)
    announce("upload")
  }
}
