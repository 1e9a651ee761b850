/*
 * Checks that the demo's seed data really turns up on a running NAS. Most of it is tables of
 * cases: a row gives a user, a request, the code to expect and mostly a part of the data. The
 * tables share one NAS laid down as nas1, and their requests are all GETs. Of the two tests at the
 * end, one follows the paths that the seed itself names and asks that NAS for them, the other
 * starts nas2 and nas3 on their own.
 */
import { type Case, inTurn, named, oneNas } from "../nas/files/cases.ts"
import { startTestNas } from "../nas/machine/testNas.ts"
import { expect, test } from "vitest"
import { demoData } from "./index.ts"

const password = "Secret.2026"
const passwords = { nasPassword: password, weakNasPassword: "Secret2026", privatePassword: "Private.2026" }
const used = oneNas(demoData("nas1", passwords))

/**
 * `URLSearchParams` encodes the values, so paths with spaces, Chinese characters or `&` can be
 * written here as they are.
 */
const query = (values: Record<string, string | number>) =>
  new URLSearchParams(Object.entries(values).map(([name, value]) => [name, String(value)]))
/**
 * `area` is put in behind `/filestation`: "/personal", "/space" or nothing.
 */
const list = (dir_path: string, area = "") => `GET /filestation${area}/file/list?${query({ dir_path })}`
const access = (dir_path: string) => `GET /filestation/dir/access?${query({ dir_path })}`
const bin = (dir_path: string, area = "") => `GET /filestation${area}/recycle/list?${query({ dir_path })}`
const amount = (count: number) => ({ length: count })
/**
 * Holds when every member fits some entry, in any order and with other entries around. Two members
 * may be met by the same entry, so this does not prove a count.
 */
const some = (...members: object[]) => expect.arrayContaining(members.map((member) => expect.objectContaining(member)))

/**
 * Eleven files with eleven different endings. The table below looks for all of them in four homes,
 * so a name changed in the seed must be changed here too.
 */
const everyKind = [
  "Balloon morning.mp4",
  "Holiday pictures.zip",
  "House.svg",
  "Household budget.xlsx",
  "Insurance policy.pdf",
  "Letter to the insurance.docx",
  "School calendar.ics",
  "Shopping list.txt",
  "Sunday at the lake.jpg",
  "Waltz for Grandma.mp3",
  "Where to this summer.pptx",
].map((file_name) => ({ file_name }))

// The large file has 300 * 2 ** 20 = 314,572,800 bytes, which is what `large` makes of 300
// megabytes. Among the odd names are marks that have a meaning of their own in a URL, and one name
// of exactly 200 characters.
inTurn(used, "homes", [
  ...["admin", "amy", "ben", "carl"].map((user): Case => [
    `every kind of file for ${user}`,
    user,
    list(`/share/${user}`),
    null,
    0,
    { file_list: some(...everyKind) },
  ]),
  ["a large file", "amy", list("/share/amy"), null, 0, { file_list: some({ file_size: 300 * 2 ** 20 }) }],
  ["an empty folder", "amy", list("/share/amy/To sort"), null, 0, { file_count: 0 }],
  [
    "a deep folder",
    "amy",
    list("/share/amy/Archive/2019/Spring/Garden/Plans/Pond/Drafts/Second thoughts/Final"),
    null,
    0,
    { file_count: 1 },
  ],
  [
    "odd names",
    "amy",
    list("/share/amy/Notes"),
    null,
    0,
    {
      file_list: some(
        { file_name: expect.stringContaining("#") },
        { file_name: expect.stringContaining("?") },
        { file_name: expect.stringContaining("%") },
        { file_name: expect.stringContaining("&") },
        { file_name: expect.stringContaining("账单") },
        { file_name: expect.stringMatching(/^.{200}$/) },
      ),
    },
  ],
])

