import type { SharedFolder } from "../../../app/nas/records.ts"
import { needAdmin, needApp, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { int, text } from "../members.ts"
import type { Nas } from "../nas.ts"
import { readableShares } from "./listing.ts"
import { checkName, missing } from "./paths.ts"
import { discard, isTaken } from "./temporary.ts"
import { renameSync } from "node:fs"

/** Shared folders: what lies on a pool for many users, below a name of its own. */
export const shareRoutes: Routes = {
  "GET /share/folder/base/list": (call) => {
    needApp(call, "FileManagement")
    const shares = readableShares(call).map(({ name, pool, locked, recycle }): SharedFolder => ({
      share_name: name,
      storage_pool: call.nas.machine.pools.pool(pool)?.name ?? "",
      enable_compress: 0,
      enable_dedup: 0,
      enable_key: locked ? 1 : 0,
      enable_quota: 0,
      enable_recycle: recycle ? 1 : 0,
    }))
    return { effect_count: shares.length, share_basic_info_list: shares }
  },

  "POST /share/folder/base": async (call) => {
    needApp(call, "ShareManagement")
    const name = checkName(text(call.body, "share_name"))
    const recycle = int(call.body, "enable_recycle", 0, 1) === 1
    call.nas.spaces.refuseTaken(name, Code.shareExists)
    const pool = call.nas.spaces.poolNamed(text(call.body, "storage_pool"))
    await call.nas.spaces.addShared({ name, pool, recycle, locked: false }, call.user)
  },

  "PUT /share/folder/name": (call) => {
    needApp(call, "ShareManagement")
    const { nas } = call
    const folder = shareNamed(nas, text(call.body, "old_share_name"))
    const from = folder.name
    const to = checkName(text(call.body, "new_share_name"))
    nas.spaces.refuseTaken(to, Code.shareExists)
    if (isTaken(nas.spaces.diskOf(to))) throw missing()
    renameSync(nas.spaces.diskOf(from), nas.spaces.diskOf(to))
    nas.spaces.store.change(() => (folder.name = to))
    nas.renamed(`/share/${from}`, `/share/${to}`)
    nas.recycle.spaceRenamed(from, to)
  },

  "DELETE /share/folder/base": async (call) => {
    needApp(call, "ShareManagement")
    const { nas } = call
    const folder = shareNamed(nas, text(call.body, "share_name"))
    nas.spaces.store.change((state) => (state.shared = state.shared.filter((one) => one !== folder)))
    nas.spaceRemoved(folder.name)
    await discard(nas, nas.spaces.diskOf(folder.name))
    await nas.recycle.spaceRemoved(folder.name)
  },

  "POST /filestation/space/dir": async (call) => {
    needAdmin(call)
    const { spaces } = call.nas
    const name = "TeamSpace"
    if (spaces.store.value.team) spaces.refuseTaken(spaces.store.value.team.name)
    await spaces.openTeam(spaces.freeName(name), spaces.poolNamed(text(call.body, "pool_name")))
  },
}

function shareNamed(nas: Nas, name: string) {
  const folder = nas.spaces.store.value.shared.find((one) => one.name === name)
  if (!folder) throw missing()
  return folder
}
