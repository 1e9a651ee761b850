/*
 * Looks a shortcut up on the NAS, then shows its target in the tab it belongs to, or offers to
 * remove it.
 */
import { lookUp } from "../files/findAgain.ts"
import { albumSpace, spaces } from "../files/spaces.ts"
import { busy } from "../session/busy.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { pathOf } from "../transfers/places.ts"
import { quickDocument, type Shortcut } from "../transfers/QuickDocument.ts"
import { confirm } from "../ui/overlays.tsx"
import { home } from "./Home.ts"

/** Goes to a folder that the user keeps at hand. One that is gone can be taken off the page. */
export async function openShortcut(shortcut: Shortcut) {
  if (!gate("privacy", "device")) return
  const isThere = await busy(async () => (await lookUp(shortcut)) !== null)
  if (isThere) show(shortcut)
  // Only a plain false means gone. A lookup that brought no result must not lead to the offer to
  // remove a shortcut.
  if (isThere !== false) return
  const isUnwanted = await confirm({
    title: S.warning,
    text: S.qucikfilenoexist,
    ok: S.removequick,
    cancel: S.complete,
  })
  if (isUnwanted) await quickDocument().remove([shortcut])
}

function show(shortcut: Shortcut) {
  const { used_type } = shortcut
  // The album number is compared first; other values of `used_type` index `spaces` and need an
  // entry there.
  if (used_type === albumSpace.number) home().openAlbum(pathOf(shortcut))
  else home().openFolder(spaces[used_type]!, pathOf(shortcut))
}
