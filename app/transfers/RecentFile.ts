import { computed, makeObservable } from "mobx"
import { perSession } from "../nas/APIManger.ts"
import { formatMinute } from "../ui/format.ts"
import { historyFile } from "./historyFile.ts"
import { JsonLinesStore } from "./JsonLinesStore.ts"
import { pathOf, placeAt, type Place, type Whereabouts } from "./places.ts"

/** A line of the file. Pictures and videos that were sent together share one, with a list in place of each text. */
interface RecentLine {
  time: string
  path: string | string[]
  file_name: string | string[]
  opertype: number
}
const Operation = { opened: 0, uploaded: 1 } as const

/** Something the user opened, or sent to the NAS in one go. */
export interface RecentRecord {
  /** 2024-05-01 10:20 */
  time: string
  wasUploaded: boolean
  files: readonly Place[]
}

/** What the user lately opened or uploaded on this NAS. */
class RecentFile {
  private readonly store: JsonLinesStore<RecentLine>

  constructor(file: string) {
    this.store = new JsonLinesStore(file, isRecentLine)
    makeObservable(this, { records: computed })
  }

  get isRead() {
    return this.store.isRead
  }

  /** Newest first. */
  get records(): readonly RecentRecord[] {
    return this.store.lines
      .map((line) => ({ time: line.time, wasUploaded: line.opertype === Operation.uploaded, files: filesOf(line) }))
      .filter(({ files }) => files.length > 0)
      .toReversed()
  }

  /** A file stands in the list once, as opened last. */
  opened({ folder, name }: Place) {
    const line = { time: formatMinute(Date.now() / 1000), path: folder, file_name: name, opertype: Operation.opened }
    return this.store.edit((lines) => [
      ...lines.filter(({ path, file_name }) => path !== folder || file_name !== name),
      line,
    ])
  }

  uploaded(time: string, files: readonly Place[], areTogether: boolean) {
    const folders = files.map(({ folder }) => folder)
    const names = files.map(({ name }) => name)
    const opertype = Operation.uploaded
    if (areTogether) return this.store.append({ time, path: folders, file_name: names, opertype })
    return this.store.append(...files.map(({ folder, name }) => ({ time, path: folder, file_name: name, opertype })))
  }

  follow(whereabouts: Whereabouts) {
    return this.store.editEach((line) => followed(line, whereabouts))
  }
}

export const recentFile = perSession((session) => new RecentFile(historyFile(session, "RecentFile")))

function isRecentLine({ time, path, file_name }: Partial<RecentLine>) {
  const isSingle = typeof path === "string" && typeof file_name === "string"
  const isGroup = Array.isArray(path) && Array.isArray(file_name) && path.length === file_name.length
  return typeof time === "string" && (isSingle || isGroup)
}

function filesOf({ path, file_name }: RecentLine): Place[] {
  if (!Array.isArray(file_name)) return file_name ? [{ folder: path as string, name: file_name }] : []
  return file_name.map((name, place) => ({ folder: path[place]!, name }))
}

/** The same line when nothing changed, none when nothing of it is left. */
function followed(line: RecentLine, whereabouts: Whereabouts): RecentLine | undefined {
  const before = filesOf(line).map(pathOf)
  const now = before.map(whereabouts)
  if (now.every((path, place) => path === before[place])) return line
  const left = now.filter((path) => path !== undefined).map(placeAt)
  if (!left.length) return undefined
  const folders = left.map(({ folder }) => folder)
  const names = left.map(({ name }) => name)
  const isGroup = Array.isArray(line.file_name)
  return { ...line, path: isGroup ? folders : folders[0]!, file_name: isGroup ? names : names[0]! }
}
