import { lookUp } from "../files/findAgain.ts"
import { spaces } from "../files/spaces.ts"
import { busy } from "../session/busy.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { quickDocument, type Shortcut } from "../transfers/QuickDocument.ts"
import { confirm } from "../ui/overlays.tsx"
import { home } from "./Home.ts"

/** Goes to a folder that the user keeps at hand. One that is gone can be taken off the page. */
export async function openShortcut(shortcut: Shortcut) {
  if (!gate("privacy", "device")) return
  const isThere = await busy(async () => (await lookUp(shortcut)) !== null)
  if (isThere) home().openFolder(spaces[shortcut.used_type]!, `${shortcut.folder}/${shortcut.name}`)
  if (isThere !== false) return
  const isUnwanted = await confirm({
    title: S.warning,
    text: S.qucikfilenoexist,
    ok: S.removequick,
    cancel: S.complete,
  })
  if (isUnwanted) await quickDocument().remove([shortcut])
}
