/*
 * Calls `check` by hand on a session signed in to a demo NAS, in place of the rounds that
 * `keepAlive` makes every 10 seconds. Between the calls the tests change the power, the password
 * or the connection. How many calls are made matters, since the watch remembers one failed look
 * and the time of its last notice.
 */
import { afterEach, beforeEach, expect, test } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { APIManger, nas } from "../nas/APIManger.ts"
import { S } from "../texts/S.ts"
import { toastBoard } from "../ui/toasts.ts"
import { TimeKeepAlive } from "./keepAlive.ts"

let stage: TestNas
let watch: TimeKeepAlive
beforeEach(async () => {
  stage = await testNas()
  await stage.signIn()
  watch = new TimeKeepAlive(APIManger.current)
})
afterEach(() => stage.end())

const power = (state: "on" | "off") => stage.demo.nas.nas1.nas.machine.power.set(state)
const isUsable = () =>
  nas.call("GET", "/account/app", { query: { account_type: 1, account_name: "admin" } }).then(
    () => true,
    () => false,
  )

test("a device that goes off is shown as off, and is in use again as soon as it is back", async () => {
  const { device } = APIManger.current
  await power("off")
  await watch.check()
  // The first silence only sets `failedOnce`; the second closes the device and tells it.
  expect(device.isOpen).toBe(true)
  await watch.check()
  expect([device.isOpen, toastBoard.plain?.text]).toEqual([false, S.hasClose])
  // The session is offline by now, so this look skips the account and only probes for the device.
  await watch.check()
  expect(device.isOpen).toBe(false)
  await power("on")
  await watch.check()
  expect([device.isOpen, await isUsable(), stage.screens.open]).toEqual([true, true, ["homePage"]])
})

test("a restart between two looks costs no sign-in, unless the password holds no more", async () => {
  const restart = async () => {
    await power("off")
    await power("on")
    // A connection from before may be tried first, and fail.
    await watch.check()
    // Once the NAS refuses the old key, `checkAccount` closes the device and `lookForDevice` signs
    // in again, both within the same check.
    await watch.check()
  }
  await restart()
  expect([await isUsable(), stage.screens.open]).toEqual([true, ["homePage"]])

  // The new sign-in after the restart still uses the old password, so it is refused and the
  // session ends.
  stage.demo.nas.nas1.nas.accounts.find("admin")!.password = "another"
  await restart()
  expect([APIManger.session, stage.screens.open]).toEqual([null, ["loginPage"]])
})

test("a missing connection is told, but not at each look", async () => {
  stage.phone.connect("none")
  await watch.check()
  expect(toastBoard.plain?.text).toBe(S.networkError)
  // Takes the notice away, so that null below proves the second look, less than 9 seconds later,
  // told nothing.
  toastBoard.hide(toastBoard.plain!.key)
  await watch.check()
  expect(toastBoard.plain).toBeNull()
})
