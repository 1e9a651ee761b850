/*
 * Runs one private folder of "admin" through its life: unlocking, use, locking, a new password,
 * deletion and a new start. The tests share one machine and one session, and each builds on what
 * the ones before left behind, so their order matters. The folder stays open from the first test
 * until the lock time test, and the password set in the fourth step from the end is the one that
 * later unlocks and resets meet.
 */
import { job, named, oneNas } from "./cases.ts"
import { password } from "./testFiles.ts"
import { beforeAll, expect, test, vi } from "vitest"

const used = oneNas()
let session: ReturnType<typeof used.nas.nas.sessions.open>
beforeAll(() => {
  session = used.nas.nas.sessions.open("admin")
})
const space = "/filestation/space"
const folder = "/share/admin_private"
const list = `GET /filestation/file/list?dir_path=${folder}`
/**
 * The default session is read at each call, so it is the one that beforeAll has opened by then.
 * The user comes from the session, which keeps both in step.
 */
const ask = (request: string, body?: object, inSession = session) =>
  used.nas.ask(inSession.user, request, body, inSession)
const cipher = (plain: string) => used.nas.nas.cipher.encrypt(plain)
const unlock = (plain: string) => ask(`POST ${space}/PrivateDir/unlock`, { key: cipher(plain) })
const status = async () => (await ask(`GET ${space}/keystatus`)).data.key_status

test("it opens with its password, for this session only", async () => {
  expect(await unlock("wrong")).toMatchObject({ code: 426 })
  // A wrong password leaves the folder as it was: status 1 means locked, and listing is refused
  // with 124.
  expect([await status(), (await ask(list)).code]).toEqual([1, 124])
  expect(await unlock("Open.1234")).toMatchObject({ code: 0 })
  expect([await status(), await ask(list)]).toMatchObject([0, { code: 0, data: { file_list: named("diary.txt") } }])
  // A second session of the same user stays locked, because unlocking marks only the session that
  // asked.
  expect(await ask(list, undefined, used.nas.nas.sessions.open("admin"))).toMatchObject({ code: 124 })
})

test("its files are searched while it is open, and never linked or shared", async () => {
  // The capital key word finds "diary.txt", so the search ignores case.
  const search = `GET /filestation/file/keyfind?nas_get_user=admin&dir_path=${folder}&key_words=DIA`
  const { data } = await ask(search)
  expect(await ask(`GET /filestation/file/querylist?task_id=${data.task_id}`)).toMatchObject({
    data: { file_list: named("diary.txt") },
  })
  const share = {
    dir_path: folder,
    share_files: [{ file_name: "diary.txt", file_type: 0 }],
    expiration: 0,
    tm_limit: 1,
    share_type: 1,
    passwd: "",
  }
  // Refused although the folder is open in this session: being able to read it is not enough to
  // share from it.
  expect(await ask("POST /filestation/share", share)).toMatchObject({ code: 124 })
})

test("files move in, and are removed for good", async () => {
  await ask("POST /filestation/file/mkdir?dir_path=/share/admin&dir_name=Letters")
  const into = job({ src_path: "/share/admin", dest_path: folder }, "Letters")
  expect(await ask("POST /filestation/space/private/upload", into)).toMatchObject({ code: 0 })
  expect((await ask(list)).data).toMatchObject({ file_list: named("Letters", "diary.txt") })
  // The upload request only moves into a private folder, so the same entry is refused with 8 on
  // its way out to Docs.
  const elsewhere = job({ src_path: folder, dest_path: "/share/Docs" }, "Letters")
  expect(await ask("POST /filestation/space/private/upload", elsewhere)).toMatchObject({ code: 8 })
  expect(await ask("POST /filestation/file/remove", job({ dir_path: folder }, "Letters"))).toMatchObject({ code: 0 })
  // Nothing arrived in the bin of the home either, neither by the move out of it nor by the
  // removal.
  expect((await ask("GET /filestation/personal/recycle/list?dir_path=/share/admin")).data).toEqual({ file_list: [] })
})

test("it locks itself after its time without use; being asked about is no use", async () => {
  expect(await ask(`POST ${space}/modify/LockTime?lock_time=7`)).toMatchObject({ code: 8 })
  expect(await ask(`POST ${space}/modify/LockTime?lock_time=5`)).toMatchObject({ code: 0 })
  expect(await ask(`GET ${space}/LockTime`)).toMatchObject({ data: { Lock_time: 5 } })
  const start = Date.now()
  const minutes = (count: number) => vi.setSystemTime(start + count * 60_000)
  // Only Date is faked. Real timers keep running, so requests to the machine can still finish.
  vi.useFakeTimers({ toFake: ["Date"] })
  await ask(list)
  minutes(4)
  await ask(list)
  minutes(8)
  // At minute 8 the last use was at minute 4, which is 4 idle minutes of 5. Had this question
  // counted as use, the folder would still be open at minute 9.1; instead 5.1 idle minutes have
  // passed and it is locked.
  expect(await status()).toBe(0)
  minutes(9.1)
  expect([await status(), (await ask(list)).code]).toEqual([1, 124])
  vi.useRealTimers()
})

test("a new password locks all sessions", async () => {
  const change = (oldkey: string, newkey: string) =>
    ask(`POST ${space}/PrivateDir/Modify`, { oldkey: cipher(oldkey), newkey: cipher(newkey), key_propmt: "new" })
  await unlock("Open.1234")
  expect(await change("wrong", "Other.1234")).toMatchObject({ code: 426 })
  // The awaits in the array run from left to right: still open after the failed change, then
  // changed, then locked in the session that made the change too.
  expect([await status(), await change("Open.1234", "Other.1234"), await status()]).toMatchObject([0, { code: 0 }, 1])
  expect([await unlock("Open.1234"), await unlock("Other.1234")]).toMatchObject([{ code: 426 }, { code: 0 }])
  expect([await ask(`POST ${space}/PrivateDir/lock`), await status()]).toMatchObject([{ code: 0 }, 1])
})

test("only the account's password deletes it; then a new one can be made", async () => {
  const reset = (plain: string) =>
    ask(`DELETE ${space}/PrivateDir/Reset`, { nasUser: "admin", nasPasswd: cipher(plain) })
  // "Other.1234" is the folder's own password by now, and it does not delete the folder.
  expect([await reset("Other.1234"), await reset(password)]).toMatchObject([{ code: 426 }, { code: 0 }])
  expect(await ask(`POST ${space}/PrivateDir/lock`)).toMatchObject({ code: 427 })
  const shown = () => ask(`GET ${space}/file/list?dir_path=/share&used_type=4`)
  expect((await shown()).data).toMatchObject({ file_count: 0 })
  const made = { pool_name: "pool1", key: cipher("Third.1234"), key_propmt: "third", nas_get_user: "admin" }
  expect([await ask(`POST ${space}/PrivateDir`, made), await ask(`POST ${space}/PrivateDir`, made)]).toMatchObject([
    { code: 0 },
    { code: 27 },
  ])
  expect((await shown()).data).toMatchObject({ file_list: [{ dir_description: "third" }] })
  // The new folder starts locked, although this session had the old one open before, and it holds
  // none of the old files.
  expect([await status(), await unlock("Third.1234"), await ask(list)]).toMatchObject([
    1,
    { code: 0 },
    { data: { file_count: 0 } },
  ])
})
