import type { Entry } from "../files/Entry.ts"
import { openMenu } from "../files/offered.tsx"
import { openEntry } from "../files/openEntry.ts"
import type { SpaceSpec } from "../files/SpaceSpec.ts"

/** A tap on a result. Folders are only found, not entered: that is what the Files tab is for. */
export function openResult(entry: Entry, space: SpaceSpec) {
  if (!entry.isFolder) void openEntry(entry, space)
}

export function openResultMenu(entry: Entry, space: SpaceSpec) {
  void openMenu(["download", "share", "delete", "copy", "move"], { space, entries: [entry], done: () => {} })
}
