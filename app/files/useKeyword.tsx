import { useState } from "react"
import type { Entry } from "./Entry.ts"
import { filesNav } from "./FilesNav.ts"
import { askKeyword } from "./search.ts"
import { SearchBox } from "./SearchBox.tsx"

/** A search box that picks from the entries at hand. It asks the NAS for nothing. */
export function useKeyword(fold: (text: string) => string = (text) => text) {
  const [keyword, setKeyword] = useState("")
  const [filter, setFilter] = useState<(entry: Entry) => boolean>()
  const look = (typed = "") => {
    filesNav().selection.clear()
    setKeyword(typed)
    setFilter(() => (typed ? (entry: Entry) => fold(entry.name).includes(fold(typed)) : undefined))
  }
  return {
    filter,
    box: <SearchBox keyword={keyword} onOpen={async () => look(await askKeyword())} />,
    /** Shows everything again. */
    onRefresh: () => look(),
  }
}
