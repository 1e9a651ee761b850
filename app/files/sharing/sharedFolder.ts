/*
 * Creates a shared folder on a pool that the user picks, then gives the user who made it the right
 * to write. The action asks for the pool first and the name second, and makeSharedFolder does the
 * requests. Creating must succeed before anything else happens, whereas a failure to set the right
 * is shown and does not undo the folder.
 */
import { APIManger, nas } from "../../nas/APIManger.ts"
import { folderChanged } from "../../nas/folderChanges.ts"
import { Permission, PoolStatus, type Pool } from "../../nas/records.ts"
import { busy } from "../../session/busy.ts"
import { showFailure } from "../../session/showFailure.ts"
import { S } from "../../texts/S.ts"
import { FolderPlus } from "../../ui/icons.tsx"
import { nameDialog } from "../../ui/NameDialog.tsx"
import { shareNameValidator } from "../../ui/nameRules.ts"
import { toast } from "../../ui/toasts.ts"
import type { Adding } from "../Action.ts"
import { createdText } from "../actions/folder.ts"
import { choosePool } from "../choosePool.ts"
import { setRights } from "./members.ts"

/** Makes a folder for many users on a storage pool of its own. */
export const sharedFolder: Adding = {
  label: () => S.newfolder,
  icon: FolderPlus,
  tone: "amber",
  async run({ done }) {
    // Called before the questions, so it also runs when no pool is chosen in the end.
    done()
    const pool = await choosePool(S.choicePool, {
      suits: ({ pool_status }) => pool_status === PoolStatus.normal,
      whenNone: S.choicePoolfirst,
    })
    if (!pool) return
    await nameDialog({
      title: S.newfolder,
      hint: S.enternewName,
      rule: shareNameValidator,
      submit: (name) => busy(() => makeSharedFolder(name, pool)),
    })
  },
}

export async function makeSharedFolder(name: string, { pool_name }: Pick<Pool, "pool_name">) {
  await nas.call("POST", "/share/folder/base", {
    body: {
      description: "",
      enable_admin: 0,
      enable_compress: 0,
      enable_dedup: 0,
      enable_encrypt: 0,
      enable_quota: 0,
      enable_recycle: 1,
      quota_cap: 0,
      share_name: name,
      share_passwd: "",
      storage_pool: pool_name,
      total_cap: 500,
      uint: 1,
      used_cap: 500,
    },
  })
  toast(createdText(name))
  // With byGroups 0 there is no group denial to lift, so setRights sends a single request for this
  // user.
  const creator = { kind: "user", origin: "local", name: APIManger.current.user, own: 0, byGroups: 0 } as const
  // Without this right the folder is there all the same, so it is no reason to try again.
  await setRights(`/share/${name}`, [[creator, Permission.write]]).catch(showFailure)
  // Comes after the attempt to set the right, and is reached even if that failed, as the folder
  // exists by then.
  folderChanged("/share")
  return true
}
