/*
 * Drives sign-in, registration, password changes, SMS codes and the closing of accounts by
 * requests, and reads the numeric codes of the replies. Each test starts on a cloud made just for
 * it. Where a rule depends on time, the test sets `it.time.ahead` in milliseconds instead of
 * waiting. Steps inside a test build on each other: later expectations count on the tries, proofs
 * and tokens that earlier lines have used up.
 */
import { readFileSync } from "node:fs"
import { join } from "node:path"
import { afterEach, beforeEach, expect, test } from "vitest"
import { phones } from "./demo-data.ts"
import { hosts, serials, testCloud, type TestCloud } from "./testing.ts"
import { md5 } from "./vault.ts"

let it: TestCloud
// `void` drops the value of the assignment, so the hook resolves to undefined; Vitest would take a
// returned function for a clean-up.
beforeEach(async () => void (it = await testCloud()))
afterEach(() => it.close())

const password = "Cirrex2026"
const minutes = (many: number) => many * 60_000

// Outside the mainland a caller may put the calling code before number or name, hence the two rows
// with `44`. A host knows only the accounts of its own region: the right password gets 2004 on the
// other one.
test.each([
  ["phone number", phones.owner, password, hosts.mainland, 200],
  ["user name", "Robin", password, hosts.mainland, 200],
  ["calling code and number abroad", `44${phones.abroad}`, password, hosts.regional, 200],
  ["calling code and name abroad", "44Maude", password, hosts.regional, 200],
  ["wrong password", phones.owner, "Cirrex2027", hosts.mainland, 2004],
  ["unknown name", "nobody", password, hosts.mainland, 2004],
  ["account of another region", phones.abroad, password, hosts.mainland, 2004],
  ["mainland account abroad", phones.owner, password, hosts.regional, 2004],
])("sign-in by %s", async (_what, name, typed, host, code) => {
  const reply = await it.signIn(name, typed, host)
  expect(reply.code).toBe(code)
  expect(reply.message).toBe(code === 200 ? "Success." : "Incorrect username or password.")
  expect(typeof reply.token).toBe(code === 200 ? "string" : "undefined")
})

test("an account is locked after five wrong passwords, for 15 minutes", async () => {
  // The fifth wrong try starts the lock but is itself still answered 2004; the next request meets
  // 2031, even with the right password.
  for (let time = 0; time < 5; time++) expect((await it.signIn(phones.owner, "wrong")).code).toBe(2004)
  expect((await it.signIn()).code).toBe(2031)
  it.time.ahead = minutes(16)
  expect((await it.signIn()).code).toBe(200)
})

test("tokens live side by side until their account's password changes or their time is over", async () => {
  const [first, second, other] = [await it.signIn(), await it.signIn(), await it.signIn(phones.friend)]
  const codes = () =>
    Promise.all([first, second, other].map(async ({ token }) => (await it.ask("user/account/get", "", { token })).code))
  expect(await codes()).toEqual([200, 200, 200])

  const change = { oldPassword: md5(password), newPassword: md5("Better.2026") }
  const update = (body: object, token: string) => it.ask("user/account/password/update", body, { token })
  expect((await update({ ...change, oldPassword: md5("wrong") }, first.token)).code).toBe(2049)
  // The old password is right here, so this call sets the count of wrong tries from 1 back to 0
  // before it is refused.
  expect((await update({ ...change, newPassword: change.oldPassword }, first.token)).code).toBe(2012)
  expect((await update(change, first.token)).code).toBe(200)
  // The change ends both sign-ins of the account, also the one that asked for it, while the
  // friend's token goes on.
  expect(await codes()).toEqual([1001, 1001, 200])
  expect((await it.signIn(phones.owner, "Better.2026")).code).toBe(200)

  // After 31 days the friend's token, the last good one of the three, must have run out by time
  // alone.
  it.time.ahead = minutes(60 * 24 * 31)
  expect(await codes()).toEqual([1001, 1001, 1001])
})

