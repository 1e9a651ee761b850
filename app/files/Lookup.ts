import { makeObservable, observable, runInAction } from "mobx"
import { nas, perSession } from "../nas/APIManger.ts"
import type { Entry } from "./Entry.ts"
import { mayOpen, readMembers } from "./sharing/members.ts"

/** Something about single folders that takes a request each. It is asked only for the entries that come into view. */
export class Lookup<Answer> {
  private readonly answers = new Map<string, Answer>()
  // A list that was loaded again has new entries, so that they are asked about again.
  private readonly asked = new WeakSet<Entry>()

  constructor(private readonly request: (path: string) => Promise<Answer>) {
    makeObservable<Lookup<Answer>, "answers">(this, { answers: observable })
  }

  /** Undefined until `ask` has brought it, and when the NAS doesn't say. */
  of(entry: Entry) {
    return this.answers.get(entry.path)
  }

  async ask(entry: Entry) {
    if (this.asked.has(entry)) return
    this.asked.add(entry)
    const answer = await this.request(entry.path).catch(() => undefined)
    if (answer !== undefined) runInAction(() => this.answers.set(entry.path, answer))
  }
}

/** The user's own right on a folder, a value of `Access`. */
export async function readRight(path: string) {
  const { access } = await nas.call("GET", "/filestation/dir/access", { query: { dir_path: path } })
  return access
}
export const folderRights = perSession(() => new Lookup(readRight))

/** How many users may use a folder that is shared. */
export const memberCounts = perSession(
  () => new Lookup(async (path) => (await readMembers(path, "user", "local")).filter(mayOpen).length),
)
