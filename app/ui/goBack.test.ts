/*
 * Checks in what order goBack asks overlays, a screen's own steps, the screen stack and finally
 * the exit handler. The tests share the module-wide navigator and overlay stack, so each begins by
 * replacing all screens.
 */
import { beforeEach, expect, test, vi } from "vitest"
import { goBack, whenNothingIsLeft } from "./goBack.ts"
import { navigator } from "./navigator.ts"
import { overlays } from "./overlayStack.ts"
import { page } from "./page.tsx"

const Plain = page(() => null)
const leave = vi.fn()
const sheet = () => overlays.add<string>("sheet", () => null)

beforeEach(() => {
  // A sheet left open by an earlier test belongs to a replaced screen, so it can't be in front
  // here.
  void navigator.replaceAll(Plain)
  leave.mockClear()
  whenNothingIsLeft(leave)
})

test("back closes the newest overlay, then asks the screen, then pops it, then leaves", async () => {
  void navigator.open(Plain)
  const steps = ["in a sub-folder"]
  // True once, while the step is popped; after that false, which lets the next back close the
  // screen.
  navigator.top?.backHandlers.add(() => steps.pop() !== undefined)
  const older = sheet()
  const newer = sheet()

  goBack()
  expect([older.open, newer.open]).toEqual([true, false])
  goBack()
  expect(older.open).toBe(false)
  goBack()
  expect([steps.length, navigator.screens.length]).toEqual([0, 2])
  goBack()
  expect([navigator.screens.length, leave.mock.calls.length]).toEqual([1, 0])
  goBack()
  expect(leave).toHaveBeenCalledOnce()
})

test("only its own handle ends a wait", () => {
  const under = sheet()
  const wait = overlays.add("wait", () => null)
  goBack()
  expect([wait.open, under.open, leave.mock.calls.length]).toEqual([true, true, 0])
  wait.close()
  expect(overlays.front).toBe(under)
})

test("a sheet hides while another screen stands above its own, and goes with its own", async () => {
  void navigator.open(Plain)
  const picker = sheet()
  void navigator.open(Plain)
  expect(overlays.front).toBeUndefined()
  goBack()
  expect(overlays.front).toBe(picker)
  void navigator.replaceAll(Plain)
  // Replaced screens are dismissed in a microtask, so the sheet closes only after this wait.
  expect(await picker.result).toBeUndefined()
  expect(picker.open).toBe(false)
})
