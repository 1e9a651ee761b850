// @vitest-environment happy-dom
import { act } from "react"
import { createRoot } from "react-dom/client"
import { afterEach, beforeEach, expect, test, vi } from "vitest"
import { NameDialog, type NameQuestion } from "./NameDialog.tsx"

const close = vi.fn()
let unmount = () => {}

beforeEach(() => void vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true))
afterEach(() => {
  unmount()
  close.mockClear()
})

async function show(question: Partial<NameQuestion>) {
  const place = document.body.appendChild(document.createElement("div"))
  const root = createRoot(place)
  await act(async () => root.render(<NameDialog title="Rename" submit={() => true} {...question} close={close} />))
  unmount = () => act(() => root.unmount())
  const input = place.querySelector("input")!
  return {
    input,
    text: () => place.textContent,
    clear: () => act(async () => place.querySelector<HTMLElement>("label button")!.click()),
    ok: () => act(async () => place.querySelector<HTMLElement>("[type=submit]")!.click()),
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
