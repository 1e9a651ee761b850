import { inItsWords } from "../failures.ts"
import { toEntry, type Entry } from "../files/Entry.ts"
import { nas } from "../nas/APIManger.ts"
import type { CallOptions } from "../nas/client.ts"
import type { PathOf } from "../nas/endpoints.ts"

export type SearchPath = Extract<PathOf<"GET">, `${string}find`>

/** Lets the NAS search. It answers when it is through, however long that takes, and gives what it found once. */
export async function find(path: SearchPath, query: CallOptions["query"], signal: AbortSignal): Promise<Entry[]> {
  const options = { signal, timeout: [5] } as const
  const { task_id } = await nas.call("GET", path, { query, ...options })
  const results = nas.call("GET", "/filestation/file/querylist", { query: { task_id }, ...options })
  const { file_list } = await inItsWords(results)
  return file_list.map((record) => toEntry(record, "/share"))
}
