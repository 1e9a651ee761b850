import { S } from "../../texts/S.ts"
import { Share } from "../../ui/icons.tsx"
import type { Action } from "../Action.ts"
import { spaceRoots } from "../spaceRoots.ts"
import { teamSpace } from "../spaces.ts"
import { openShareLinkSheet } from "./ShareLinkSheet.tsx"

/** Makes a share link. */
export const share: Action = {
  label: () => S.share,
  icon: Share,
  run: ({ space, entries, done }) => {
    // There a copied link also ends the selecting.
    const isTeamRoot = space === teamSpace && entries[0]!.folder === spaceRoots().of(space)
    return openShareLinkSheet(entries, isTeamRoot ? done : undefined)
  },
}
