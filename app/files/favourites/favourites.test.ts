/*
 * Runs favourites and shortcuts against a test NAS as amy: adding, listing, removing, and asking
 * whether a favourite can be opened. The helper run plays a user who dismisses every dialog, and
 * the words told are read back from the toast board. One stage serves all the tests, so a later
 * one has to allow for the favourites that earlier ones added.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest"
import { testNas, type TestNas } from "../../../testing/testNas.ts"
import { getErrorSring } from "../../nas/errorcode.ts"
import { nas } from "../../nas/APIManger.ts"
import { ResultCode } from "../../nas/records.ts"
import { S } from "../../texts/S.ts"
import { quickDocument } from "../../transfers/QuickDocument.ts"
import { overlays } from "../../ui/overlayStack.ts"
import { toastBoard } from "../../ui/toasts.ts"
import type { Action } from "../Action.ts"
import type { Entry } from "../Entry.ts"
import { listFolder } from "../listFolder.ts"
import { personSpace, shareSpace, teamSpace } from "../spaces.ts"
import { collect } from "./collect.ts"
import { canOpen, listFavourites, removeFavourite } from "./favourites.ts"
import { shortcut } from "./shortcut.ts"

let stage: TestNas
beforeAll(async () => void (stage = await testNas()))
afterAll(() => stage.end())
beforeEach(() => stage.signIn("amy"))

const home = "/share/amy"
async function makeFolder(dir_path: string, dir_name: string) {
  await nas.call("POST", "/filestation/file/mkdir", { query: { dir_path, dir_name } })
  return (await listFolder(dir_path)).find(({ name }) => name === dir_name)!
}
const paths = async () => (await listFavourites(personSpace)).map(({ path }) => path)

/** Runs an action until it ends or asks something, which is then answered. True when it ended the selecting. */
async function run(action: Action, entries: readonly Entry[], space = personSpace) {
  let isDone = false
  const running = action.run({ space, entries, done: () => void (isDone = true) })
  // An action that shows a notice waits until it is closed. The timer looks every 5 ms and
  // dismisses a dialog in front; without it, awaiting the action would not end.
  const answer = setInterval(() => overlays.front?.kind === "dialog" && overlays.front.dismiss(), 5)
  await running
  clearInterval(answer)
  return isDone
}

test("folders of one name in different folders are favourites and shortcuts of their own", async () => {
  // Signs with a meaning of their own in a URL, and letters beyond ASCII, have to come through the
  // query unchanged.
  const name = "Plans #1 & 50%? 计划"
  const same = [await makeFolder(home, name), await makeFolder(`${home}/Garden`, name)]
  expect(await run(collect, same)).toBe(true)
  expect(toastBoard.plain?.text).toBe(S.collectsucceed)
  const favourites = (await listFavourites(personSpace)).filter((one) => one.name === name)
  expect(favourites.map(({ path }) => path)).toEqual(same.map(({ path }) => path))

  await removeFavourite(favourites[0]!)
  expect(await paths()).not.toContain(same[0]!.path)
  expect(await paths()).toContain(same[1]!.path)

  // Run twice on purpose: two folders still give two shortcuts, not four, and the one added last
  // stands first.
  await run(shortcut, same)
  await run(shortcut, same)
  expect(quickDocument().shortcuts.map(({ folder }) => folder)).toEqual([`${home}/Garden`, home])
})

test("with a file among them nothing is added", async () => {
  const before = await paths()
  const entries = (await listFolder(home)).filter(({ name }) => ["Archive", "House.svg"].includes(name))
  // If either were missing from the demo data, the checks below would prove nothing about a mixed
  // choice.
  expect(entries).toHaveLength(2)
  // Both actions call done after the notice, although nothing was added.
  expect([await run(collect, entries), await run(shortcut, entries)]).toEqual([true, true])
  expect(await paths()).toEqual(before)
  expect(quickDocument().shortcuts.map(({ name }) => name)).not.toContain("Archive")
})

test("what is gone or refused is told and does not keep out the rest", async () => {
  // The folder Gone does exist, but readEntry asks by folder and name and not by path, so the
  // changed name alone makes the entry count as gone.
  const [gone, fresh] = [{ ...(await makeFolder(home, "Gone")), name: "Never there" }, await makeFolder(home, "Fresh")]
  const known = (await listFavourites(personSpace))[0]!
  const closed = (await listFolder("/share/Studio")).find(({ name }) => name === "Accounts")!
  await run(collect, [gone, known, closed, fresh])
  // Refusals come first, in the order of the entries: known is a favourite already, closed may not
  // be used. The missing names come last, although gone heads the list, and fresh adds no line.
  const told = [getErrorSring(404), getErrorSring(ResultCode.noRight), S.fileHasDelete("Never there")]
  expect(toastBoard.plain?.text).toBe(told.join("\n"))
  expect(await paths()).toContain(fresh.path)
})

test("a favourite opens as long as its folder is there and may be seen", async () => {
  const reachable = async (space = personSpace) =>
    Promise.all((await listFavourites(space)).map(async (one) => [one.name, await canOpen(one)]))
  // Checks these two alone, because earlier tests left more favourites in this space.
  expect(Object.fromEntries(await reachable())).toMatchObject({ "Lake house": true, Piano: false })
  expect(await reachable(teamSpace)).toEqual([
    ["Projects", true],
    ["Templates", true],
  ])
  // Amy's right to School is changed under another sign-in. The folder itself stays, so the right
  // alone has to make canOpen say false.
  await stage.signIn()
  await nas.call("POST", "/share/folder/authority/users", {
    body: { share_name: "School", user_auth_list: [{ user_name: "amy", permission: 1 }] },
  })
  await stage.signIn("amy")
  expect(Object.fromEntries(await reachable(shareSpace))).toEqual({ Invoices: true, School: false })
})
