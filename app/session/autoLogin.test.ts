/*
 * Drives the automatic sign-in of a local network login against a demo NAS. The setup signs in
 * once, stores that login and the device, and then leaves the session, so that each test begins
 * like a new start of the app. The tests switch the NAS off, slow it down or change its password,
 * and look at the result of `tryAutoLogin` together with the session it leaves.
 */
import { afterEach, beforeEach, expect, test } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { APIManger, nas } from "../nas/APIManger.ts"
import { S } from "../texts/S.ts"
import { toastBoard } from "../ui/toasts.ts"
import { tryAutoLogin } from "./autoLogin.ts"
import { rememberDevice } from "./enter.ts"
import { storeLanLogin } from "./storeLanLogin.ts"

let stage: TestNas
beforeEach(async () => {
  stage = await testNas()
  await stage.signIn()
  storeLanLogin(APIManger.current)
  rememberDevice(APIManger.current)
  APIManger.enter(null)
})
afterEach(() => stage.end())

const machine = () => stage.demo.nas.nas1.nas
const slowly = (ms: number) => void (stage.demo.switches.nas.nas1.delay = ms)

test("the next start goes on with the NAS, or shows it as off", async () => {
  expect([await tryAutoLogin(), APIManger.session?.isOnline]).toEqual([true, true])
  APIManger.enter(null)
  // The remembered device is what makes this true: without it, a NAS that does not answer gives
  // false.
  await machine().machine.power.set("off")
  expect([await tryAutoLogin(), APIManger.session?.device]).toMatchObject([
    true,
    { deviceName: "Hearth", isOpen: false },
  ])
})

test("a slow NAS is not waited for: what is asked of it meanwhile is answered after the sign-in", async () => {
  // One delay of 900 ms fits in the 1500 ms of patience, but the steps of the sign-in follow each
  // other and do not. The session is therefore entered while its key is still empty.
  slowly(900)
  expect(await tryAutoLogin()).toBe(true)
  expect([APIManger.current.isOnline, APIManger.current.client.key]).toEqual([true, ""])
  const { pool_info_list } = await nas.call("GET", "/storage/pool/pools")
  expect(pool_info_list.length).toBeGreaterThan(0)
})

test("a password that holds no more leads to the sign-in page, soon or late", async () => {
  machine().accounts.find("admin")!.password = "another"
  expect([await tryAutoLogin(), APIManger.session]).toEqual([false, null])
  // The refusal above left the stored login in place, so it can be tried again. This time the
  // session is entered first, and the refusal that comes later has to end it.
  slowly(900)
  expect(await tryAutoLogin()).toBe(true)
  await expect.poll(() => stage.screens.open, { timeout: 5000 }).toEqual(["loginPage"])
  expect([APIManger.session, toastBoard.plain?.text]).toEqual([null, S.loginInvalid])
})
