import type { Entry } from "../files/Entry.ts"
import { openMenu } from "../files/offered.tsx"
import type { SpaceSpec } from "../files/SpaceSpec.ts"

/** What can be done with something that was found. */
export function openResultMenu(entry: Entry, space: SpaceSpec) {
  void openMenu(["download", "share", "delete", "copy", "move"], { space, entries: [entry], done: () => {} })
}
