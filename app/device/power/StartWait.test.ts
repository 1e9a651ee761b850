/*
 * Checks `StartWait` against a scripted device, with real pauses on a sped-up clock. Each test
 * passes its own `isBack`, and two of them count how often it was asked. Together they cover the
 * three ways out of `run`: true, false and a rejection.
 */
import { afterEach, beforeEach, expect, test } from "vitest"
import { testPhone, type TestPhone } from "../../../testing/testPhone.ts"
import { pause } from "../../clock.ts"
import { StartWait } from "./StartWait.ts"

let phone: TestPhone
beforeEach(() => {
  phone = testPhone()
  // The waits below run to 180 seconds of app time, far more than a test may take by default.
  phone.app.configuration = { ...phone.app.configuration, timeScale: 1000 }
})
afterEach(() => phone.end())

const never = new AbortController().signal

test("the wait ends when the device is back", async () => {
  const wait = new StartWait({ full: 180, look: 90 })
  let looks = 0
  expect(await wait.run(async () => ++looks === 3, never)).toBe(true)
  expect([wait.percent, looks]).toEqual([100, 3])
})

test("a device that never answers is given up when the bar is full", async () => {
  const wait = new StartWait({ full: 180, look: 90 })
  let looks = 0
  // `looks` is raised before it is compared, so this is never true but still counts.
  expect(await wait.run(async () => ++looks === 0, never)).toBe(false)
  // An unchanged count after the pause shows that the looking ended together with the wait.
  const before = looks
  await pause(20)
  expect([wait.percent, looks]).toEqual([100, before])
})

test("the bar stands still while the phone has no connection, and when the user leaves", async () => {
  const wait = new StartWait({ full: 100, look: 50 })
  const left = new AbortController()
  phone.connect("none")
  const running = wait.run(async () => false, left.signal)
  await pause(100)
  expect(wait.percent).toBe(0)
  phone.connect("wifi")
  await pause(30)
  left.abort(new Error("left"))
  await expect(running).rejects.toThrow("left")
  expect(wait.percent).toBeGreaterThan(0)
})
