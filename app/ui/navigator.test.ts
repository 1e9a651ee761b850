/*
 * Checks that screens leave the stack in the right places and that every opener here who waits for
 * a closed, replaced or skipped screen gets an answer. Each test builds its own stack, so nothing
 * carries over.
 */
import { expect, test } from "vitest"
import { ScreenStack } from "./navigator.ts"
import { page } from "./page.tsx"

const First = page(() => null)
const Picker = page<{ title: string }, string>(() => null)

function started() {
  const stack = new ScreenStack()
  void stack.replaceAll(First)
  return stack
}

test("opening a page gives its result, or undefined when it was left", async () => {
  const stack = started()
  const chosen = stack.open(Picker, { title: "one" })
  stack.top?.close("a folder")
  expect(await chosen).toBe("a folder")

  const left = stack.open(Picker, { title: "two" })
  expect(stack.back()).toBe(true)
  expect(await left).toBeUndefined()
  expect(stack.screens.map((screen) => screen.page)).toEqual([First])
})

test("a screen in the middle can close, and the one above it stays", async () => {
  const stack = started()
  const below = stack.open(Picker, { title: "below" })
  const middle = stack.top
  void stack.open(Picker, { title: "above" })
  // The result is settled at once, before the queued dismissal settles with undefined; a promise
  // keeps its first value.
  middle?.close("done")
  expect(await below).toBe("done")
  expect(stack.top?.args).toEqual({ title: "above" })
  expect(stack.screens).toHaveLength(2)
})

test("whoever waits for a replaced or skipped screen gets an answer", async () => {
  const stack = started()
  const replaced = stack.open(Picker, { title: "replaced" })
  const skipped = stack.replaceTop(Picker, { title: "skipped" })
  expect(await replaced).toBeUndefined()
  stack.popToFirst()
  expect(await skipped).toBeUndefined()
  expect(stack.top?.page).toBe(First)
})

test("the last screen can be replaced, but not closed", () => {
  const stack = started()
  // Dropping the only screen is refused, so close changes nothing and settles nothing.
  stack.top?.close()
  expect(stack.back()).toBe(false)
  expect(stack.screens).toHaveLength(1)
  // The new screen is pushed before the old ones are dropped, so the stack never runs empty and
  // the drop is allowed.
  void stack.replaceAll(Picker, { title: "new start" })
  expect(stack.screens.map((screen) => screen.page)).toEqual([Picker])
})
