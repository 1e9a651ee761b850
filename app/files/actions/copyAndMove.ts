import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { Copy, Move } from "../../ui/icons.tsx"
import { toast } from "../../ui/toasts.ts"
import type { Action, ActionContext } from "../Action.ts"
import { isWithin } from "../Entry.ts"
import { openFolderPicker } from "../picker/openFolderPicker.tsx"
import { privateSpace, spaces } from "../spaces.ts"
import { runJob } from "./runJob.ts"

export const copy: Action = {
  label: () => S.copy,
  icon: Copy,
  run: (context) => bringTo("copy", context),
}

export const move: Action = {
  label: () => S.move,
  icon: Move,
  run: (context) => bringTo("move", context),
}

/** Entries stay in their space; only the private one gives to and takes from the others. */
async function bringTo(action: "copy" | "move", { space, entries, done }: ActionContext) {
  const isPrivate = space === privateSpace
  /** A copy beside the original gets a number, which only the private space allows. */
  const areThere = (folder: string) =>
    !(isPrivate && action === "copy") && entries.every((entry) => entry.folder === folder)

  await openFolderPicker({
    space: isPrivate ? spaces : space,
    action,
    async submit(folder) {
      if (areThere(folder) || entries.some(({ path }) => isWithin(folder, path))) {
        toast(S.cantmovecopytohere)
        return false
      }
      return busy(async () => {
        await runJob(action, entries, folder)
        toast(action === "copy" ? S.copysucceed : S.movesucceed)
        return true
      })
    },
  })
  done()
}
