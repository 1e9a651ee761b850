import type { PhoneFolder, TransferTarget } from "../../phone/contract.ts"
import { nas } from "../nas/APIManger.ts"
import { FileType } from "../nas/records.ts"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { formatMinute } from "../ui/format.ts"
import { fetchFile } from "./fetchFile.ts"
import { getFileType } from "./fileType.ts"
import { nameOnPhone, pathOnPhone } from "./onPhone.ts"
import { pathOf, type Place } from "./places.ts"
import { Transfer } from "./Transfer.ts"
import type { TransferQueue } from "./TransferQueue.ts"
import { transformList, type DownloadLine } from "./TransformList.ts"

/** What can be downloaded: an entry of any list. */
export interface Downloadable extends Place {
  readonly isFolder: boolean
  readonly size: number
}

/** `below` names the folders on the phone that lead to it, each with "/" behind it. */
export function downloadOf(entry: Downloadable, queue: TransferQueue, below = ""): Transfer {
  return entry.isFolder ? new FolderDownload(entry, queue, below) : new Download(entry, below)
}

/** One file on its way to the phone. */
class Download extends Transfer {
  constructor(
    { folder, name, size }: Downloadable,
    private readonly below: string,
  ) {
    super({ folder, name }, size)
  }

  async send(signal: AbortSignal) {
    const history = transformList().downloads
    const whereabouts = await fetchFile(this.place, (from) => this.store(from), {
      onProgress: (done) => this.report(done),
      signal,
    })
    const time = formatMinute(Date.now() / 1000)
    void history.append({ time, file_name: this.place.name, ...whereabouts, isselect: false })
  }

  /** Pictures and videos are told to be among the phone's pictures. */
  private async store(from: TransferTarget): Promise<Pick<DownloadLine, "innerPath" | "srcpath" | "targetPath">> {
    const srcpath = this.place.folder.replace(/^\/share/, "")
    const name = this.below + nameOnPhone(this.place.name)
    const into = async (folder: PhoneFolder) =>
      pathOnPhone(await phone.transfers.download(from, { folder, name, keepBoth: true }))

    const kind = getFileType(this.place.name)
    if (kind === "video") return { innerPath: await into("documents"), srcpath, targetPath: S.photos }
    if (kind !== "img") return { targetPath: await into("external"), srcpath }
    await phone.gallery.save(from, name)
    return { srcpath, targetPath: S.photos }
  }
}

/** A folder: its content takes its place in the queue. */
class FolderDownload extends Transfer {
  constructor(
    { folder, name }: Downloadable,
    private readonly queue: TransferQueue,
    private readonly below: string,
  ) {
    super({ folder, name })
  }

  async send(signal: AbortSignal) {
    const folder = pathOf(this.place)
    const query = { dir_path: folder, page_no: 1, page_nr: 65536, sort_type: 0, used_type: 0 }
    // A large folder on a disk that has slept takes its time.
    const { file_list } = await nas.call("GET", "/filestation/file/list", { query, timeout: [5, 60], signal })
    const below = `${this.below}${nameOnPhone(this.place.name)}/`
    const content = file_list.map(({ file_name, file_type, file_size }) =>
      downloadOf(
        { folder, name: file_name, isFolder: file_type === FileType.folder, size: file_size },
        this.queue,
        below,
      ),
    )
    this.queue.add(content)
  }
}
