/*
 * Tests share links from both sides: visitors who fetch listings and files without logging in, and
 * users who make, list and end links through the interface. One NAS with seeded links serves the
 * whole run, so the order matters: later tests see the counts, links and rights that earlier ones
 * left behind. Replies are mostly matched in part, so members that are not named may hold
 * anything.
 */
import type { SeedLink } from "../seed.ts"
import { inTurn, job, named, oneNas } from "./cases.ts"
import { household } from "./testFiles.ts"
import { expect, test } from "vitest"

/**
 * Thirty days back, so the seven-day link made then ran out 23 days ago.
 */
const lastMonth = Math.floor(Date.now() / 1000) - 30 * 86_400
/**
 * The tests refer to these by index: 0 has expired, 1 is open and holds a folder and a file, 2
 * needs a password with signs that must be encoded, 3 leads into the team folder, and 4 points to
 * a file that is not there.
 */
const links: SeedLink[] = [
  { user: "amy", paths: ["/share/amy/letter.txt"], days: 7, made: lastMonth },
  { user: "amy", paths: ["/share/amy/Photos", "/share/amy/letter.txt"], days: 0, visits: 4 },
  { user: "amy", paths: ["/share/amy/letter.txt"], days: 14, code: "a&1#" },
  { user: "admin", paths: ["/share/Team"], days: 0 },
  { user: "amy", paths: ["/share/amy/gone.txt"], days: 0 },
]
const used = oneNas({ ...household, links })
/**
 * A function, so that the port is read when a test runs and not while the file loads.
 */
const site = () => `http://127.0.0.1:${used.nas.port}`
/** The codes of the seed's links, in its order. */
const code = (index: number) => {
  // User, first path and days together must single out a seed: 0 and 2 share user and path and
  // differ only in their days, 7 and 14.
  const { user, paths, days } = links[index]!
  return used.nas.nas.links.of(user).find((link) => link.paths[0] === paths[0] && link.days === days)!.code
}
/**
 * Sends no cookie unless one is given, so the visitor is a stranger to the NAS.
 */
const visit = (address: string, headers = {}) => fetch(`${site()}/nas/v1/filestation/s/${address}`, { headers })

// The password "a&1#" has to travel as a%261%23: a bare "&" would split it in two, and fetch would
// not send what follows a bare "#". Leaving the shared entries fails in two ways: a neighbour such
// as /Empty counts as missing (1), while ".." is already refused as a bad path (8).
test.each([
  ["the shared entries", 1, "", 0, { file_count: 2, file_list: named("Photos", "letter.txt") }],
  ["a folder of them", 1, "&sub=/Photos", 0, { file_list: named("Old", "lake.jpg") }],
  ["what lies beside them", 1, "&sub=/Empty", 1, {}],
  ["a way out", 1, "&sub=%2FPhotos%2F..%2F..%2Fben", 8, {}],
  ["an expired link", 0, "", 1, {}],
  ["a link without its code", 2, "", 426, {}],
  ["a wrong code", 2, "&passwd=a", 426, {}],
  ["the right code", 2, "&passwd=a%261%23", 0, { file_list: named("letter.txt") }],
  ["a link whose file is gone", 4, "", 0, { file_count: 0, file_list: [] }],
])("a visit to %s", async (_, link, rest, ResponseCode, Data) => {
  const reply = (await (await visit(code(link) + rest)).json()) as object
  // Arrays must match in length even here, so an extra entry in file_list fails the test.
  expect(reply).toMatchObject({ Response: { ResponseCode, Data } })
})

