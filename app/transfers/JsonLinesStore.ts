import { makeObservable, observable, observableRef, runInAction } from "mobx"
import { phone } from "../phone.ts"

const toText = (lines: readonly object[]) => lines.map((line) => JSON.stringify(line) + "\n").join("")

/**
 * A list that outlives the app: one JSON object a line, oldest first, in a file of the temporary folder.
 * A line that can't be read costs that line only.
 */
export class JsonLinesStore<Line extends object> {
  /** Empty until the file has been read. */
  lines: readonly Line[] = []
  isRead = false
  private readonly loading: Promise<void>
  /** Steps on the file come one after the other. */
  private saving: Promise<void> = Promise.resolve()
  private unsaved: Line[] = []
  private isFileOutdated = false

  constructor(
    readonly file: string,
    private readonly isLine: (value: Partial<Line>) => boolean,
  ) {
    makeObservable(this, { lines: observableRef, isRead: observable })
    this.loading = this.load()
  }

  async append(...lines: Line[]) {
    await this.loading
    this.show([...this.lines, ...lines])
    this.unsaved.push(...lines)
    await this.save()
  }

  /** Gives the list another content; the same array back means that nothing changes. */
  async edit(change: (lines: readonly Line[]) => readonly Line[]) {
    await this.loading
    const changed = change(this.lines)
    if (changed === this.lines) return
    this.show(changed)
    this.isFileOutdated = true
    await this.save()
  }

  /** Gives lines another content; one that becomes undefined goes. */
  editEach(change: (line: Line) => Line | undefined) {
    return this.edit((lines) => {
      const changed = lines.map(change)
      return changed.every((line, place) => line === lines[place])
        ? lines
        : changed.filter((line) => line !== undefined)
    })
  }

  remove(lines: ReadonlySet<object>) {
    return this.editEach((line) => (lines.has(line) ? undefined : line))
  }

  private async load() {
    const text = await phone.files.readText("temporary", this.file).catch(() => null)
    this.show((text ?? "").split("\n").flatMap((line) => this.read(line) ?? []))
    // Else the next line would be lost together with the broken one.
    this.isFileOutdated = Boolean(text) && !text!.endsWith("\n")
  }

  private read(text: string): Line | undefined {
    try {
      const value = JSON.parse(text) as Line | null
      return value && this.isLine(value) ? value : undefined
    } catch {
      return undefined
    }
  }

  private show(lines: readonly Line[]) {
    runInAction(() => Object.assign(this, { lines, isRead: true }))
  }

  private save() {
    this.saving = this.saving.then(() => this.write())
    return this.saving
  }

  private async write() {
    const added = this.unsaved.splice(0)
    const isWhole = this.isFileOutdated
    if (!isWhole && !added.length) return
    this.isFileOutdated = false
    try {
      if (isWhole) await phone.files.writeText("temporary", this.file, toText(this.lines))
      else await phone.files.appendText("temporary", this.file, toText(added))
    } catch (error) {
      this.isFileOutdated = true
      console.warn(`${this.file} was not written:`, error)
    }
  }
}
