/*
 * Checks listing, details, rights and downloads against one machine that is filled once. The
 * tables give for each request a title, the user, the request, its body, the expected code and,
 * where it matters, part of the data. Most tests only read, but the last one enlarges letter.txt,
 * so it has to stay behind all that expect its 8 bytes.
 */
import { inTurn, named, oneNas } from "./cases.ts"
import { symlinkSync, truncateSync } from "node:fs"
import { join } from "node:path"
import { beforeAll, expect, test } from "vitest"

const used = oneNas()
const list = (path: string) => `GET /filestation/file/list?dir_path=${encodeURIComponent(path)}&page_no=1&page_nr=65536`
const access = (path: string) => `GET /filestation/dir/access?dir_path=${encodeURIComponent(path)}`
/**
 * Both parts are encoded, so that names with "&", "#" or "%" reach the machine unchanged.
 */
const info = (path: string, name: string) =>
  `GET /filestation/file/info?dir_path=${encodeURIComponent(path)}&file_name=${encodeURIComponent(name)}`

beforeAll(() => {
  const inShare = (path: string) => join(used.nas.folder, "share", path)
  // Leads out of the share folder: it is left out of the listing, and asking for it by name gives
  // 1, as for a missing file.
  symlinkSync("/etc", inShare("amy/outside"))
  symlinkSync(inShare("amy/letter.txt"), inShare("amy/inside.txt"))
  // Stays within the share folder, so it is listed, but opening it is refused: the rights of the
  // place it leads to count, not those of the folder it lies in.
  symlinkSync(inShare("ben"), inShare("amy/to ben"))
})

// An empty result is an answer with code 0, as for a user without a home or private folder. The
// locked private folder is listed here with its prompt; only its contents are closed, as the next
// table shows.
inTurn(used, "folders", [
  ["shared folders", "amy", list("/share"), null, 0, { file_count: 3, file_list: named("Docs", "Locked", "NoBin") }],
  ["all for administrators", "admin", list("/share/"), null, 0, { file_total: 4 }],
  ["none without the app", "dora", list("/share"), null, 124],
  ["own home", "amy", "GET /filestation/personal/file/list?dir_path=/share", null, 0, { file_list: named("amy") }],
  [
    "no home, no entry",
    "HALDOR\\eve",
    "GET /filestation/personal/file/list?dir_path=/share",
    null,
    0,
    { file_count: 0 },
  ],
  [
    "the team",
    "ben",
    "GET /filestation/space/file/list?dir_path=/share&used_type=3",
    null,
    0,
    { file_list: named("Team") },
  ],
  [
    "a locked private folder with its prompt",
    "admin",
    "GET /filestation/space/file/list?dir_path=/share&used_type=4",
    null,
    0,
    { file_list: [{ file_name: "admin_private", dir_description: "the usual" }] },
  ],
  [
    "no private folder",
    "amy",
    "GET /filestation/space/file/list?dir_path=/share&used_type=4",
    null,
    0,
    { file_count: 0 },
  ],
  [
    "entries by name, links on disk only when they stay inside",
    "amy",
    list("/share/amy"),
    null,
    0,
    { file_list: named("100% #1 & ?.txt", "Empty", "Photos", "inside.txt", "letter.txt", "to ben") },
  ],
  ["an empty folder", "amy", list("/share/amy/Empty"), null, 0, { file_count: 0, file_total: 0, file_list: [] }],
  ["a folder that another user shares", "amy", list("/share/ben/Shared"), null, 0, { file_list: named("plan.txt") }],
  ["by any other list request too", "amy", "GET /filestation/personal/file/list?dir_path=/share/ben/Shared", null, 0],
  ["a missing folder", "amy", list("/share/amy/nothing"), null, 1],
  ["a file", "amy", list("/share/amy/letter.txt"), null, 1],
  ["no such space", "amy", list("/share/nobody"), null, 1],
])

