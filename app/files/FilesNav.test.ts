/*
 * Checks where the way back leads from every kind of start that a walk through folders can have.
 * Each test gets a new FilesNav whose folders read as empty, so only paths, selection and calls to
 * the favourites matter and no list is ever loaded.
 */
import { beforeEach, expect, test, vi } from "vitest"
import type { Entry } from "./Entry.ts"
import { FilesNav, type CameFrom } from "./FilesNav.ts"
import { personSpace, shareSpace, teamSpace } from "./spaces.ts"

/**
 * Entering and ticking need nothing of an entry but its path, so the cast leaves out the rest.
 */
const folder = (path: string) => ({ path }) as Entry

let nav: FilesNav
const favourites = vi.fn()
beforeEach(() => {
  favourites.mockClear()
  nav = new FilesNav(() => Promise.resolve([]), favourites)
})

// The way lists the path after each step back, undefined being the space's first page. From
// /share/lena/a/b the first step puts the parent /share/lena/a in the walk; the next finds that
// its parent /share/lena is the root and leaves the walk empty.
test.each<[string, typeof personSpace, string, CameFrom, (string | undefined)[], number]>([
  ["a folder", personSpace, "/share/lena/a/b", "root", ["/share/lena/a", undefined], 0],
  ["a shortcut into the team space", teamSpace, "/share/Team/a", "root", [undefined], 0],
  ["a shared folder", shareSpace, "/share/docs/a", "root", ["/share/docs", undefined], 0],
  ["a favourite", teamSpace, "/share/Team/a/b", "favourites", [undefined], 1],
  ["a folder that someone shares", personSpace, "/share/tom/a/b", "sharedToMe", [undefined], 0],
  ["the space's own first folder", personSpace, "/share/lena", "root", [], 0],
  ["all shared folders", shareSpace, "/share", "root", [], 0],
])("the way back from %s", (_, space, start, cameFrom, way, favouritesOpened) => {
  nav.openFolder(space, start, cameFrom)
  for (const path of way) {
    expect(nav.goBack()).toBe(true)
    expect(nav.path).toBe(path)
  }
  // With the walk empty and nothing ticked, going back changes nothing and says so with false.
  expect(nav.goBack()).toBe(false)
  expect(nav.space).toBe(space)
  expect(favourites).toHaveBeenCalledTimes(favouritesOpened)
})

test("deep inside, a favourite is left folder by folder and a foreign share at once", () => {
  // Entering b makes the walk two folders long. One step back leaves a in it, so the favourites
  // are not opened yet.
  nav.openFolder(teamSpace, "/share/Team/a", "favourites")
  nav.enter(folder("/share/Team/a/b"))
  nav.goBack()
  expect([nav.path, favourites.mock.calls.length]).toEqual(["/share/Team/a", 0])

  // Here the same two folders are dropped in a single step, because the parents of a foreign share
  // are not the user's to walk through.
  nav.openFolder(personSpace, "/share/tom/a", "sharedToMe")
  nav.enter(folder("/share/tom/a/b"))
  nav.goBack()
  expect(nav.isAtRoot).toBe(true)
})

test("the way back leads out of a selection first, and nothing stays ticked in another folder", () => {
  nav.openFolder(personSpace, "/share/lena/a")
  nav.selection.start(folder("/share/lena/a/b"))
  nav.goBack()
  expect([nav.path, nav.selection.isSelecting]).toEqual(["/share/lena/a", false])

  nav.selection.start(folder("/share/lena/a/b"))
  nav.enter(folder("/share/lena/a/b"))
  expect(nav.selection.count).toBe(0)
})
