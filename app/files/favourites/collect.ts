import { Refused, Told } from "../../failures.ts"
import { APIManger, nas } from "../../nas/APIManger.ts"
import { busy } from "../../session/busy.ts"
import { failureText } from "../../session/showFailure.ts"
import { S } from "../../texts/S.ts"
import { Heart } from "../../ui/icons.tsx"
import { notice } from "../../ui/overlays.tsx"
import { toast } from "../../ui/toasts.ts"
import type { Action } from "../Action.ts"
import type { Entry } from "../Entry.ts"
import { readEntry } from "../findAgain.ts"

/** Puts folders among the favourites of their space. */
export const collect: Action = {
  label: () => S.collect,
  icon: Heart,
  async run({ entries, done }) {
    const gone = await busy(() => missing(entries))
    if (!gone) return
    if (gone === "file") await notice(S.Onlysupportsaddingfolders, S.prompt)
    else {
      const told = await busy(() => add(entries, gone))
      if (!told) return
      toast(told)
    }
    done()
  },
}

/** The folders that are no longer there, or "file" when there is a file among the entries. */
async function missing(entries: readonly Entry[]) {
  const gone = new Set<Entry>()
  // A single file settles it, so files are looked at first.
  for (const entry of entries.toSorted((one, other) => Number(one.isFolder) - Number(other.isFolder))) {
    try {
      if (!(await readEntry(entry)).isFolder) return "file"
    } catch (error) {
      if (error instanceof Told) gone.add(entry)
      // What is closed to the user is refused when it is added.
      else if (!(error instanceof Refused)) throw error
    }
  }
  return gone
}

/** One folder that is refused does not keep out the others. Gives the words on all of it. */
async function add(entries: readonly Entry[], gone: ReadonlySet<Entry>) {
  const refusals = new Set<string>()
  for (const { path, name } of entries.filter((entry) => !gone.has(entry))) {
    const query = { dir_path: path, file_name: name, nas_get_user: APIManger.current.user }
    await nas.call("POST", "/filestation/collect", { query }).catch((error) => {
      if (!(error instanceof Refused)) throw error
      refusals.add(failureText(error))
    })
  }
  const names = entries.filter((entry) => gone.has(entry)).map(({ name }) => name)
  const told = [...refusals, ...(names.length ? [S.fileHasDelete(names.join(", "))] : [])]
  return told.join("\n") || S.collectsucceed
}
