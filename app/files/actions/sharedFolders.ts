import { Refused, Told } from "../../failures.ts"
import { nas } from "../../nas/APIManger.ts"
import { folderChanged } from "../../nas/folderChanges.ts"
import { S } from "../../texts/S.ts"
import { remembered } from "../../transfers/histories.ts"
import type { Entry, FolderSetUp } from "../Entry.ts"
import { listRoot } from "../listFolder.ts"
import { shareSpace } from "../spaces.ts"

/** These are no usual folders: each lies on a pool of its own and is set up for itself. */
export const isSharedFolder = ({ folder }: Entry) => folder === "/share"

/** How a shared folder is set up, also when it was not found in the list of them. */
export async function setUpOf(entry: Entry): Promise<FolderSetUp> {
  const setUp = entry.setUp ?? (await listRoot(shareSpace)).find(({ path }) => path === entry.path)?.setUp
  if (!setUp) throw new Told(S.hasdelete)
  return setUp
}

export async function renameSharedFolder(entry: Entry, name: string) {
  const { pool } = await setUpOf(entry)
  await nas.call("PUT", "/share/folder/name", {
    body: { pool_anme: pool, old_share_name: entry.name, new_share_name: name },
  })
}

/** A refusal keeps one folder and not the others; it is thrown in the end. */
export async function removeSharedFolders(entries: readonly Entry[]) {
  let refusal: Refused | undefined
  try {
    for (const entry of entries) {
      const { pool } = await setUpOf(entry)
      try {
        await nas.call("DELETE", "/share/folder/base", { body: { pool_name: pool, share_name: entry.name } })
        await remembered.removed([entry])
      } catch (error) {
        if (!(error instanceof Refused)) throw error
        refusal ??= error
      }
    }
  } finally {
    folderChanged("/share")
  }
  if (refusal) throw refusal
}