// Refused downloads carry a plain HTTP status and an empty body instead of the JSON envelope: 403
// for a missing password, 404 for a folder, a file outside the link or an expired link.
test.each([
  ["a file", 1, "&sub=%2FPhotos%2Flake.jpg&dlflag=1", 200, "jpg"],
  ["the only file", 2, "&passwd=a%261%23&sub=/letter.txt&dlflag=1", 200, "Dear Ben"],
  ["without the code", 2, "&sub=/letter.txt&dlflag=1", 403, ""],
  ["a file beside it", 2, "&passwd=a%261%23&sub=/Photos/lake.jpg&dlflag=1", 404, ""],
  ["a folder", 1, "&sub=/Photos&dlflag=1", 404, ""],
  ["an expired link", 0, "&sub=/letter.txt&dlflag=1", 404, ""],
])("a download by link: %s", async (_, link, rest, status, text) => {
  const reply = await visit(code(link) + rest)
  expect([reply.status, await reply.text()]).toEqual([status, text])
  if (status === 200) expect(reply.headers.get("Content-Disposition")).toMatch(/^attachment; filename\*=UTF-8''\w+/)
})

test("an unknown link", async () => {
  expect(await (await visit("nothing")).json()).toMatchObject({ Response: { ResponseCode: 1 } })
})

test("visits and downloads count, the owner's do not", async () => {
  // A session opened directly on the NAS makes the visitor the link's owner.
  const Cookie = `nasPassKey=${used.nas.nas.sessions.open("amy").key};nasUser=amy;`
  const address = `${code(1)}&sub=/letter.txt&dlflag=1`
  const of = async () => {
    const { data } = await used.nas.ask("amy", "GET /filestation/personal/sharelink/list")
    return (data.share_list as { share_url: string; ac_ref: number; dl_ref: number }[]).find(
      (link) => link.share_url === code(1),
    )!
  }
  // Earlier tests have visited this link too, so the counts are compared with what they were, not
  // with fixed numbers.
  const before = await of()
  // Of these five, the first adds one visit and the second one download. The third starts at byte
  // 3 and counts as a continuation, and the last two come from the owner.
  await Promise.all([
    visit(code(1)),
    visit(address),
    visit(address, { Range: "bytes=3-" }),
    visit(code(1), { Cookie }),
    visit(address, { Cookie }),
  ])
  expect(await of()).toMatchObject({ ac_ref: before.ac_ref + 1, dl_ref: before.dl_ref + 1 })
})

test("the page that opens links reads them behind the #", async () => {
  const page = await fetch(`${site()}/`)
  expect([page.status, await page.text()]).toEqual([200, expect.stringContaining("location.hash")])
  expect((await fetch(`${site()}/elsewhere`)).status).toBe(404)
})

/**
 * Builds the body of a request for a new link. Of its members, the create route reads dir_path,
 * the names in share_files, expiration, share_type and passwd.
 */
const link = (dir_path: string, share_type: number, passwd: string, expiration: number, ...names: string[]) => ({
  dir_path,
  share_files: names.map((file_name) => ({ file_name, file_type: false })),
  expiration,
  tm_limit: expiration === 0 ? 1 : 2,
  share_type,
  passwd,
  ac_limit: 0,
  dl_limit: 0,
  begin_time: "",
  end_time: "",
  share_users: [],
})
const create = "POST /filestation/share"

