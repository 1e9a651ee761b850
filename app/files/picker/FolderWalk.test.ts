/*
 * Walks through real listings of a test NAS to check what FolderWalk says about its place and how
 * it goes back. One stage serves all tests, signed in and with the private space unlocked
 * beforehand.
 */
import { afterAll, beforeAll, expect, test } from "vitest"
import { testNas, type TestNas } from "../../../testing/testNas.ts"
import { nas } from "../../nas/APIManger.ts"
import { encryptPassword } from "../../nas/cipher.ts"
import { personSpace, privateSpace, shareSpace, spaces, teamSpace } from "../spaces.ts"
import { FolderWalk } from "./FolderWalk.ts"

let stage: TestNas
beforeAll(async () => {
  stage = await testNas()
  await stage.signIn()
  // The row for privateSpace lists that space, so it is unlocked first, which in turn comes after
  // signing in.
  const key = await encryptPassword(stage.demo.settings.privatePassword)
  await nas.call("POST", "/filestation/space/PrivateDir/unlock", { body: { key } })
})
afterAll(() => stage.end())

// The last column tells whether the first folder itself accepts files; one level down this is
// expected of all four.
test.each([
  [personSpace, "My Files", true],
  [teamSpace, "Team Space", false],
  [shareSpace, "My Files", false],
  [privateSpace, "Private Space", true],
])("in the $name space", async (space, name, isTarget) => {
  const walk = new FolderWalk([space])
  // Before loading, the status is not "ready", so nothing is a target yet.
  expect(walk.isTarget).toBe(false)
  await walk.listing!.load()
  expect(walk).toMatchObject({ name, isTarget, canGoBack: false })
  const folder = walk.listing!.entries.find((entry) => entry.isFolder)!
  walk.enter(folder)
  await walk.listing!.load()
  expect(walk).toMatchObject({ name: folder.name, path: folder.path, isTarget: true, canGoBack: true })
  expect(walk.goBack()).toBe(true)
  // With a single space there is no choice to return to, so the second step back finds nowhere to
  // go.
  expect(walk.goBack()).toBe(false)
})

test("the way back ends at the choice of spaces, and leaves no ticks behind", async () => {
  const walk = new FolderWalk(spaces)
  expect(walk.canGoBack).toBe(false)
  walk.openSpace(personSpace)
  await walk.listing!.load()
  const [entry] = walk.listing!.entries
  walk.selection.toggle(entry!)
  walk.enter(entry!)
  expect(walk.selection.count).toBe(0)
  // The three steps: from the entry to the first folder, from there to the choice of spaces, then
  // nowhere.
  expect([walk.goBack(), walk.goBack(), walk.goBack()]).toEqual([true, true, false])
  expect(walk.space).toBeUndefined()
})
