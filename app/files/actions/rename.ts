/*
 * Asks for a new name for one entry and gives it on the NAS. Shared folders have their own rule
 * for names and their own request; the steps after that are the same for both. The selecting ends
 * only if a name was accepted.
 */
import { nas } from "../../nas/APIManger.ts"
import { folderChanged } from "../../nas/folderChanges.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { remembered } from "../../transfers/histories.ts"
import { Rename } from "../../ui/icons.tsx"
import { nameDialog } from "../../ui/NameDialog.tsx"
import { fileNameValidator, shareNameValidator } from "../../ui/nameRules.ts"
import type { Action } from "../Action.ts"
import type { Entry } from "../Entry.ts"
import { isSharedFolder, renameSharedFolder } from "./sharedFolders.ts"

export const rename: Action = {
  label: () => S.rename,
  icon: Rename,
  appliesTo: ({ length }) => length === 1,
  async run({ entries, done }) {
    const entry = entries[0]!
    const renamed = await nameDialog({
      title: S.rename,
      hint: S.enternewName,
      initial: entry.name,
      keepExtension: !entry.isFolder,
      rule: isSharedFolder(entry) ? shareNameValidator : fileNameValidator,
      submit: (name) => busy(() => giveName(entry, name)),
    })
    if (renamed) done()
  },
}

async function giveName(entry: Entry, name: string) {
  const query = { dir_path: entry.folder, old_name: entry.name, new_name: name }
  if (isSharedFolder(entry)) await renameSharedFolder(entry, name)
  else await nas.call("PUT", "/filestation/file/rename", { query })
  // Comes after the request, so recent files and shortcuts take the new name only when the NAS has
  // accepted it.
  await remembered.renamed(entry, name)
  folderChanged(entry.folder)
  return true
}
