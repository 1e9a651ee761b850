/*
 * Opens shortcuts against a test NAS and checks which tab, space and path the user ends up on. One
 * signed-in stage serves the whole run, so each test first goes back to the "home" tab.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { filesNav } from "../files/FilesNav.ts"
import { teamSpace } from "../files/spaces.ts"
import { quickDocument, type Shortcut } from "../transfers/QuickDocument.ts"
import { overlays } from "../ui/overlayStack.ts"
import { home } from "./Home.ts"
import { openShortcut } from "./openShortcut.ts"

let stage: TestNas
beforeAll(async () => {
  stage = await testNas()
  await stage.signIn()
})
afterAll(() => stage.end())
beforeEach(() => home().show("home"))

const projects: Shortcut = { folder: "/share/Studio", name: "Projects", used_type: 1 }
const islands: Shortcut = { folder: "/share/admin_album", name: "Islands 海岛", used_type: 3 }
const gone: Shortcut = { folder: "/share/admin", name: "Contracts", used_type: 0 }

test("a folder opens in its space, an album in its tab", async () => {
  await openShortcut(projects)
  expect([home().tab, filesNav().space, filesNav().path]).toEqual(["files", teamSpace, "/share/Studio/Projects"])
  await openShortcut(islands)
  expect([home().tab, stage.screens.open]).toEqual(["albums", ["homePage", "album"]])
})

test("a folder that is gone stays on the page until the user says otherwise", async () => {
  await quickDocument().add([gone], gone.used_type)
  // Opens the shortcut, answers the dialog and returns the tab and the number of shortcuts left.
  const answer = async (isUnwanted: boolean) => {
    const opening = openShortcut(gone)
    // The dialog comes up only after the lookup, and `opening` settles only after the answer, so
    // awaiting it first would hang.
    while (overlays.front?.kind !== "dialog") await new Promise((resolve) => setTimeout(resolve, 5))
    overlays.front.close(isUnwanted)
    await opening
    return [home().tab, quickDocument().shortcuts.length]
  }
  // The refusal has to come first: it leaves the shortcut in place for the round that removes it.
  expect(await answer(false)).toEqual(["home", 1])
  expect(await answer(true)).toEqual(["home", 0])
})
