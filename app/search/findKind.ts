import { inItsWords } from "../failures.ts"
import type { Entry } from "../files/Entry.ts"
import { SearchKind } from "../files/search.ts"
import { find, type SearchPath } from "./find.ts"

const { image, video, audio, document, all } = SearchKind

export interface KindSearch {
  path: SearchPath
  /** What the NAS is told beside the kind. */
  sends?: (kind: SearchKind) => Record<string, string | number>
}

/** All files of one kind. The NAS knows no search for all kinds, so they are asked for one after the other. */
export async function findKind({ path, sends }: KindSearch, kind: SearchKind, signal: AbortSignal): Promise<Entry[]> {
  const ask = (one: SearchKind) => find(path, { sort_type: one, ...sends?.(one) }, signal)
  if (kind !== all) return ask(kind)
  const found: Entry[] = []
  for (const one of [image, video, audio, document]) found.push(...(await inItsWords(ask(one))))
  return found
}
