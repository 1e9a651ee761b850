/*
 * Answers the requests that create, unlock, lock, change and delete the caller's private folder,
 * and the one that moves files into it. The folder's record lies in the spaces store, while being
 * open is a matter of the session. Handlers check the app, the folder and the password first and
 * change the store last, so a refused request leaves the record as it was.
 */
import { type Call, needApp, needSelf, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { queryInt, text, wrong } from "../members.ts"
import { folderToChange } from "./changes.ts"
import { moveInto } from "./jobs.ts"
import { missing } from "./paths.ts"
import type { PrivateFolder } from "./spaces.ts"

const lockTimes = [0, 5, 10, 15, 30, 60]
const firstLockTime = 10

function own(call: Call): PrivateFolder {
  needApp(call, "PrivateSpace")
  const folder = call.nas.spaces.store.value.privateFolders[call.user]
  if (!folder) throw missing()
  return folder
}

/** A new password as the cipher writes it. */
function newKey(call: Call, member: string): string {
  // Decrypting first lets an empty password be refused, which could not be told from its encrypted
  // form.
  const plain = call.nas.cipher.decrypt(text(call.body, member))
  if (plain === "") throw wrong(member)
  return call.nas.cipher.encrypt(plain)
}

function needKey(call: Call, member: string, expected: string | undefined) {
  // Both sides are compared as encrypted text. An expected value of undefined matches no text, so
  // an unknown account is refused like a wrong password.
  if (text(call.body, member) !== expected) throw new Refusal(Code.wrongPassword, "The password is wrong.")
}

export const privateRoutes: Routes = {
  "POST /filestation/space/PrivateDir": async (call) => {
    needApp(call, "PrivateSpace")
    needSelf(call, call.body.nas_get_user)
    const { spaces } = call.nas
    if (spaces.store.value.privateFolders[call.user])
      throw new Refusal(Code.exists, "The private space exists already.")
    const pool = spaces.poolNamed(text(call.body, "pool_name"))
    const name = spaces.freeName(`${call.user}_private`)
    const prompt = text(call.body, "key_propmt")
    await spaces.addPrivate(call.user, { name, pool, key: newKey(call, "key"), prompt, lockMinutes: firstLockTime })
  },

  "POST /filestation/space/PrivateDir/unlock": (call) => {
    // The folder is looked up before the key is compared, so without a folder the answer is that
    // it is missing, not that the password is wrong.
    needKey(call, "key", own(call).key)
    call.nas.privateFolders.unlock(call.session)
  },

  "POST /filestation/space/PrivateDir/lock": (call) => {
    needApp(call, "PrivateSpace")
    // Asks the spaces directly instead of using own, to answer with a code of its own when there
    // is no folder.
    if (!call.nas.spaces.owned("private", call.user))
      throw new Refusal(Code.cannotLock, "There is no private space to lock.")
    call.session.privateOpen = false
  },

  "POST /filestation/space/PrivateDir/Modify": (call) => {
    const folder = own(call)
    needKey(call, "oldkey", folder.key)
    // Key and prompt are both read before the store changes; if either is bad, the old password
    // stays in force.
    const key = newKey(call, "newkey")
    const prompt = text(call.body, "key_propmt")
    call.nas.spaces.store.change(() => Object.assign(folder, { key, prompt }))
    call.nas.privateFolders.lockAll(call.user)
  },

  "DELETE /filestation/space/PrivateDir/Reset": async (call) => {
    // The name is kept from here, since the record is deleted before clear needs it.
    const { name } = own(call)
    const { nas, user } = call
    needSelf(call, call.body.nasUser)
    needKey(call, "nasPasswd", nas.accounts.find(user)?.password)
    nas.spaces.store.change((state) => delete state.privateFolders[user])
    nas.privateFolders.lockAll(user)
    await nas.clear(name)
  },

  "GET /filestation/space/keystatus": (call) => {
    needApp(call, "PrivateSpace")
    // Uses isOpen and not use, so a phone that keeps asking does not hold the folder open.
    return { key_status: call.nas.privateFolders.isOpen(call.session) ? 0 : 1 }
  },

  "GET /filestation/space/LockTime": (call) => ({ Lock_time: own(call).lockMinutes }),

  "POST /filestation/space/modify/LockTime": (call) => {
    const folder = own(call)
    const minutes = queryInt(call.query, "lock_time")
    if (!lockTimes.includes(minutes)) throw wrong("lock_time")
    // The folder is the stored object itself, so setting its field within change is what alters
    // the store.
    call.nas.spaces.store.change(() => (folder.lockMinutes = minutes))
  },

  "POST /filestation/space/private/upload": async (call) => {
    const target = await folderToChange(call, text(call.body, "dest_path"))
    if (call.nas.spaces.of(target.path)!.kind !== "private") throw wrong("dest_path")
    return moveInto(call, await folderToChange(call, text(call.body, "src_path")), target)
  },
}
