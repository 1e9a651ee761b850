import { S } from "../../texts/S.ts"
import { Share } from "../../ui/icons.tsx"
import type { Action } from "../Action.ts"
import { openShareLinkSheet } from "./ShareLinkSheet.tsx"

/** Makes a share link. */
export const share: Action = {
  label: () => S.share,
  icon: Share,
  run: ({ entries }) => openShareLinkSheet(entries),
}
