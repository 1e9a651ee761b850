/*
 * Runs actions and addings against one test NAS that is started once, so what a test creates,
 * moves or deletes stays that way for the tests after it. An action waits for the user, so run and
 * add start it without awaiting it, let a response answer the sheet or dialog through front, and
 * only then await its end. Results are read from fresh listings, from the last plain toast and
 * from whether done was called.
 */
import type { ReactElement } from "react"
import { afterAll, beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from "vitest"
import { testNas, type TestNas } from "../../../testing/testNas.ts"
import { nas } from "../../nas/APIManger.ts"
import { encryptPassword } from "../../nas/cipher.ts"
import { getErrorSring } from "../../nas/errorcode.ts"
import { ResultCode } from "../../nas/records.ts"
import { S } from "../../texts/S.ts"
import { quickDocument } from "../../transfers/QuickDocument.ts"
import type { Details } from "../../ui/DetailsSheet.tsx"
import { overlays } from "../../ui/overlayStack.ts"
import { toastBoard } from "../../ui/toasts.ts"
import type { ActionName, AddingName } from "../Action.ts"
import { parentOf, toEntry, type Entry } from "../Entry.ts"
import { listFolder, listRoot } from "../listFolder.ts"
import { personSpace, shareSpace, teamSpace } from "../spaces.ts"
import type { SpaceSpec } from "../SpaceSpec.ts"
import { actions, addings } from "./index.ts"

let stage: TestNas
beforeAll(async () => {
  stage = await testNas()
  await stage.signIn()
})
afterAll(() => stage.end())
beforeEach(() => {
  // Without this, a message left by the test before could pass for the one expected now.
  toastBoard.plain = null
})

const home = "/share/admin"
const told = () => toastBoard.plain?.text
const names = async (folder: string) => (await listFolder(folder)).map(({ name }) => name)

async function find(path: string) {
  const folder = parentOf(path)
  // Shared folders lie directly in /share and come from listRoot; whatever lies deeper is listed
  // through its parent folder.
  const entries = folder === "/share" ? await listRoot(shareSpace) : await listFolder(folder)
  // The mark only quiets the type checker. A path that isn't there gives undefined, by which a
  // test below sees that a shared folder is gone.
  return entries.find((entry) => entry.path === path)!
}

/** Waits for a sheet or dialog and gives what it was opened with. */
async function front<Question>() {
  // Actions may send requests before they ask anything, so the overlay isn't there at once.
  await expect.poll(() => overlays.front?.kind).toMatch(/sheet|dialog/)
  // The element is created but not rendered; its props are enough to answer in the user's place.
  const { close, draw } = overlays.front!
  return { ...(draw(overlays.front!) as ReactElement<Question>).props, close: (result?: unknown) => close(result) }
}

const agree = async () => (await front()).close(true)
/** Gives an answer that the app may not take: then the question goes unanswered. */
const answer = (value: unknown) => async () => {
  const { submit, close } = await front<{ submit: (value: unknown) => unknown }>()
  const isTaken = await submit(value)
  // A refusal such as false becomes undefined, the same as closing without an answer, so the
  // action can go on to its end.
  close(isTaken || undefined)
}

/** True when the action ended the selecting. */
async function run(name: ActionName, paths: string[], respond: () => Promise<unknown>, space = personSpace) {
  const done = vi.fn()
  // The entries are looked up before the action starts and before respond is called. Awaiting the
  // action itself here would hang, since it waits for the answer that respond gives.
  const running = actions[name]!.run({ space, entries: await Promise.all(paths.map(find)), done })
  await respond()
  await running
  return done.mock.calls.length > 0
}

async function add(name: AddingName, folder: string, respond: () => Promise<unknown>) {
  const running = addings[name]!.run({ space: personSpace, folder, done() {} })
  await respond()
  await running
}

// The names hold characters that mean something in a URL, letters beyond ASCII, or great length.
// They travel in queries and bodies and have to arrive unchanged.
test.each(["with blanks in it", "#1 why? 100% & more", "%2e%2e%2f", "家里的账单（最终版）", "a".repeat(200)])(
  "every action takes the name %s",
  async (name) => {
    const folder = `${home}/To sort/${name}`
    await add("folder", `${home}/To sort`, answer(name))
    expect(told()).toBe(`${name} Created success`)

    await run("copy", [`${home}/House.svg`], answer(folder))
    await run("rename", [`${folder}/House.svg`], answer(`${name}.svg`))
    expect(await names(folder)).toEqual([`${name}.svg`])
    await run("copy", [`${folder}/${name}.svg`], answer(`${home}/Recipes`))
    // The copy in Recipes stays while the file itself goes to Notes, which leaves the folder empty
    // and two files of one name in different places.
    await run("move", [`${folder}/${name}.svg`], answer(`${home}/Notes`))
    expect(await names(folder)).toEqual([])

    // Of two files of one name only the one that was meant goes.
    await run("delete", [`${home}/Notes/${name}.svg`], agree)
    expect(told()).toBe(S.deleteSus)
    expect(await names(`${home}/Notes`)).not.toContain(`${name}.svg`)
    expect(await names(`${home}/Recipes`)).toContain(`${name}.svg`)
  },
)

test("entries of several folders go together, and what points to them follows", async () => {
  // A folder, although its name looks like that of a file with an extension.
  await add("folder", home, answer("notes.old"))
  await quickDocument().add([{ folder: home, name: "notes.old" }], 0)
  // The two entries lie in different folders, home and Photos, so runJob needs two jobs for them.
  await run("move", [`${home}/notes.old`, `${home}/Photos/Fireworks.jpg`], answer(`${home}/Archive`))
  expect(await names(`${home}/Archive`)).toEqual(expect.arrayContaining(["notes.old", "Fireworks.jpg"]))
  expect(quickDocument().shortcuts).toMatchObject([{ folder: `${home}/Archive`, name: "notes.old" }])
  await run("rename", [`${home}/Archive/notes.old`], answer("notes"))
  expect(quickDocument().shortcuts).toMatchObject([{ folder: `${home}/Archive`, name: "notes" }])
  await run("delete", [`${home}/Archive/notes`], agree)
  expect(quickDocument().shortcuts).toEqual([])
})

test.each(["copy", "move"] as const)("a %s into the same folder or into itself is not even tried", async (action) => {
  // Three ways to be refused: the folder where Archive already lies, Archive itself, and a folder
  // inside it.
  for (const folder of [home, `${home}/Archive`, `${home}/Archive/2019`]) {
    // Cleared in each round, so that the message must come from this round's attempt.
    toastBoard.plain = null
    await run(action, [`${home}/Archive`], answer(folder))
    expect(told()).toBe(S.cantmovecopytohere)
  }
})

describe("a failure is told and nothing else", () => {
  test.each<[ActionName, () => Promise<unknown>]>([
    ["copy", answer(`${home}/To sort`)],
    ["move", answer(`${home}/To sort`)],
    ["delete", agree],
  ])("of a task to %s", async (action, respond) => {
    const switches = stage.demo.switches.nas.nas1
    switches.failTasks = true
    // The switch is turned back even when the run throws, because the later tests use the same
    // NAS.
    const hasEnded = await run(action, [`${home}/Recipes`], respond).finally(() => (switches.failTasks = false))
    expect(told()).toBe(S.operateFail)
    // Copy and move call done once the picker has closed, whatever became of the job; delete calls
    // it only after the job succeeded.
    expect(hasEnded).toBe(action !== "delete")
    expect(await names(home)).toContain("Recipes")
  })

  test("of a new name that is taken", async () => {
    expect(await run("rename", [`${home}/House.svg`], answer("Recipes"))).toBe(false)
    expect(told()).toBe(S.key_27)
  })

  test("of one shared folder among several", async () => {
    const [school, exchange] = ["/share/School", "/share/Exchange"]
    // Not awaited yet: run finds both entries first, so School is still part of the selection when
    // the response deletes it behind the action's back.
    const deletion = run(
      "delete",
      [school, exchange],
      async () => {
        // Somebody else was faster.
        await nas.call("DELETE", "/share/folder/base", { body: { pool_name: "pool1", share_name: "School" } })
        await agree()
      },
      shareSpace,
    )
    expect(await deletion).toBe(false)
    expect(told()).not.toBe(S.deleteSus)
    // Exchange is gone although the deletion of School failed, so one failure doesn't keep the
    // other folder from being deleted.
    expect(await find(exchange)).toBeUndefined()
  })
})

test("a shared folder gets its new name", async () => {
  await run("rename", ["/share/Household"], answer("House and garden"), shareSpace)
  expect(await find("/share/House and garden")).toMatchObject({ isFolder: true })
})

test("files of other spaces are brought into the private one", async () => {
  const key = await encryptPassword(stage.demo.settings.privatePassword)
  await nas.call("POST", "/filestation/space/PrivateDir/unlock", { body: { key } })
  const entries = [await find(`${home}/Photos/Morning mist.jpg`)]
  // add passes personSpace, which isn't the album space, so fromNas hides the entries instead of
  // copying them: the file leaves Photos and the toast speaks of a move.
  await add("fromNas", "/share/admin_private/Contracts", answer({ entries }))
  expect(told()).toBe(S.movesucceed)
  expect(await names("/share/admin_private/Contracts")).toContain("Morning mist.jpg")
  expect(await names(`${home}/Photos`)).not.toContain("Morning mist.jpg")
})

describe("details", () => {
  const shown = async (path: string, space: SpaceSpec, entry?: Entry) => {
    const running = actions.details!.run({ space, entries: [entry ?? (await find(path))], done() {} })
    const { rows, badge, close } = await front<Details>()
    // The action ends only when its sheet is closed, so closing comes before awaiting it.
    close()
    await running
    // Rows become properties named by their labels, so a case can check a few of them in any
    // order.
    return { badge, ...Object.fromEntries(rows) }
  }

  test.each<[string, SpaceSpec, object]>([
    [`${home}/Notes/Amy & Ben.txt`, personSpace, { Filename: "Amy & Ben.txt", Location: "/Notes", Size: "47B" }],
    [`${home}/Photos`, personSpace, { "File Type": "Folder ", Location: "/", Size: "-" }],
    ["/share/Studio/Projects", teamSpace, { badge: "Read/Write", Location: "Team Space" }],
    ["/share/Weather diary", shareSpace, { "Home Storage Pool": "pool1", "Enable Recycle Bin": "yes" }],
    ["/share/amy/Lake house/Arrival.jpg", personSpace, { Location: "/Shared with me/Lake house" }],
  ])("of %s", async (path, space, expected) => {
    expect(await shown(path, space)).toMatchObject(expected)
  })

  test("of a folder that is closed to the user, and of one that is gone", async () => {
    // Registered before the change of user, so that the usual user is back for later tests even if
    // this one fails.
    onTestFinished(() => stage.signIn())
    await stage.signIn("amy")
    const closed = await find("/share/Studio/Accounts")
    for (const [entry, words] of [
      [closed, getErrorSring(ResultCode.noRight)],
      [{ ...closed, name: "Gone", path: "/share/Studio/Gone" }, S.hasdelete],
    ] as const) {
      // Awaited directly, without a response: when the description fails there is a toast and no
      // sheet to close.
      await actions.details!.run({ space: teamSpace, entries: [entry], done() {} })
      expect(told()).toBe(words)
    }
  })

  test("of a folder that somebody shares", async () => {
    // The entry comes from the list of shares and is handed over ready-made, so shown doesn't use
    // the empty path.
    const { file_list } = await nas.call("GET", "/filestation/personal/shared/list")
    expect(await shown("", personSpace, toEntry(file_list[0]!, ""))).toMatchObject({
      badge: "read only",
      Sharer: "amy",
      Size: "- include 4 files",
      Location: "/Shared with me",
    })
  })
})
