import { action, computed, makeObservable, observable, observableRef } from "mobx"
import { inItsWords } from "../failures.ts"
import type { Entry } from "../files/Entry.ts"
import { NasList } from "../files/NasList.ts"
import { SearchKind } from "../files/search.ts"
import { APIManger } from "../nas/APIManger.ts"
import { getFileType, type FileKind } from "../transfers/fileType.ts"
import { find } from "./find.ts"
import { searchHistory } from "./SearchHistory.ts"

/** What the NAS finds for one keyword. Another keyword gets results of its own, so none ever stand under a wrong one. */
class Results extends NasList<Entry> {
  constructor(
    readonly keyword: string,
    folder: string,
    sends: object | undefined,
  ) {
    const query = { nas_get_user: APIManger.current.user, dir_path: folder, key_words: keyword, ...sends }
    super((signal) => inItsWords(find("/filestation/file/keyfind", query, signal)))
  }
}

const fileKinds: Record<SearchKind, readonly FileKind[] | undefined> = {
  [SearchKind.image]: ["img"],
  [SearchKind.video]: ["video"],
  [SearchKind.audio]: ["music"],
  [SearchKind.document]: ["doc", "xls", "ppt", "pdf", "txt"],
  [SearchKind.all]: undefined,
}

/** The search for names in a folder and below it. */
export class NameSearch {
  /** As it stands in the field. Typing alone asks the NAS for nothing. */
  keyword = ""
  kind: SearchKind = SearchKind.all
  /** Undefined while the user looks at the earlier keywords. */
  results: Results | undefined = undefined

  constructor(
    private readonly folder: string,
    private readonly sends?: { used_type: number },
  ) {
    makeObservable(this, {
      keyword: observable,
      kind: observable,
      results: observableRef,
      shown: computed,
      namesakes: computed,
      type: action,
      choose: action,
      search: action,
    })
  }

  /** The results of the chosen kind. */
  get shown() {
    const kinds = fileKinds[this.kind]
    const found = this.results?.entries ?? []
    return kinds ? found.filter(({ name }) => kinds.includes(getFileType(name))) : found
  }

  /** The names that several results have. */
  get namesakes(): ReadonlySet<string> {
    const names = new Set<string>()
    return new Set(this.shown.flatMap(({ name }) => (names.size === names.add(name).size ? name : [])))
  }

  type(keyword: string) {
    this.keyword = keyword
  }

  /** Another kind is a new search: the NAS may have changed meanwhile. */
  async choose(kind: SearchKind) {
    if (kind === this.kind) return
    this.kind = kind
    await this.search()
  }

  /** Searches for what stands in the field; without a keyword the earlier ones are shown again. */
  async search() {
    const { keyword } = this
    if (keyword) void searchHistory().add(keyword)
    if (keyword !== this.results?.keyword) {
      this.results?.stop()
      this.results = keyword ? new Results(keyword, this.folder, this.sends) : undefined
    }
    await this.results?.load()
  }
}
