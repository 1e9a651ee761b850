import { beforeEach, expect, test, vi } from "vitest"
import { Refused, Unreachable } from "../failures.ts"
import { showFailure } from "../session/showFailure.ts"
import type { Entry } from "./Entry.ts"
import { FilesNav, type CameFrom } from "./FilesNav.ts"
import { personSpace, shareSpace, teamSpace } from "./spaces.ts"

vi.mock("../session/showFailure.ts", () => ({ showFailure: vi.fn() }))

const entry = (folder: string, name: string): Entry => ({
  path: `${folder}/${name}`,
  folder,
  name,
  isFolder: true,
  size: 0,
  created: 0,
  modified: 0,
  opened: 0,
})

/** A NAS that answers when the test says so, in any order. */
class SlowNas {
  private readonly requests: { path: string; answer: (entries: Entry[]) => void; fail: (error: unknown) => void }[] = []

  readonly read = (path: string) =>
    new Promise<Entry[]>((answer, fail) => void this.requests.push({ path, answer, fail }))

  /** Answers the oldest open request for a path. */
  answer(path: string, ...names: string[]) {
    return this.settle(path, ({ answer }) => answer(names.map((name) => entry(path, name))))
  }
  fail(path: string, error: unknown) {
    return this.settle(path, ({ fail }) => fail(error))
  }
  private async settle(path: string, how: (request: (typeof this.requests)[number]) => void) {
    const [request] = this.requests.splice(
      this.requests.findIndex((one) => one.path === path),
      1,
    )
    how(request!)
    await new Promise((resolve) => setTimeout(resolve))
  }
}

const roots: Record<string, string | undefined> = { person: "/share/lena", team: "/share/Team", share: "/share" }
let slowNas: SlowNas
let nav: FilesNav
const favourites = vi.fn()
beforeEach(() => {
  vi.clearAllMocks()
  slowNas = new SlowNas()
  nav = new FilesNav((space) => roots[space.name], slowNas.read, favourites)
})

const shown = () => ({ path: nav.path, names: nav.folder?.entries.map(({ name }) => name), status: nav.folder?.status })

test("a slow reply never puts its entries under the folder that was opened since", async () => {
  nav.openFolder(personSpace, "/share/lena/old")
  void nav.folder!.load()
  nav.openFolder(personSpace, "/share/lena/new")
  void nav.folder!.load()
  await slowNas.answer("/share/lena/old", "taxes")
  expect(shown()).toEqual({ path: "/share/lena/new", names: [], status: "loading" })

  await slowNas.fail("/share/lena/new", new Unreachable("no answer"))
  expect(shown()).toEqual({ path: "/share/lena/new", names: [], status: "failed" })

  void nav.folder!.load()
  await slowNas.answer("/share/lena/new", "taxes")
  nav.selection.all(nav.folder!.entries)
  expect(nav.selection.entries).toEqual([entry("/share/lena/new", "taxes")])
})

test("of two requests for one folder the newer counts, whichever is answered first", async () => {
  nav.openFolder(personSpace, "/share/lena/a")
  const folder = nav.folder!
  void folder.load()
  void folder.load()
  const before = slowNas.answer("/share/lena/a", "deleted since")
  await before
  expect(shown().names).toEqual([])
  await slowNas.answer("/share/lena/a", "left")
  expect(shown()).toMatchObject({ names: ["left"], status: "ready" })

  void folder.load()
  void folder.load()
  await slowNas.fail("/share/lena/a", new Refused(1, ""))
  expect(shown()).toMatchObject({ names: ["left"], status: "ready" })
})

test("a folder that the NAS refuses shows nothing; one that it can't be asked about stays as it was", async () => {
  nav.openFolder(personSpace, "/share/lena/a")
  void nav.folder!.load()
  await slowNas.answer("/share/lena/a", "one")

  void nav.folder!.load()
  await slowNas.fail("/share/lena/a", new Unreachable("no answer"))
  expect(shown()).toMatchObject({ names: ["one"], status: "ready" })
  expect(showFailure).toHaveBeenCalledOnce()

  void nav.folder!.load()
  await slowNas.fail("/share/lena/a", new Refused(124, ""))
  expect(shown()).toMatchObject({ names: [], status: "failed" })
})

test("back from a folder, its parent is there at once and what was ticked below is forgotten", async () => {
  nav.openFolder(personSpace, "/share/lena/a")
  void nav.folder!.load()
  await slowNas.answer("/share/lena/a", "b")
  nav.enter(nav.folder!.entries[0]!)
  nav.selection.start(entry("/share/lena/a/b", "c"))
  nav.goBack()
  expect(shown().path).toBe("/share/lena/a/b")
  nav.goBack()
  expect(shown()).toEqual({ path: "/share/lena/a", names: ["b"], status: "ready" })
  expect(nav.selection.count).toBe(0)
})

test.each<[string, typeof personSpace, string, CameFrom, (string | undefined)[], number]>([
  ["a folder", personSpace, "/share/lena/a/b", "root", ["/share/lena/a", undefined], 0],
  ["a shortcut into the team space", teamSpace, "/share/Team/a", "root", [undefined], 0],
  ["a shared folder", shareSpace, "/share/docs/a", "root", ["/share/docs", undefined], 0],
  ["a favourite", teamSpace, "/share/Team/a/b", "favourites", [undefined], 1],
  ["a folder that someone shares", personSpace, "/share/tom/a/b", "sharedToMe", [undefined], 0],
  ["the space's own first folder", personSpace, "/share/lena", "root", [], 0],
])("the way back from %s", (_, space, start, cameFrom, way, favouritesOpened) => {
  nav.openFolder(space, start, cameFrom)
  for (const path of way) {
    expect(nav.goBack()).toBe(true)
    expect(nav.path).toBe(path)
  }
  expect(nav.goBack()).toBe(false)
  expect(nav.space).toBe(space)
  expect(favourites).toHaveBeenCalledTimes(favouritesOpened)
})

test("deep inside, a favourite is left folder by folder and a foreign share at once", () => {
  const below = entry("/share/Team/a", "b")
  nav.openFolder(teamSpace, "/share/Team/a", "favourites")
  nav.enter(below)
  nav.goBack()
  expect([nav.path, favourites.mock.calls.length]).toEqual(["/share/Team/a", 0])

  nav.openFolder(personSpace, "/share/tom/a", "sharedToMe")
  nav.enter(entry("/share/tom/a", "b"))
  nav.goBack()
  expect(nav.isAtRoot).toBe(true)
})
