// @vitest-environment happy-dom
import { act } from "react"
import { beforeEach, expect, test, vi } from "vitest"
import { draw } from "../../testing/draw.ts"
import { NameDialog, type NameQuestion } from "./NameDialog.tsx"

const close = vi.fn()
// All tests share this mock, so calls left from one would spoil the counts of the next.
beforeEach(() => void close.mockClear())

/**
 * `close` comes after the spread, so a question can replace `submit` but not the mock that is
 * checked.
 */
async function show(question: Partial<NameQuestion>) {
  const { place, text, click } = await draw(
    <NameDialog title="Rename" submit={() => true} {...question} close={close} />,
  )
  return {
    input: place.querySelector("input")!,
    text,
    type: (name: string) =>
      act(async () => {
        const input = place.querySelector("input")!
        // React notes values assigned through the element's own `value` and would then see no
        // change in the event. The prototype's setter goes around that.
        Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "value")!.set!.call(input, name)
        input.dispatchEvent(new Event("input", { bubbles: true }))
      }),
    clear: () => click("label button"),
    ok: () => click("[type=submit]"),
  }
}

// The initial name never passes the check made while typing, so only sending can find the slash.
test("a name that breaks the rule is not sent, and the dialog says why", async () => {
  const submit = vi.fn()
  const dialog = await show({ initial: "a/b", rule: (name) => (name.includes("/") ? "No slash" : undefined), submit })
  await dialog.ok()
  expect(dialog.text()).toContain("No slash")
  expect(submit).not.toHaveBeenCalled()
  expect(close).not.toHaveBeenCalled()
})

test("a mistake is told while typing, a space between two words is none", async () => {
  const dialog = await show({ rule: (name) => (/\/| $/.test(name) ? "Not like this" : undefined) })
  await dialog.type("a/")
  expect(dialog.text()).toContain("Not like this")
  await dialog.type("a ")
  // The rule does refuse "a ", but typing skips it after a trailing space; sending applies it.
  expect(dialog.text()).not.toContain("Not like this")
  await dialog.ok()
  expect(dialog.text()).toContain("Not like this")
})

test("a refused name stays to be mended, an accepted one closes the dialog", async () => {
  // The first answer is false in effect and keeps the dialog open; the second closes it.
  const submit = vi.fn().mockResolvedValueOnce(undefined).mockResolvedValueOnce(true)
  const dialog = await show({ initial: "taken", submit })
  await dialog.ok()
  expect(close).not.toHaveBeenCalled()
  expect(dialog.input.value).toBe("taken")
  await dialog.ok()
  expect(close).toHaveBeenCalledExactlyOnceWith(true)
})

// Only the last dot counts, hence ".gz" and not ".tar.gz". In ".profile" the dot is at 0, which
// makes no ending, so nothing is kept.
test.each([
  ["picture.tar.gz", true, ".gz"],
  ["notes.old", false, ""],
  [".profile", true, ""],
])("clearing %s (a file: %s) leaves %j", async (initial, keepExtension, left) => {
  const dialog = await show({ initial, keepExtension })
  await dialog.clear()
  expect(dialog.input.value).toBe(left)
})
