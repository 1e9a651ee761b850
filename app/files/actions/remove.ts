/*
 * Deletes the chosen entries once the user has confirmed it. A refusal or a failure leaves the
 * selection as it is.
 */
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { Delete } from "../../ui/icons.tsx"
import { confirm } from "../../ui/overlays.tsx"
import { toast } from "../../ui/toasts.ts"
import type { Action } from "../Action.ts"
import { runJob } from "./runJob.ts"
import { isSharedFolder, removeSharedFolders } from "./sharedFolders.ts"

export const remove: Action = {
  label: () => S.delete,
  icon: Delete,
  danger: true,
  async run({ entries, done }) {
    if (!(await confirm({ text: S.makesuretodeletesharefile, danger: true }))) return
    await busy(async () => {
      // A single entry that isn't a shared folder sends the whole selection to runJob.
      await (entries.every(isSharedFolder) ? removeSharedFolders(entries) : runJob("remove", entries))
      done()
      toast(S.deleteSus)
    })
  },
}