// The steps build on each other: Ben's new link shows up in the list after it, and Amy's album
// link is made, listed, left alone by Ben's attempt and then ended by her. Days are rounded down,
// so a seven-day link just made shows 6, and the 14-day seed shows 13 days and 23 hours. The
// refusals differ by cause: 8 for bad input, 1 for what is not there, 124 for a file the user has
// no right to.
inTurn(used, "links", [
  [
    "at home, newest first",
    "amy",
    "GET /filestation/personal/sharelink/list?page_no=1&page_nr=65536",
    null,
    0,
    {
      share_list: [
        { file_name: "gone.txt", dir_path: "/amy", status: 1, forever: 1, tm_limit: 1, days: 0, hours: 0 },
        { file_name: "letter.txt", share_type: 2, passwd: "a&1#", forever: 0, tm_limit: 2, days: 13, hours: 23 },
        { file_name: "Photos", share_type: 1, passwd: "" },
        { file_name: "letter.txt", status: 0, days: 0, hours: 0, share_time: lastMonth },
      ],
    },
  ],
  [
    "in the team",
    "admin",
    "GET /filestation/space/sharelink/list?used_type=3",
    null,
    0,
    { share_list: [{ file_name: "Team", dir_path: "/share" }] },
  ],
  [
    "a new one",
    "ben",
    create,
    link("/share/Docs/Inner", 2, "1234", 7, "notes.txt"),
    0,
    { link_url: expect.stringMatching(/^\/nas\/link\/s\/\w+$/) },
  ],
  [
    "among the shared folders",
    "ben",
    "GET /filestation/share/list",
    null,
    0,
    { share_list: [{ file_name: "notes.txt", dir_path: "/Docs/Inner", passwd: "1234", days: 6 }] },
  ],
  ["without its code", "ben", create, link("/share/Docs/Inner", 2, "", 7, "notes.txt"), 8],
  ["with odd days", "ben", create, link("/share/Docs/Inner", 1, "", 9, "notes.txt"), 8],
  ["to nothing", "ben", create, link("/share/Docs/Inner", 1, "", 7), 8],
  ["to a missing file", "ben", create, link("/share/Docs", 1, "", 7, "nothing"), 1],
  ["to a foreign file", "amy", create, link("/share/ben", 1, "", 7, "secret.txt"), 124],
  ["to an album", "amy", create, link("/share/amy_album", 1, "", 0, "Summer"), 0],
  [
    "among the albums",
    "amy",
    "GET /smartalbum/sharelink/list?used_type=7",
    null,
    0,
    { share_list: [{ file_name: "Summer", dir_path: "/share/amy_album" }] },
  ],
  ["another user's album link", "ben", "DELETE /smartalbum/share", { file_name: "Summer" }, 1],
  ["its end", "amy", "DELETE /smartalbum/share", { file_name: "Summer" }, 0],
  ["an unknown one", "amy", "DELETE /filestation/share?link_url=nothing", { file_name: "x" }, 1],
])

test("a link ends by its code or its whole address, for its maker only", async () => {
  // Both codes are fetched first, because code() finds nothing once its link has ended. The tests
  // above need these links, so this one has to come after them.
  const [whole, bare] = [code(1), code(2)]
  const end = (user: string, address: string) =>
    used.nas.ask(user, `DELETE /filestation/share?link_url=${address}`, { file_name: "x" })
  // Ben's attempt must fail and also leave the link in place, or Amy's next call would not
  // succeed.
  expect(await end("ben", bare)).toMatchObject({ code: 1 })
  expect(await end("amy", bare)).toMatchObject({ code: 0 })
  expect(await end("amy", `/nas/link/s/${whole}`)).toMatchObject({ code: 0 })
  expect(await (await visit(whole)).json()).toMatchObject({ Response: { ResponseCode: 1 } })
})

test("a link gives no more than its maker may read", async () => {
  const { data } = await used.nas.ask("ben", create, link("/share", 1, "", 0, "Docs"))
  const address = String(data.link_url).slice("/nas/link/s/".length)
  // Ben loses Docs/Inner only after he has shared Docs, which shows that rights are looked up at
  // each visit and not frozen when the link is made.
  const denial = { share_name: "Docs/Inner", user_auth_list: [{ user_name: "ben", permission: 1 }] }
  await used.nas.ask("admin", "POST /share/folder/authority/users", denial)
  const { Response } = (await (await visit(`${address}&sub=/Docs`)).json()) as { Response: { Data: object } }
  // Inner is left out of the listing, and asking for a file inside it directly gives 403.
  expect(Response.Data).toMatchObject({ file_list: named("manual.pdf") })
  expect((await visit(`${address}&sub=/Docs/Inner/notes.txt&dlflag=1`)).status).toBe(403)
  await used.nas.ask("ben", "POST /filestation/file/remove", job({ dir_path: "/share/Docs" }, "manual.pdf"))
})