// As the names of the cases tell, access 1 is none, 2 is reading and 3 is writing. Listing folders
// fails for dora with code 124, while her account info still answers with 0.
inTurn(used, "rights", [
  ["none in a team folder", "amy", access("/share/Studio/Accounts"), null, 0, { access: 1 }],
  ["read", "amy", access("/share/Studio/Templates"), null, 0, { access: 2 }],
  ["write", "amy", access("/share/Studio/Projects"), null, 0, { access: 3 }],
  ["a shared folder that she only reads", "amy", access("/share/School"), null, 0, { access: 2 }],
  ["a denial of a group", "carl", access("/share/Films and music"), null, 0, { access: 1 }],
  ["no app at all", "dora", list("/share"), null, 124],
  [
    "no new password",
    "dora",
    `GET /account/info?${query({ account_type: 1, account_name: "dora" })}`,
    null,
    0,
    { modify_passwd: false },
  ],
])

// The hidden folder makes the difference between admin's seven and amy's six, so a shared folder
// added to the seed changes these counts.
inTurn(used, "shared folders", [
  ["all", "admin", list("/share"), null, 0, { file_count: 7 }],
  ["without the hidden one", "amy", list("/share"), null, 0, { file_count: 6 }],
  ["a thousand files", "amy", list("/share/Weather diary"), null, 0, { file_count: 1000 }],
  [
    "one locked, one without a bin, one on the second pool",
    "admin",
    "GET /share/folder/base/list",
    null,
    0,
    {
      share_basic_info_list: some(
        { share_name: "Vault", enable_key: 1 },
        { share_name: "Exchange", enable_recycle: 0 },
        { share_name: "Films and music", storage_pool: "pool2" },
      ),
    },
  ],
])

// The same grants are seen from both ends: `share` lists what a user gives, `shared` what he
// receives. "Family plans" therefore appears in admin's first list and again in ben's. For amy
// just the number is checked.
inTurn(used, "people share", [
  [
    "by admin",
    "admin",
    "GET /filestation/personal/share/list",
    null,
    0,
    { file_list: named("Family plans", "For Amy") },
  ],
  ["with admin", "admin", "GET /filestation/personal/shared/list", null, 0, { file_list: named("Lake house") }],
  ["with amy", "amy", "GET /filestation/personal/shared/list", null, 0, { file_list: amount(2) }],
  ["with the family", "ben", "GET /filestation/personal/shared/list", null, 0, { file_list: named("Family plans") }],
])

/**
 * One link without an end and one with an end, both of status 1, then one of share type 2, one of
 * status 0, and one to a file that is gone, as the test of missing paths further down shows.
 */
const linkKinds = {
  share_list: some(
    { forever: 1, status: 1, share_type: 1 },
    { forever: 0, status: 1, share_type: 1 },
    { share_type: 2 },
    { status: 0, forever: 0 },
    { file_name: "Guest list.txt" },
  ),
}

// Three areas with two checks each give six cases. The plain area lists its links under `share`,
// the other two under `sharelink`, which is why the path depends on `area` being empty. Two
// deleted files of one name stay apart in the bin, where the second has "(1)" in its name.
inTurn(used, "favourites, links, bins", [
  ...["/personal", "/space", ""].flatMap((area): Case[] => [
    [`favourites ${area}`, "admin", `GET /filestation${area}/collect/list?used_type=3`, null, 0, { count: 2 }],
    [
      `links ${area}`,
      "admin",
      `GET /filestation${area}/${area ? "sharelink" : "share"}/list?used_type=3`,
      null,
      0,
      linkKinds,
    ],
  ]),
  ["an album link", "admin", "GET /smartalbum/sharelink/list?used_type=7", null, 0, { share_list: amount(1) }],
  [
    "two of one name, one on its last day",
    "admin",
    bin("/share/admin", "/personal"),
    null,
    0,
    {
      file_list: some(
        { file_name: "Shopping list.txt" },
        { file_name: "Shopping list(1).txt" },
        { file_name: "Blurred.jpg", time_left: 1 },
      ),
    },
  ],
  ["the team's bin", "admin", `${bin("/share/Studio", "/space")}&used_type=3`, null, 0, { file_list: amount(1) }],
  ["a shared bin", "admin", bin("/share/Household"), null, 0, { file_list: amount(1) }],
  ["another one", "admin", bin("/share/School"), null, 0, { file_list: amount(1) }],
])

