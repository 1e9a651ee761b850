import { computed, makeObservable } from "mobx"
import { perSession } from "../nas/APIManger.ts"
import { FileType } from "../nas/records.ts"
import { historyFile } from "./historyFile.ts"
import { JsonLinesStore } from "./JsonLinesStore.ts"
import { pathOf, placeAt, type Place, type Whereabouts } from "./places.ts"

/** A line of the file. Others may have written more into it, which stays. */
interface QuickLine {
  file_name: string
  /** The folder that holds it. */
  Path: string
  type?: number
  used_type: number
}

/** The number of a space; 3 for an album. */
type ShortcutType = 0 | 1 | 2 | 3

/** A folder or album that the user wants to have at hand. */
export interface Shortcut extends Place {
  used_type: ShortcutType
}

export const shortcutKey = (shortcut: Shortcut) => shortcut.used_type + pathOf(shortcut)
const toShortcut = ({ Path, file_name, used_type }: QuickLine) =>
  ({ folder: Path, name: file_name, used_type }) as Shortcut

/** The folders and albums on the first page. */
class QuickDocument {
  private readonly store: JsonLinesStore<QuickLine>

  constructor(file: string) {
    this.store = new JsonLinesStore(file, isQuickLine)
    makeObservable(this, { shortcuts: computed })
  }

  get isRead() {
    return this.store.isRead
  }

  /** Newest first. */
  get shortcuts(): readonly Shortcut[] {
    return this.store.lines.map(toShortcut).toReversed()
  }

  /** Those that are there already stay as they are. */
  add(folders: readonly Place[], used_type: ShortcutType) {
    return this.store.edit((lines) => {
      const known = new Set(lines.map((line) => shortcutKey(toShortcut(line))))
      const added = folders
        .filter(({ folder, name }) => !known.has(shortcutKey({ folder, name, used_type })))
        .map(({ folder, name }) => ({ file_name: name, Path: folder, type: FileType.folder, used_type }))
      return added.length ? [...lines, ...added] : lines
    })
  }

  remove(shortcuts: readonly Shortcut[]) {
    const gone = new Set(shortcuts.map(shortcutKey))
    return this.store.editEach((line) => (gone.has(shortcutKey(toShortcut(line))) ? undefined : line))
  }

  follow(whereabouts: Whereabouts) {
    return this.store.editEach((line) => followed(line, whereabouts))
  }
}

export const quickDocument = perSession((session) => new QuickDocument(historyFile(session, "quikcdoc")))

const isQuickLine = ({ file_name, Path, used_type }: Partial<QuickLine>) =>
  typeof file_name === "string" && typeof Path === "string" && [0, 1, 2, 3].includes(used_type!)

function followed(line: QuickLine, whereabouts: Whereabouts): QuickLine | undefined {
  const before = pathOf(toShortcut(line))
  const now = whereabouts(before)
  if (now === before) return line
  if (now === undefined) return undefined
  const { folder, name } = placeAt(now)
  return { ...line, Path: folder, file_name: name }
}