test("a new user registers, changes name and number, and closes the account", async () => {
  const phone = phones.free
  const account = { phone, regionCode: "CN", password: md5("Mine.2026"), nickName: "100***", subscribeService: 1 }
  const registered = async (phone: string) =>
    (await it.ask("user/account/register/check", { phone })).data.isRegistered as number
  expect(await registered(phone)).toBe(0)
  expect((await it.ask("user/account/register", { ...account, verifyGuid: "made up" })).code).toBe(2027)

  const verifyGuid = await it.proof(phone)
  expect((await it.ask("user/account/register", { ...account, verifyGuid })).code).toBe(200)
  expect(await registered(phone)).toBe(1)
  const { token } = await it.signIn(phone, "Mine.2026")
  expect((await it.ask("user/account/get", "", { token })).data).toEqual({ userName: "100***", phone })

  const rename = (userName: string) => it.ask("user/account/update", { userName }, { token })
  expect((await rename("Signe_1")).code).toBe(200)
  // The empty name and the phone number have no letter, and a blank is not among the characters
  // allowed.
  for (const name of ["", "no blank", phones.owner]) expect((await rename(name)).code).toBe(2035)

  const moved = "10000000006"
  // Each number gets its own proof, so the friend's is refused for being taken and not for lack of
  // proof.
  const move = async (phone: string) =>
    (await it.ask("user/account/phone/update", { phone, verifyGuid: await it.proof(phone) }, { token })).code
  expect([await move(phones.friend), await move(moved)]).toEqual([2001, 200])
  expect((await it.ask("user/account/get", "", { token })).data).toEqual({ userName: "Signe_1", phone: moved })

  expect((await it.ask("user/account/unregister/check", "", { token })).code).toBe(200)
  const close = { phone: moved, verifyGuid: await it.proof(moved) }
  // The number is compared with the account before the proof is looked at, so this refusal leaves
  // the proof unspent for the next line.
  expect((await it.ask("user/account/unregister", { ...close, phone: phones.friend }, { token })).code).toBe(1003)
  expect((await it.ask("user/account/unregister", close, { token })).code).toBe(200)
  expect(await registered(moved)).toBe(0)
  expect((await it.ask("user/organization/sub/query", { pageStart: 0, pageSize: 100 }, { token })).code).toBe(1001)
})

test("an account stays open while it has devices or shares", async () => {
  const { token } = await it.signIn()
  const check = async () => (await it.ask("user/account/unregister/check", "", { token })).code
  // Devices are checked before shares: 2024 while one is owned, then 2029 for the device that the
  // friend shares with the owner.
  expect(await check()).toBe(2024)
  for (const deviceSerial of [serials.home, serials.attic, serials.camera]) {
    await it.ask("device/delete", { deviceSerial }, { token })
  }
  expect(await check()).toBe(2029)
  const proven = { phone: phones.owner, verifyGuid: await it.proof(phones.owner) }
  expect((await it.ask("user/account/unregister", proven, { token })).code).toBe(2029)
})

test("a forgotten password is set anew with a proof, which serves once and one phone only", async () => {
  const verifyGuid = await it.proof(phones.free)
  const reset = (phone: string) =>
    it.ask("user/account/password/reset", { phone, password: md5("New.2026"), verifyGuid }).then(({ code }) => code)
  // The proof is for `phones.free`: the owner's number fails on it, and the free one passes it but
  // has no account.
  expect([await reset(phones.owner), await reset(phones.free)]).toEqual([2027, 2020])

  const own = { phone: phones.owner, password: md5("New.2026"), verifyGuid: await it.proof(phones.owner) }
  expect(await it.ask("user/account/password/reset", own)).toMatchObject({ code: 200, message: "Success." })
  expect((await it.ask("user/account/password/reset", own)).code).toBe(2027)
  expect((await it.signIn(phones.owner, "New.2026")).code).toBe(200)
})

test("SMS codes: the newest counts, three wrong tries end it, five come in 15 minutes", async () => {
  const phone = phones.free
  const get = () => it.ask("user/account/verifycode/get", { phone }).then(({ code }) => code)
  const check = (verifyCode: string) =>
    it.ask("user/account/verifycode/check", { phone, verifyCode }).then(({ code }) => code)
  // Steps aside to 000001 should the code last sent happen to be 000000.
  const wrong = () => (it.lastCode() === "000000" ? "000001" : "000000")

  expect(await check("123456")).toBe(2003)
  await get()
  // The third wrong try ends the code, so even the right one gets 2022 afterwards.
  expect([await check(wrong()), await check(wrong()), await check(wrong()), await check(it.lastCode())]).toEqual([
    2003, 2003, 2022, 2022,
  ])
  await get()
  it.time.ahead = minutes(6)
  expect(await check(it.lastCode())).toBe(2003)
  await get()
  expect([await check(it.lastCode()), await check(it.lastCode())]).toEqual([200, 2003])
  // Three codes were asked for above, so the fourth and fifth still go out and the sixth is
  // refused.
  expect([await get(), await get(), await get()]).toEqual([200, 200, 2053])
  it.time.ahead = minutes(16)
  expect(await get()).toBe(200)
  expect(it.messages.every((sms) => sms.phone === phone)).toBe(true)
})

test("nothing secret lies readable on disk", async () => {
  const { token } = await it.signIn()
  await it.ask("user/account/verifycode/get", { phone: phones.free })
  const state = readFileSync(join(it.folder, "cloud", "state.json"), "utf8")
  // The MD5 digest is looked for as well, because a sign-in can be worked out from it without the
  // password.
  for (const secret of [token, it.lastCode(), password, md5(password)]) expect(state).not.toContain(secret)
})