// These places exist but are refused with 124, unlike missing ones, which give 1. Being an
// administrator opens neither another user's home nor a locked folder.
inTurn(used, "closed to the caller", [
  ["a foreign home", "amy", list("/share/ben"), null, 124],
  ["a foreign home, for an administrator", "admin", list("/share/ben"), null, 124],
  ["what lies beside a shared folder", "amy", info("/share/ben", "secret.txt"), null, 124],
  ["through a link on disk", "amy", list("/share/amy/to ben"), null, 124],
  ["a hidden shared folder", "amy", list("/share/Hidden"), null, 124],
  ["a locked shared folder", "admin", list("/share/Locked"), null, 124],
  ["a locked private folder", "admin", list("/share/admin_private"), null, 124],
  ["a foreign private folder", "amy", list("/share/admin_private"), null, 124],
  ["the private space without the app", "dora", "GET /filestation/space/keystatus", null, 124],
  ["a denied folder of the team", "amy", list("/share/Team/Closed"), null, 124],
])

// Malformed paths give 8, not 1 or 124: steps upwards, a doubled slash, a path outside of /share,
// a relative or empty one, a NUL and a name of 256 characters. JSON.stringify makes the NUL
// visible in the test's title, and the cut at 30 keeps the long name short there.
inTurn(
  used,
  "paths that are none",
  [
    "/share/../state",
    "/share/amy/..",
    "/share//amy",
    "/etc",
    "share/amy",
    "",
    "/share/amy/a\0b",
    `/share/amy/${"x".repeat(256)}`,
  ].map((path) => [JSON.stringify(path).slice(0, 30), "amy", list(path), null, 8]),
)

// The file's size is 8 for the 8 bytes of "Dear Ben". The name "%2e%2e" is encoded once more by
// info, so one decoding gives back those six characters: a valid name that is missing, hence 1,
// while "../ben" is no name and gives 8. Asking for the rights on a locked or denied folder is not
// refused itself, but answered with access 1.
inTurn(used, "details and rights", [
  [
    "a file",
    "amy",
    info("/share/amy", "letter.txt"),
    null,
    0,
    { file_type: 8, file_size: 8, file_location: "/share/amy", modify_time: 1_700_000_000, create_time: 1_700_000_000 },
  ],
  [
    "a folder counts its entries and 2 more",
    "amy",
    info("/share/amy", "Photos"),
    null,
    0,
    { file_type: 4, file_size: 4 },
  ],
  ["a home", "amy", info("/share", "amy"), null, 0, { file_location: "/share" }],
  ["a missing file", "amy", info("/share/amy", "nothing"), null, 1],
  ["a link that leads outside", "amy", info("/share/amy", "outside"), null, 1],
  ["a path as name", "amy", info("/share/amy", "../ben"), null, 8],
  ["encoded dots are a name", "amy", info("/share/amy", "%2e%2e"), null, 1],
  ["no name", "amy", "GET /filestation/file/info?dir_path=/share/amy", null, 8],
  ["right on the own home", "amy", access("/share/amy"), null, 0, { access: 3, free_cap: expect.any(Number) }],
  ["right of a group", "ben", access("/share/Docs/Inner"), null, 0, { access: 3 }],
  ["right by an own list", "amy", access("/share/Team/Readable"), null, 0, { access: 2 }],
  ["a denial wins", "amy", access("/share/Team/Closed"), null, 0, { access: 1 }],
  ["on a file", "amy", access("/share/ben/Shared/plan.txt"), null, 0, { access: 2 }],
  ["without the app", "dora", access("/share/dora"), null, 124],
  ["while locked", "admin", access("/share/admin_private"), null, 0, { access: 1 }],
])

test("a shared folder's own record has the folder type, but no dir_type", async () => {
  const { data } = await used.nas.ask("amy", list("/share"))
  expect((data.file_list as object[])[0]).toMatchObject({ file_type: 4, type: 4, dir_type: 0, file_size: 0 })
})

/**
 * Fetches directly, because a download answers with an HTTP status, headers and raw bytes. Each
 * call opens a new session for amy. The given headers come last, so a row can replace the Cookie.
 */
