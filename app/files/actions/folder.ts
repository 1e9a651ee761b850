/*
 * Asks for a name and creates a folder of that name in the current one. The dialog's submit sends
 * the request, tells of the success and announces the change of the parent folder, in this order,
 * so a failed request does neither.
 */
import { nas } from "../../nas/APIManger.ts"
import { folderChanged } from "../../nas/folderChanges.ts"
import { busy } from "../../session/busy.ts"
import { language } from "../../texts/language.ts"
import { S } from "../../texts/S.ts"
import { FolderPlus } from "../../ui/icons.tsx"
import { nameDialog } from "../../ui/NameDialog.tsx"
import { fileNameValidator } from "../../ui/nameRules.ts"
import { toast } from "../../ui/toasts.ts"
import type { Adding } from "../Action.ts"

export const folder: Adding = {
  label: () => S.newfolder,
  icon: FolderPlus,
  tone: "amber",
  async run({ folder, done }) {
    // Called before the question, so it happens even when no name is given.
    done()
    await nameDialog({
      title: S.newfolder,
      rule: fileNameValidator,
      submit: (name) => busy(() => makeFolder(folder, name)),
    })
  },
}

async function makeFolder(folder: string, name: string) {
  await nas.call("POST", "/filestation/file/mkdir", { query: { dir_path: folder, dir_name: name } })
  toast(createdText(name))
  folderChanged(folder)
  return true
}

/** "Docs Created success", and 创建Docs成功. */
export const createdText = (name: string) =>
  language.current === "en" ? `${name} ${S.create}${S.succeed}` : S.create + name + S.succeed
