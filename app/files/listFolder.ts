import { runInAction } from "mobx"
import { Refused, Told } from "../failures.ts"
import { APIManger, nas } from "../nas/APIManger.ts"
import { ResultCode, type SharedFolder } from "../nas/records.ts"
import { S } from "../texts/S.ts"
import { toEntry, type Entry, type FolderSetUp } from "./Entry.ts"
import { everyEntry, spaceRoots } from "./spaceRoots.ts"
import type { SpaceSpec } from "./SpaceSpec.ts"

/** Nobody has opened this space yet. */
export class NotOpened extends Told {}

/** A disk that has slept needs its time for a folder of many thousand entries. */
const patience = [5, 60] as const

/** Lists any folder below a space's first one. */
export async function listFolder(path: string, signal?: AbortSignal): Promise<Entry[]> {
  const query = { dir_path: path, ...everyEntry }
  const { file_list } = await nas.call("GET", "/filestation/file/list", { query, timeout: patience, signal })
  return file_list.map((record) => toEntry(record, path))
}

/** Where a space begins, once it is sure that the user may go there and that it has been opened. */
export async function findRoot(space: SpaceSpec) {
  await checkRight(space)
  const root = await spaceRoots().find(space)
  if (!root) throw new NotOpened(S[space.notOpened])
  return root
}

/** Lists a space's first folder. */
export async function listRoot(space: SpaceSpec): Promise<Entry[]> {
  const root = await findRoot(space)
  const { path, used_type } = space.listing
  const query = { dir_path: root, ...everyEntry, used_type }
  const isShare = space.name === "share"
  const [{ file_list }, setUps] = await Promise.all([
    nas.call("GET", path, { query, timeout: patience }).catch((error) => {
      throw error instanceof Refused && error.code === ResultCode.noRight ? new Told(S[space.denied]) : error
    }),
    isShare ? readSetUps() : undefined,
    // Beside these folders stands what only some may do with them.
    isShare ? readRights() : undefined,
  ])
  return file_list.map((record) => ({ ...toEntry(record, root), setUp: setUps?.get(record.file_name) }))
}

/** Throws the words for a user who may not use the space. */
export async function checkRight(space: SpaceSpec) {
  const session = APIManger.current
  if (!session.isOnline) throw new Told(S.nasOfflineRemind)
  if (session.isGranted(space.app)) return
  await readRights()
  if (!session.isGranted(space.app)) throw new Told(S[space.denied])
}

/** An administrator may have changed them since the sign-in. */
async function readRights() {
  const session = APIManger.current
  const query = { account_type: 1, account_name: session.user }
  const { apps } = await nas.call("GET", "/account/app", { query })
  runInAction(() => (session.appPermission = apps))
}

async function readSetUps() {
  const { share_basic_info_list } = await nas.call("GET", "/share/folder/base/list")
  return new Map(share_basic_info_list.map((folder) => [folder.share_name, toSetUp(folder)]))
}

const toSetUp = (folder: SharedFolder): FolderSetUp => ({
  pool: folder.storage_pool,
  isLocked: folder.enable_key === 1,
  isCompressed: folder.enable_compress === 1,
  isDeduplicated: folder.enable_dedup === 1,
  hasQuota: folder.enable_quota === 1,
  hasRecycleBin: folder.enable_recycle === 1,
})
