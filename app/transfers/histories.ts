import { moved, removed, renamed, type Place } from "./places.ts"
import { quickDocument } from "./QuickDocument.ts"
import { recentFile } from "./RecentFile.ts"

/**
 * Recent files and shortcuts follow what happens on the NAS. Folders take along what lies in them.
 * What goes into the private space is `removed`: nothing outside may name it.
 */
export const remembered = {
  renamed: (entry: Place, name: string) => follow(renamed(entry, name)),
  moved: (entries: readonly Place[], folder: string) => follow(moved(entries, folder)),
  removed: (entries: readonly Place[]) => follow(removed(entries)),
}

async function follow(whereabouts: ReturnType<typeof removed>) {
  await Promise.all([recentFile().follow(whereabouts), quickDocument().follow(whereabouts)])
}
