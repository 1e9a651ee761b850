/*
 * Runs waking, switching off and restarting against the demo NAS, from the order down to the new
 * sign-in. The state of the machine, the session, the toasts and the open screens are compared, so
 * a test fails when the app and the device disagree. Each test gets a fresh stage. `isBack` stands
 * for the waiting pages: it joins `StartWait` and `isUp` as they do, with a shorter time before
 * the first look.
 */
import { afterEach, beforeEach, describe, expect, test } from "vitest"
import { testNas, type TestNas } from "../../../testing/testNas.ts"
import { APIManger, nas } from "../../nas/APIManger.ts"
import { getErrorSring } from "../../nas/errorcode.ts"
import { ResultCode } from "../../nas/records.ts"
import { closeDevice, TimeKeepAlive } from "../../session/keepAlive.ts"
import { startNas } from "../../session/startNas.ts"
import { wake } from "../../session/wake.ts"
import { S } from "../../texts/S.ts"
import { navigator } from "../../ui/navigator.ts"
import { toastBoard } from "../../ui/toasts.ts"
import { closeNas } from "./closeNasPage.tsx"
import { isUp } from "./isUp.ts"
import { StartWait } from "./StartWait.ts"

let stage: TestNas
beforeEach(async () => void (stage = await testNas()))
afterEach(() => stage.end())

const power = () => stage.demo.nas.nas1.nas.machine.power
const told = () => toastBoard.plain?.text
/** Seconds of a real device. The bar would be full long after the demo has started. */
const times = { full: 180, look: 5 }
/**
 * Nobody aborts this signal, so the wait ends with an answer or with a full bar. The address is
 * read anew at each look.
 */
const isBack = () => new StartWait(times).run(() => isUp(APIManger.current.address), new AbortController().signal)

describe("a device that is off", () => {
  beforeEach(async () => {
    await stage.signIn()
    // Has to come while the device is still on and can answer. Only then is it switched off and
    // marked as closed, which is the state that both tests start from.
    await wake.refresh(APIManger.current)
    await power().set("off")
    closeDevice(APIManger.current)
  })

  test("is woken and signed in to", async () => {
    const session = APIManger.current
    // Not awaited yet: `startNas` has the `openNas` page on the screen, and its promise is awaited
    // only once `navigator.back()` has taken that page away.
    const waking = startNas(session.address)
    expect(await isBack()).toBe(true)
    expect([power().state, session.isOnline, stage.screens.open]).toEqual(["on", true, ["homePage", "openNas"]])
    navigator.back()
    expect(await waking).toBe(true)
  })

  test("stays off when nobody has allowed it to be woken", async () => {
    const { address } = APIManger.current
    stage.phone.settings.remove("awaitWake")
    expect([await startNas(address), told(), stage.screens.open]).toEqual([false, S.notSupportOpen1, ["homePage"]])
  })
})

describe("switching a device off", () => {
  test("shows it as off, until somebody switches it on", async () => {
    await stage.signIn()
    // Puts a screen above `homePage`, so that the list of open screens below shows that `closeNas`
    // went back to the first.
    void navigator.openRoute("closeNas")
    expect(await closeNas()).toBe(true)
    const { device } = APIManger.current
    expect([device.isOpen, told(), stage.screens.open]).toEqual([false, S.hasClose, ["homePage"]])
    expect(power().state).toBe("off")
    await power().set("on")
    await new TimeKeepAlive(APIManger.current).check()
    expect(device.isOpen).toBe(true)
  })

  test("is for administrators", async () => {
    await stage.signIn("amy")
    // A refusal by the NAS is thrown on by `sendOrder` and shown, so `closeNas` ends before it
    // marks the device as closed.
    expect([await closeNas(), told()]).toEqual([false, getErrorSring(ResultCode.noRight)])
    expect([power().state, APIManger.current.device.isOpen]).toEqual(["on", true])
  })
})

test("a device that restarts is found again and signed in to", async () => {
  await stage.signIn()
  const session = APIManger.current
  const key = session.client.key
  await nas.call("POST", "/syscfg/dev/operation", { body: { operation: 1 } })
  closeDevice(session)
  expect(await isBack()).toBe(true)
  // Another key than before the restart shows that the session was signed in to anew and didn't
  // just go on with its old login.
  expect([session.isOnline, session.client.key === key]).toEqual([true, false])
})
