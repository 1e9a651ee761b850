/*
 * Adds the chosen folders to the shortcuts of the quick document, or shows a notice and adds none
 * if there is a file among them.
 */
import { S } from "../../texts/S.ts"
import { quickDocument } from "../../transfers/QuickDocument.ts"
import { Shortcut } from "../../ui/icons.tsx"
import { notice } from "../../ui/overlays.tsx"
import { toast } from "../../ui/toasts.ts"
import type { Action } from "../Action.ts"

/** Puts folders on the first page. */
export const shortcut: Action = {
  label: () => S.quikcmethon,
  icon: Shortcut,
  async run({ space, entries, done }) {
    if (entries.some(({ isFolder }) => !isFolder)) await notice(S.Onlysupportsaddingfolders, S.prompt)
    else {
      await quickDocument().add(entries, space.number)
      toast(S.addSuccess)
    }
    // Also reached after the notice, so the selecting ends either way.
    done()
  },
}
