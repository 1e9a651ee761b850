import { perSession } from "../nas/APIManger.ts"
import type { NasSession } from "../nas/session.ts"
import { historyFile } from "./historyFile.ts"
import { JsonLinesStore } from "./JsonLinesStore.ts"

/** A file that arrived on the NAS. */
export interface UploadLine {
  /** 2024-05-01 10:20 */
  time: string
  file_name: string
  /** The folder on the NAS. */
  targetPath: string
  isselect: false
}

/** A file that arrived on the phone. */
export interface DownloadLine {
  time: string
  file_name: string
  /** Where a video lies on the phone. */
  innerPath?: string
  /** The folder on the NAS, without "/share". */
  srcpath: string
  /** Where it went, as the user is told: the path on the phone, or the word for its pictures. */
  targetPath: string
  isselect: false
}

/** What has gone through, for each direction. */
class TransformList {
  readonly uploads: JsonLinesStore<UploadLine>
  readonly downloads: JsonLinesStore<DownloadLine>

  constructor(session: NasSession) {
    this.uploads = new JsonLinesStore(historyFile(session, "upload"), isTransferLine)
    this.downloads = new JsonLinesStore(
      historyFile(session, "download"),
      (line) => isTransferLine(line) && typeof line.srcpath === "string",
    )
  }
}

export const transformList = perSession((session) => new TransformList(session))

const isTransferLine = ({ file_name, targetPath }: Partial<UploadLine | DownloadLine>) =>
  typeof file_name === "string" && typeof targetPath === "string"
