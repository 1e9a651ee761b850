/*
 * Opens documents on a test NAS and a test phone, and watches what is downloaded and shown. The
 * tests cover reusing a copy, giving up a wait, and telling a missing file from a session that has
 * ended. They depend on their order: the first renames a file to Before.txt, which the other two
 * look up.
 */
import type { ReactElement } from "react"
import { afterAll, beforeAll, expect, test, vi } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { Refused } from "../failures.ts"
import { APIManger, nas } from "../nas/APIManger.ts"
import { overlays } from "../ui/overlayStack.ts"
import { lookUp } from "./findAgain.ts"
import { openEntry } from "./openEntry.ts"
import { personSpace } from "./spaces.ts"

let stage: TestNas
beforeAll(async () => {
  stage = await testNas()
  await stage.signIn()
})
afterAll(() => stage.end())

test("a document that is opened again comes from the phone, unless it was changed", async () => {
  const { phone } = stage
  const download = vi.spyOn(phone.transfers, "download")
  const view = vi.spyOn(phone.viewer, "open")
  const folder = "/share/admin/Notes"
  const open = async (name: string) => openEntry((await lookUp({ folder, name }))!, personSpace, true)
  // Reads the copy that the viewer was given last, so contents are compared and not names.
  const shown = () => phone.files.readText("temporary", view.mock.lastCall![0].name)

  await open("Amy & Ben.txt")
  const before = await shown()
  await open("Amy & Ben.txt")
  expect(download).toHaveBeenCalledOnce()
  expect(await shown()).toBe(before)

  // Another document takes the name.
  const rename = (old_name: string, new_name: string) =>
    nas.call("PUT", "/filestation/file/rename", { query: { dir_path: folder, old_name, new_name } })
  await rename("Amy & Ben.txt", "Before.txt")
  await rename("100% finished.txt", "Amy & Ben.txt")
  // The path is the old one, but size and time of change go into the copy's folder name too, so
  // the earlier copy is not taken.
  await open("Amy & Ben.txt")
  expect(await shown()).not.toBe(before)
})

test("a document that doesn't come can be given up", async () => {
  const entry = (await lookUp({ folder: "/share/admin/Notes", name: "Before.txt" }))!
  // The first test spied on the same method, so its calls are cleared before this one counts.
  const view = vi.spyOn(stage.phone.viewer, "open").mockClear()
  const switches = stage.demo.switches.nas.nas1
  switches.silent = true
  const opening = openEntry(entry, personSpace)
  await expect.poll(() => overlays.front?.kind).toBe("wait")
  const box = overlays.front!.draw(overlays.front!) as ReactElement<{ onCancel: () => void }>
  box.props.onCancel()
  // The NAS must answer again even if opening fails, as the next test needs it.
  await opening.finally(() => (switches.silent = false))
  expect(overlays.front).toBeUndefined()
  expect(view).not.toHaveBeenCalled()
})

test("a NAS that no longer knows the session does not make a file count as gone", async () => {
  const { client } = APIManger.current
  const { key, user } = client
  const file = { folder: "/share/admin/Notes", name: "Before.txt" }
  expect(await lookUp({ ...file, name: "Gone.txt" })).toBeNull()
  // The refusal for an unknown key is not the one for a lacking right, so lookUp throws it on and
  // doesn't give null.
  client.setCookie("ended", user)
  await expect(lookUp(file)).rejects.toBeInstanceOf(Refused)
  client.setCookie(key, user)
  expect(await lookUp(file)).not.toBeNull()
})
