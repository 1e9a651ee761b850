import { computed, makeObservable, observableRef, runInAction } from "mobx"
import { perSession } from "../nas/APIManger.ts"
import { phone } from "../phone.ts"
import { historyFile } from "../transfers/historyFile.ts"

type Lines = readonly string[]

/** What a user has searched for, in a file of the temporary folder: a keyword a line, the newest first. */
class SearchHistory {
  private lines: Lines = []
  /** Steps on the file come one after the other. */
  private latest: Promise<void> = Promise.resolve()

  constructor(private readonly file: string) {
    makeObservable<SearchHistory, "lines">(this, { lines: observableRef, keywords: computed })
  }

  /** Each once, however often it was searched for. */
  get keywords(): Lines {
    return [...new Set(this.lines)]
  }

  /** Reads the file again: the phone's temporary files may have been removed. */
  load = () => this.change((lines) => lines)

  add = (keyword: string) => this.change((lines) => [keyword, ...lines])

  clear = () => this.change(() => [])

  private change(edit: (lines: Lines) => Lines) {
    this.latest = this.latest.then(async () => {
      const text = await phone.files.readText("temporary", this.file).catch(() => null)
      const lines = (text ?? "").split("\n").filter(Boolean)
      const changed = edit(lines)
      runInAction(() => (this.lines = changed))
      if (changed === lines) return
      await phone.files
        .writeText("temporary", this.file, changed.map((line) => `${line}\n`).join(""))
        .catch((error) => console.warn("The search history was not written:", error))
    })
    return this.latest
  }
}

export const searchHistory = perSession((session) => new SearchHistory(historyFile(session, "Searchhistory")))
