import { isWithin } from "../files/Entry.ts"
import type { NasList } from "../files/NasList.ts"
import { onFolderChange } from "../nas/folderChanges.ts"

/**
 * Searches again when something below the searched folder has changed: one search at a time, however many changes
 * come. Gives the way to end it, which also ends a search that is under way.
 */
export function stayTrue(results: NasList<unknown>, folder: string) {
  let hasChanged = false
  let isSearching = false
  const searchAgain = async () => {
    isSearching = true
    // What happens at once, such as the two ends of a move, is one change.
    await Promise.resolve()
    while (hasChanged) {
      hasChanged = false
      await results.load()
    }
    isSearching = false
  }
  const stopListening = onFolderChange((changed) => {
    if (!isWithin(changed, folder)) return
    hasChanged = true
    if (!isSearching) void searchAgain()
  })
  return () => {
    stopListening()
    hasChanged = false
    results.stop()
  }
}