// The same request for the private space gives admin one entry with his prompt and amy none. The
// three favourites are two from "Islands 海岛" and one from "Little Jun 小军"; the one in amy's album
// is not counted.
inTurn(used, "private space and albums", [
  [
    "a prompt",
    "admin",
    `${list("/share", "/space")}&used_type=4`,
    null,
    0,
    { file_list: [{ dir_description: "As on the back of the kitchen clock" }] },
  ],
  ["none for amy", "amy", `${list("/share", "/space")}&used_type=4`, null, 0, { file_count: 0 }],
  [
    "albums of each kind, one without a cover",
    "admin",
    `GET /smartalbum/file/list?${query({ dir_path: "/share/admin_album", used_type: 7 })}`,
    null,
    0,
    {
      file_list: some(
        { album_type: "Favorite" },
        { album_type: "普通", album_cover: "" },
        { album_type: "宝宝" },
        { album_type: "旅游" },
      ),
    },
  ],
  [
    "favourites",
    "admin",
    `GET /smartalbum/collect/list?${query({ dir_path: "/share/admin_album" })}`,
    null,
    0,
    { count: 3 },
  ],
  ["shared by admin", "admin", "GET /smartalbum/share/list", null, 0, { file_list: named("Islands 海岛") }],
  ["shared with him", "admin", "GET /smartalbum/shared/list", null, 0, { file_list: named("Mountains 山") }],
])

test("what links, covers and favourites name is there, except for one of each", async () => {
  const seed = demoData("nas1", passwords)
  // Cuts at the last slash: "/share/Studio/Competition" is asked for as "Competition" in
  // "/share/Studio". Code 0 means that it is there.
  const isThere = async (path: string) => {
    const cut = path.lastIndexOf("/")
    const place = query({ dir_path: path.slice(0, cut), file_name: path.slice(cut + 1) })
    return (await used.nas.ask("admin", `GET /filestation/file/info?${place}`)).code === 0
  }
  // `isThere` asks as admin, so amy's paths are left out. Without a slash at its end the prefix
  // covers `/share/amy_album` as well.
  const own = (path: string) => !path.startsWith("/share/amy")
  const missing = async (paths: string[]) => {
    // `Promise.all` keeps the order, so `there[index]` belongs to the path at the same place in
    // the filtered list.
    const there = await Promise.all(paths.filter(own).map(isThere))
    return paths.filter(own).filter((_, index) => !there[index])
  }
  expect(await missing(seed.favourites!.map(({ path }) => path))).toEqual(["/share/Studio/Competition"])
  // `toEqual` compares in order, so the seed's links must name these three in just this order, and
  // no other missing path of admin's may join them.
  expect(await missing(seed.links!.flatMap(({ paths }) => paths))).toEqual(
    ["admin", "Studio", "Household"].map((folder) => `/share/${folder}/Guest list.txt`),
  )
  // An album without a cover yields an empty list, which `flatMap` drops.
  const covers = Object.entries(seed.albums!.folders.admin!).flatMap(([name, { cover }]) =>
    cover ? [`/share/admin_album/${name}/${cover}`] : [],
  )
  expect(await missing(covers)).toEqual(["/share/admin_album/新年/Group picture.jpg"])
})

test.each(["nas2", "nas3"] as const)("%s is laid down too", async (id) => {
  const nas = await startTestNas(id, 1, demoData(id, passwords))
  const home = await nas.ask("admin", list("/share", "/personal"))
  // The two seeds differ here: admin's personal list is empty on nas2 and has one entry on nas3.
  expect(home).toMatchObject({ code: 0, data: { file_count: id === "nas2" ? 0 : 1 } })
  await nas.close()
})
