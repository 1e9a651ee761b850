/*
 * Lists, makes, renames and deletes shared folders, and opens the one team folder. Each change
 * first checks the caller's app or role and the names in the request. The list of shares lives in
 * the store of `spaces`, and `nas.clear` is called for a name when its share is deleted or before
 * another share takes it over.
 */
import type { SharedFolder } from "../../../app/nas/records.ts"
import { needAdmin, needApp, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { int, text } from "../members.ts"
import type { Nas } from "../nas.ts"
import { readableShares } from "./listing.ts"
import { checkName, missing, placeAt } from "./paths.ts"

/** Shared folders: what lies on a pool for many users, below a name of its own. */
export const shareRoutes: Routes = {
  "GET /share/folder/base/list": (call) => {
    needApp(call, "FileManagement")
    // A locked share is listed too, marked by `enable_key`. A pool that is not found gives an
    // empty name instead of failing the whole list.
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
    call.nas.spaces.refuseTaken(name)
    // Looked up before anything is added, so an unknown pool leaves no share behind.
    const pool = call.nas.spaces.poolNamed(text(call.body, "storage_pool"))
    await call.nas.spaces.addShared({ name, pool, recycle, locked: false }, call.user)
  },

  "PUT /share/folder/name": async (call) => {
    needApp(call, "ShareManagement")
    const { nas } = call
    const folder = shareNamed(nas, text(call.body, "old_share_name"))
    const name = checkName(text(call.body, "new_share_name"))
    nas.spaces.refuseTaken(name)
    // Started but not awaited yet: with a pause here, another request could take the name between
    // `refuseTaken` and the rename.
    const cleared = nas.clear(name)
    nas.renames.rename(placeAt(nas, `/share/${folder.name}`), placeAt(nas, `/share/${name}`))
    await cleared
  },

  "DELETE /share/folder/base": async (call) => {
    needApp(call, "ShareManagement")
    const { nas } = call
    const folder = shareNamed(nas, text(call.body, "share_name"))
    // Compares objects, not names, and so relies on `shareNamed` returning the stored entry
    // itself. The entry goes first, so requests during the clearing no longer find the share.
    nas.spaces.store.change((state) => (state.shared = state.shared.filter((one) => one !== folder)))
    await nas.clear(folder.name)
  },

  "POST /filestation/space/dir": async (call) => {
    needAdmin(call)
    const { spaces } = call.nas
    if (spaces.store.value.team) throw new Refusal(Code.exists, "The team folder exists already.")
    await spaces.openTeam(spaces.freeName("TeamSpace"), spaces.poolNamed(text(call.body, "pool_name")))
  },
}

/**
 * Looks among shared folders only, so the name of a home or of the team counts as missing.
 */
function shareNamed(nas: Nas, name: string) {
  const folder = nas.spaces.store.value.shared.find((one) => one.name === name)
  if (!folder) throw missing()
  return folder
}
