/*
 * Runs NameSearch, together with the search history and stayTrue, against one test NAS that is
 * started before the first test and ended after the last. Before a test the admin signs in and a
 * fresh request recorder starts, so request counts begin at zero. Those counts show when the NAS
 * was asked and, just as important, when it was not.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from "vitest"
import { recordRequests } from "../../testing/recordRequests.ts"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { SearchKind } from "../files/search.ts"
import { folderChanged } from "../nas/folderChanges.ts"
import { nas } from "../nas/APIManger.ts"
import { failureText } from "../session/showFailure.ts"
import { NameSearch } from "./NameSearch.ts"
import { searchHistory } from "./SearchHistory.ts"
import { stayTrue } from "./stayTrue.ts"

let stage: TestNas
let asked: ReturnType<typeof recordRequests>
beforeAll(async () => void (stage = await testNas()))
afterAll(() => stage.end())
beforeEach(async () => {
  await stage.signIn()
  asked = recordRequests()
})
// The delay goes back to 0 here as well, so that a test failing halfway does not slow down the
// next ones.
afterEach(() => {
  asked.stop()
  stage.demo.switches.nas.nas1.delay = 0
})

/**
 * Matches part of the recorded path. The question mark in the callers' text ends the endpoint's
 * name.
 */
const count = (request: string) => asked.requests.filter(({ path }) => path.includes(request)).length
const searches = () => count("/keyfind?")
const found = (search: NameSearch) => search.shown.map(({ path }) => path)

const mkdir = (dir_path: string, dir_name: string) =>
  nas.call("POST", "/filestation/file/mkdir", { query: { dir_path, dir_name } })

/**
 * Resolves when the search is through. A refusal by the NAS does not reject here; it is left in
 * the status and failure of the results.
 */
async function searchFor(keyword: string, folder = "/share/admin") {
  const search = new NameSearch(folder)
  search.type(keyword)
  await search.search()
  return search
}

test.each([
  ["#1", "/share/admin/Notes/#1 reasons to get up early.txt"],
  ["100%", "/share/admin/Notes/100% finished.txt"],
  [" & ", "/share/admin/Notes/Amy & Ben.txt"],
  ["dinner?", "/share/admin/Notes/What's for dinner?.txt"],
  ["账单", "/share/admin/Notes/家里的账单.xlsx"],
  ["FIRST SWIM", "/share/admin/Photos/Lake house/First swim.jpg"],
])("%s finds %s", async (keyword, path) => {
  expect(found(await searchFor(keyword))).toEqual([path])
})

test("results of one name are told apart by where they lie", async () => {
  for (const [folder, name] of [
    ["Notes", "Twin"],
    ["Recipes", "Twin"],
    ["Notes", "Twin sister"],
  ] as const)
    await mkdir(`/share/admin/${folder}`, name)
  // Three folders match, but namesakes holds just "Twin", so "Twin sister" drops out and two
  // locations remain. They are sorted because the order of the results is not the point here.
  const { shown, namesakes } = await searchFor("twin")
  expect(
    shown
      .filter(({ name }) => namesakes.has(name))
      .map(({ folder }) => folder)
      .toSorted(),
  ).toEqual(["/share/admin/Notes", "/share/admin/Recipes"])
})

test("a member finds only what they may see", async () => {
  await stage.signIn("amy")
  const team = async () => found(await searchFor("a", "/share/Studio")).filter((path) => path.includes("/Accounts"))
  expect(await team()).toEqual([])
  // Amy may not search the admin's folder at all, whereas in the team's folder the search works
  // and leaves out what is closed to her.
  const { results } = await searchFor("plan", "/share/admin")
  expect([results!.status, failureText(results!.failure!)]).toEqual(["failed", "未授权"])
  await stage.signIn("admin")
  expect(await team()).not.toEqual([])
})

// One search for the keyword, one for images and one for videos make 3. Choosing video again
// returns early, so the count stays at 3.
test("results can be narrowed to one kind", async () => {
  const search = await searchFor("balloon")
  await search.choose(SearchKind.image)
  expect(found(search)).toEqual([])
  await search.choose(SearchKind.video)
  expect(found(search)).toEqual(["/share/admin/Balloon morning.mp4"])
  expect(searches()).toBe(3)
  await search.choose(SearchKind.video)
  expect(searches()).toBe(3)
})

test("a late reply never shows under a newer keyword, and typing asks for nothing", async () => {
  const search = new NameSearch("/share/admin")
  for (const keyword of ["l", "la", "lak", "lake"]) search.type(keyword)
  expect(searches()).toBe(0)
  stage.demo.switches.nas.nas1.delay = 200
  const first = search.search()
  // Waits until the slow request is really on its way before the delay is lifted; otherwise both
  // searches could run at the same speed and nothing would arrive late.
  await expect.poll(searches).toBe(1)
  stage.demo.switches.nas.nas1.delay = 0
  search.type("waltz")
  await search.search()
  expect(found(search)).toEqual(["/share/admin/Waltz for Grandma.mp3"])
  await first
  expect(found(search)).toEqual(["/share/admin/Waltz for Grandma.mp3"])
})

test("results follow what happens to the files, one search at a time, until the page is left", async () => {
  const search = await searchFor("zebra")
  const leave = stayTrue(search.results!, "/share/admin")
  await mkdir("/share/admin/To sort", "Zebra")
  // All 50 calls come in one go, before the waiting search can start, so they lead to a single
  // one: 1 for the keyword and 1 for the changes make 2. The change in Household lies outside the
  // searched folder and counts for nothing.
  for (let change = 0; change < 50; change++) folderChanged("/share/admin/To sort")
  folderChanged("/share/Household")
  await expect.poll(() => found(search)).toEqual(["/share/admin/To sort/Zebra"])
  expect(searches()).toBe(2)

  stage.demo.switches.nas.nas1.delay = 100
  // The same keyword keeps the same results object, so leave() stops this very search. It has sent
  // its keyfind but never gets to querylist, hence 3 of the one and 2 of the other.
  const last = search.search()
  await expect.poll(searches).toBe(3)
  leave()
  folderChanged("/share/admin/To sort")
  await last
  expect([searches(), count("/querylist?")]).toEqual([3, 2])
})

test("the history holds every keyword once, the newest first, for all spaces and the next visit", async () => {
  await searchHistory().clear()
  // Two spaces are a keyword like any other, as nothing trims them. The second "report" moves that
  // word ahead of "100% 照片" instead of listing it twice.
  for (const keyword of ["report", "100% 照片", "report", "  "]) await searchFor(keyword)
  await searchFor("invoice", "/share/Studio")
  const history = searchHistory()
  // Searching does not wait for the history to be written. Steps on the file queue up, so once
  // this load is through, the additions before it are, too.
  await history.load()
  expect(history.keywords).toEqual(["invoice", "  ", "report", "100% 照片"])

  await stage.signIn("amy")
  // The history belongs to the session, so it has to be fetched anew after a sign-in; the object
  // held above is still the admin's earlier one.
  await searchHistory().load()
  expect(searchHistory().keywords).not.toContain("invoice")
  await stage.signIn("admin")
  await searchHistory().load()
  expect(searchHistory().keywords).toEqual(history.keywords)

  // An empty field gives no results object and sends no request, so the count must stay as it was.
  const asking = searches()
  const search = await searchFor("")
  expect([search.results, searches()]).toEqual([undefined, asking])
  await searchHistory().clear()
  expect(searchHistory().keywords).toEqual([])
})