const download = (path: string, headers: Record<string, string> = {}, method = "GET") =>
  fetch(`http://127.0.0.1:${used.nas.port}/nas/v1/filestation/download${path}`, {
    method,
    headers: { Cookie: `nasPassKey=${used.nas.nas.sessions.open("amy").key};nasUser=amy;`, ...headers },
  })

// In "Dear Ben" the bytes count from 0, so 5-6 is "Be", 5- runs to the end and -3 means the last
// three. An If-Range tag that does not match turns the range into the whole file with 200. The
// encoded dots are joined to "ben" by an encoded slash, so fetch does not resolve them and the
// machine has to refuse them.
test.each([
  ["a file", "/share/amy/letter.txt", {}, 200, "Dear Ben"],
  ["encoded names", `/share/amy/${encodeURIComponent("100% #1 & ?.txt")}`, {}, 200, "odd"],
  ["a range", "/share/amy/letter.txt", { Range: "bytes=5-6" }, 206, "Be"],
  ["the end", "/share/amy/letter.txt", { Range: "bytes=-3" }, 206, "Ben"],
  ["from a place on", "/share/amy/letter.txt", { Range: "bytes=5-" }, 206, "Ben"],
  [
    "a range of a file that has changed",
    "/share/amy/letter.txt",
    { Range: "bytes=5-", "If-Range": '"old"' },
    200,
    "Dear Ben",
  ],
  ["a range behind the end", "/share/amy/letter.txt", { Range: "bytes=99-" }, 416, ""],
  ["a missing file", "/share/amy/nothing", {}, 404, ""],
  ["a folder", "/share/amy/Photos", {}, 404, ""],
  ["a foreign file", "/share/ben/secret.txt", {}, 403, ""],
  ["encoded dots", "/share/amy/%2e%2e%2fben/secret.txt", {}, 404, ""],
  ["an encoded NUL", "/share/amy/letter.txt%00", {}, 404, ""],
  ["a broken percent sign", "/share/amy/100%", {}, 404, ""],
  ["a link that leads outside", "/share/amy/outside/hostname", {}, 404, ""],
  ["no session", "/share/amy/letter.txt", { Cookie: "nasPassKey=none;nasUser=amy;" }, 401, ""],
])("download: %s", async (_, path, headers, status, text) => {
  const reply = await download(path, headers as Record<string, string>)
  expect([reply.status, await reply.text()]).toEqual([status, text])
  // Characters can stand for bytes here since the texts are plain ASCII. The empty replies must
  // state a length of 0 too.
  expect(reply.headers.get("Content-Length")).toBe(String(text.length))
})

test("HEAD tells a file's size without sending it", async () => {
  const reply = await download("/share/amy/letter.txt", {}, "HEAD")
  expect([reply.status, reply.headers.get("Content-Length"), await reply.text()]).toEqual([200, "8", ""])
})

test("a picture that the phone has is not sent again until it changes", async () => {
  const again = async (known: string) => {
    const reply = await download("/share/amy/letter.txt", { "If-None-Match": known })
    return [reply.status, await reply.text()]
  }
  // The tag is taken from a real reply and sent back as it came, quotes included.
  const tag = (await download("/share/amy/letter.txt")).headers.get("ETag")!
  expect([await again(tag), await again('"old"')]).toEqual([
    [304, ""],
    [200, "Dear Ben"],
  ])
})

test("a large file comes whole, and may be given up", async () => {
  const size = 40_000_000
  // Truncating follows the link, so it is letter.txt that grows to 40,000,000 bytes, filled up
  // with zeros.
  truncateSync(join(used.nas.folder, "share/amy/inside.txt"), size)
  const reply = await download("/share/amy/letter.txt")
  // Given up before it is read; the machine must still serve the next download in full.
  await reply.body!.cancel()
  let received = 0
  // Counted chunk by chunk, so the whole file need not be held in memory.
  for await (const chunk of (await download("/share/amy/letter.txt")).body!) received += chunk.length
  expect(received).toBe(size)
})
