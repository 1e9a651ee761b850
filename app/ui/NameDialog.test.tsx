// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest"
import { draw } from "../../testing/draw.ts"
import { NameDialog, type NameQuestion } from "./NameDialog.tsx"

const close = vi.fn()
beforeEach(() => void close.mockClear())

async function show(question: Partial<NameQuestion>) {
  const { place, text, click } = await draw(
    <NameDialog title="Rename" submit={() => true} {...question} close={close} />,
  )
  return {
    input: place.querySelector("input")!,
    text,
    clear: () => click("label button"),
    ok: () => click("[type=submit]"),
  }
}

test("a name that breaks the rule is not sent, and the dialog says why", async () => {
  const submit = vi.fn()
  const dialog = await show({ initial: "a/b", rule: (name) => (name.includes("/") ? "No slash" : undefined), submit })
  await dialog.ok()
  expect(dialog.text()).toContain("No slash")
  expect(submit).not.toHaveBeenCalled()
  expect(close).not.toHaveBeenCalled()
})

test("a refused name stays to be mended, an accepted one closes the dialog", async () => {
  const submit = vi.fn().mockResolvedValueOnce(undefined).mockResolvedValueOnce(true)
  const dialog = await show({ initial: "taken", submit })
  await dialog.ok()
  expect(close).not.toHaveBeenCalled()
  expect(dialog.input.value).toBe("taken")
  await dialog.ok()
  expect(close).toHaveBeenCalledExactlyOnceWith(true)
})

test.each([
  ["picture.tar.gz", true, ".gz"],
  ["notes.old", false, ""],
  [".profile", true, ""],
])("clearing %s (a file: %s) leaves %j", async (initial, keepExtension, left) => {
  const dialog = await show({ initial, keepExtension })
  await dialog.clear()
  expect(dialog.input.value).toBe(left)
})
