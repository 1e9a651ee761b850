/*
 * Tests changes to files on one NAS that lives as long as the file: folders and names, copies and
 * moves, recycle bins, then slow and failing tasks. Tables run through inTurn and single tests
 * through `ask`, and both work on the same disk in the order written. Later parts lean on earlier
 * ones, for example on "Given", the new name of ben's shared folder, and on where letter.txt has
 * gone. Running one test alone can therefore fail.
 */
import { inTurn, job, named, oneNas } from "./cases.ts"
import { existsSync, readdirSync, readFileSync } from "node:fs"
import { join } from "node:path"
import { beforeEach, expect, test } from "vitest"

const used = oneNas()
/**
 * A function, since the folder is known only once the NAS has started. The path is relative to the
 * share folder, as in "Docs/letter.txt", and lets a test look at the disk without asking the NAS.
 */
const onDisk = (path: string) => join(used.nas.folder, "share", path)
const ask = (user: string, request: string, body?: object) => used.nas.ask(user, request, body)
const list = (path: string) => `GET /filestation/file/list?dir_path=${encodeURIComponent(path)}`
/**
 * Names have to be encoded: in "#新 folder?" a bare "#" would end the query and cut the name off.
 */
const mkdir = (path: string, name: string) =>
  `POST /filestation/file/mkdir?dir_path=${encodeURIComponent(path)}&dir_name=${encodeURIComponent(name)}`
const rename = (path: string, from: string, to: string) =>
  `PUT /filestation/file/rename?${new URLSearchParams({ dir_path: path, old_name: from, new_name: to })}`
const remove = "POST /filestation/file/remove"
const copy = "POST /filestation/file/copy"
const move = "POST /filestation/file/move"
/**
 * The body of a copy or move. The totals in it come from the number of names, so a request without
 * a list has to be written out by hand.
 */
const between = (src_path: string, dest_path: string, ...names: string[]) => job({ src_path, dest_path }, ...names)

// The name of 86 characters is too long by its bytes: each takes 3 in UTF-8, which makes 258,
// while file systems commonly allow 255. The rows also fix which refusal wins. Making or renaming
// something directly in /share answers 8 whoever asks, and a foreign home answers 124 even to an
// administrator. The folder "plain" must survive the refused renames, since later rows name it
// again.
inTurn(used, "new folders and names", [
  ["a folder", "amy", mkdir("/share/amy", "#新 folder?"), null, 0],
  ["its name is taken now", "amy", mkdir("/share/amy", "#新 folder?"), null, 27],
  ["a name with a path", "amy", mkdir("/share/amy", "../ben/x"), null, 8],
  ["no name", "amy", mkdir("/share/amy", ""), null, 8],
  ["a name that is too long", "amy", mkdir("/share/amy", "文".repeat(86)), null, 8],
  ["directly in /share", "admin", mkdir("/share", "new"), null, 8],
  ["in a foreign home", "admin", mkdir("/share/ben", "new"), null, 124],
  ["in a folder that may only be read", "amy", mkdir("/share/ben/Shared", "new"), null, 124],
  ["in a file", "amy", mkdir("/share/amy/letter.txt", "new"), null, 8],
  ["in a folder that is missing", "amy", mkdir("/share/amy/no/where", "new"), null, 1],
  ["a new name", "amy", rename("/share/amy", "#新 folder?", "plain"), null, 0],
  ["a taken name", "amy", rename("/share/amy", "plain", "letter.txt"), null, 27],
  ["what is missing", "amy", rename("/share/amy", "#新 folder?", "other"), null, 1],
  ["out of the folder", "amy", rename("/share/amy", "plain", "../plain"), null, 8],
  ["a home", "amy", rename("/share", "amy", "amelia"), null, 8],
  ["a folder with a closed one in it", "amy", rename("/share/Team", "Closed", "Open"), null, 124],
])

test("a rename takes rights, favourites and links along", async () => {
  // The route reads `dir_path` alone, so the favourite is the folder Shared itself.
  await ask("ben", "POST /filestation/collect?dir_path=/share/ben/Shared&file_name=Shared")
  // The link is to a file inside the folder, so a rename of the folder must reach paths below it
  // and not just the one renamed.
  const file = { dir_path: "/share/ben/Shared", share_files: [{ file_name: "plan.txt", file_type: 0 }] }
  await ask("ben", "POST /filestation/share", { ...file, expiration: 0, tm_limit: 1, share_type: 1, passwd: "" })
  expect(await ask("ben", rename("/share/ben", "Shared", "Given"))).toMatchObject({ code: 0 })
  // Amy's right was given on the old path; reading the new one shows that it moved along.
  expect(await ask("amy", list("/share/ben/Given"))).toMatchObject({ code: 0, data: { file_list: named("plan.txt") } })
  expect((await ask("ben", "GET /filestation/personal/collect/list")).data).toMatchObject({
    favorite_list: [{ dir_path: "/share/ben/Given", file_name: "Given" }],
  })
  // Links are listed without the leading "/share", hence "/ben/Given".
  expect((await ask("ben", "GET /filestation/personal/sharelink/list")).data).toMatchObject({
    share_list: [{ dir_path: "/ben/Given", file_name: "plan.txt" }],
  })
})

inTurn(used, "copy and move", [
  ["a folder into another space", "amy", copy, between("/share/amy", "/share/Docs", "Photos"), 0, { task_id: 1 }],
  ["it is there at once", "amy", list("/share/Docs/Photos/Old"), null, 0, { file_list: named("hill.JPG") }],
  ["the same again gets a number", "amy", copy, between("/share/amy", "/share/Docs", "Photos", "letter.txt"), 0],
  ["and so does a file beside its original", "amy", copy, between("/share/amy", "/share/amy", "letter.txt"), 0],
  [
    "in the folder",
    "amy",
    list("/share/Docs"),
    null,
    0,
    { file_list: named("Inner", "Photos", "Photos(1)", "letter.txt", "manual.pdf") },
  ],
  [
    "beside it",
    "amy",
    list("/share/amy"),
    null,
    0,
    { file_list: expect.arrayContaining(named("letter.txt", "letter(1).txt")) },
  ],
  ["a folder into itself", "amy", copy, between("/share/amy", "/share/amy/Photos/Old", "Photos"), 8],
  ["a move into itself", "amy", move, between("/share/amy", "/share/amy/Photos", "Photos"), 8],
  ["a move to where it is", "amy", move, between("/share/amy", "/share/amy", "letter.txt"), 8],
  ["from a foreign home", "amy", copy, between("/share/ben", "/share/amy", "secret.txt"), 124],
  ["into a foreign home", "amy", copy, between("/share/amy", "/share/ben", "letter.txt"), 124],
  ["a folder holding one that is closed", "amy", copy, between("/share", "/share/amy", "Team"), 124],
  ["a missing file", "amy", copy, between("/share/amy", "/share/Docs", "nothing"), 1],
  ["a path as a name", "amy", copy, between("/share/amy", "/share/Docs", "../ben/secret.txt"), 8],
  ["without a list", "amy", copy, { src_path: "/share/amy", dest_path: "/share/Docs" }, 8],
  ["a file that may only be read stays", "amy", move, between("/share/ben/Given", "/share/amy", "plan.txt"), 124],
  ["a move of a home", "amy", move, between("/share", "/share/Docs", "amy"), 8],
  ["a move across spaces", "amy", move, between("/share/Docs", "/share/amy/Empty", "Photos(1)", "letter.txt"), 0],
  ["arrives", "amy", list("/share/amy/Empty"), null, 0, { file_list: named("Photos(1)", "letter.txt") }],
  ["leaves", "amy", list("/share/Docs"), null, 0, { file_list: named("Inner", "Photos", "manual.pdf") }],
])

// By now this letter.txt has been copied from amy's home to Docs and moved from there to Empty, so
// the time must have outlived both steps. It is in seconds.
test("a copy keeps the time of the last change", async () => {
  const { data } = await ask("amy", "GET /filestation/file/info?dir_path=/share/amy/Empty&file_name=letter.txt")
  expect(data).toMatchObject({ modify_time: 1_700_000_000 })
})

// Amy's bin is filled in steps: lake.jpg, a second one stored as lake(1).jpg, then the folder
// Photos that held the first. Restoring goes by `origin_path`, not by the `dir_path` sent along,
// and makes the missing folder Photos anew. So when the removed Photos returns, its name is taken
// and it becomes Photos(1), holding just Old because lake.jpg had left it earlier. A name that
// isn't there doesn't make a removal fail, as "never there" shows.
inTurn(used, "recycle bins", [
  ["a removed file", "amy", remove, job({ dir_path: "/share/amy/Photos" }, "lake.jpg", "never there"), 0],
  [
    "lies in the bin",
    "amy",
    "GET /filestation/personal/recycle/list?dir_path=/share/amy",
    null,
    0,
    {
      file_list: [
        { file_name: "lake.jpg", file_type: 8, file_size: 3, time_left: 30, origin_path: "/share/amy/Photos/lake.jpg" },
      ],
    },
  ],
  ["a second of its name", "amy", remove, job({ dir_path: "/share/amy/Empty/Photos(1)" }, "lake.jpg"), 0],
  [
    "gets a number",
    "amy",
    "GET /filestation/personal/recycle/list?dir_path=/",
    null,
    0,
    { file_list: named("lake.jpg", "lake(1).jpg") },
  ],
  ["the folder goes too", "amy", remove, job({ dir_path: "/share/amy" }, "Photos"), 0],
  [
    "a foreign bin",
    "ben",
    "POST /filestation/recycle/restore",
    { file_list: [{ file_name: "lake.jpg", origin_path: "/share/amy/Photos/lake.jpg" }] },
    124,
  ],
  [
    "back with its folder",
    "amy",
    "POST /filestation/recycle/restore",
    { dir_path: "/share/Docs", file_list: [{ file_name: "lake.jpg", origin_path: "/share/amy/Photos/lake.jpg" }] },
    0,
  ],
  ["there it is", "amy", list("/share/amy/Photos"), null, 0, { file_list: named("lake.jpg") }],
  [
    "what the bin does not hold",
    "amy",
    "POST /filestation/recycle/delete",
    { file_list: [{ file_name: "lake.jpg", origin_path: "/share/amy/Photos/lake.jpg" }] },
    1,
  ],
  [
    "the folder comes back beside the new one",
    "amy",
    "POST /filestation/recycle/restore",
    { file_list: [{ file_name: "Photos", origin_path: "/share/amy/Photos" }] },
    0,
  ],
  ["with a number", "amy", list("/share/amy/Photos(1)"), null, 0, { file_list: named("Old") }],
  ["emptied", "amy", "POST /filestation/recycle/empty?dir_path=%2Fshare%2Famy", null, 0],
  ["nothing left", "amy", "GET /filestation/personal/recycle/list?dir_path=/share/amy", null, 0, { file_list: [] }],
  [
    "shared folders with a bin",
    "ben",
    "GET /filestation/recycle/list?dir_path=/",
    null,
    0,
    { file_list: [{ file_name: "Docs", file_type: 0 }, { file_name: "Locked" }] },
  ],
  ["from a shared folder", "ben", remove, job({ dir_path: "/share/Docs" }, "Inner"), 0],
  ["its bin", "ben", "GET /filestation/recycle/list?dir_path=/share/Docs", null, 0, { file_list: named("Inner") }],
  [
    "asked by older firmware",
    "amy",
    "GET /filestation/recycle/list?dir_path=/Docs",
    null,
    0,
    { file_list: named("Inner") },
  ],
  ["without the right", "HALDOR\\eve", "GET /filestation/recycle/list?dir_path=/share/Docs", null, 124],
  ["a folder without a bin", "ben", "GET /filestation/recycle/list?dir_path=/share/NoBin", null, 1],
  ["deletes for good", "ben", remove, job({ dir_path: "/share/NoBin" }, "gone.txt"), 0],
  [
    "the team's bin is for administrators",
    "ben",
    "GET /filestation/space/recycle/list?dir_path=/share/Team&used_type=3",
    null,
    124,
  ],
  [
    "and is empty",
    "admin",
    "GET /filestation/space/recycle/list?dir_path=/share/Team&used_type=3",
    null,
    0,
    { file_list: [] },
  ],
  ["a whole home", "amy", remove, job({ dir_path: "/share" }, "amy"), 8],
])

test("a folder made anew is not shared like the removed one of its name, which comes back as it was", async () => {
  await ask("ben", remove, job({ dir_path: "/share/ben" }, "Given"))
  // Must come before the restore: it takes the name, so the old folder has to come back as
  // Given(1).
  await ask("ben", mkdir("/share/ben", "Given"))
  // Rights are kept by path, so without being cleared on removal they would open the new folder to
  // amy.
  expect(await ask("amy", list("/share/ben/Given"))).toMatchObject({ code: 124 })
  const removed = { file_list: [{ file_name: "Given", origin_path: "/share/ben/Given" }] }
  await ask("ben", "POST /filestation/recycle/restore", removed)
  // The restored folder has its sharing again, though under another path than the one it was
  // removed from.
  expect(await ask("amy", list("/share/ben/Given(1)"))).toMatchObject({ data: { file_list: named("plan.txt") } })
})

/**
 * What lies in the NAS's folder for temporary files. Stopped and failed copies must leave it
 * empty.
 */
const temporary = () => readdirSync(join(used.nas.folder, "temporary"))
const calm = { taskSeconds: 0, failTasks: false, fullPool: false }
// Runs before every test of this file, those in the tables above included, after the NAS has
// started. It puts back these three switches, so one set by a test can't slow down or fail the
// next.
beforeEach(() => Object.assign(used.nas.nas.switches, calm))

test("a slow task is polled by its owner only, and stops", async () => {
  // Long enough that the task can't end while the test asks about it.
  used.nas.nas.switches.taskSeconds = 30
  const { data } = await ask("amy", copy, between("/share/amy", "/share/Docs", "letter.txt"))
  const poll = `/filestation/file/oprate?task_id=${data.task_id}`
  const running = await ask("amy", `GET ${poll}`)
  expect(running.code).toBe(0)
  expect(running.data.ratio).toBeLessThan(100)
  // To another user the task looks the same as one that doesn't exist: 183 for asking and for
  // stopping. Amy's own DELETE afterwards still finds it.
  expect(await ask("ben", `GET ${poll}`)).toMatchObject({ code: 183 })
  expect(await ask("ben", `DELETE ${poll}`)).toMatchObject({ code: 183 })
  expect(await ask("amy", `DELETE ${poll}`)).toMatchObject({ code: 0 })
  // Stopping twice is no error, although asking for the stopped task then answers 183.
  expect(await ask("amy", `DELETE ${poll}`)).toMatchObject({ code: 0 })
  expect(await ask("amy", `GET ${poll}`)).toMatchObject({ code: 183 })
  // This holds only because the move above took the earlier letter.txt out of Docs; a file left
  // there would look like a copy that wasn't stopped.
  expect([existsSync(onDisk("Docs/letter.txt")), temporary()]).toEqual([false, []])
})

test("a finished task answers 100", async () => {
  const { data } = await ask("amy", copy, between("/share/amy", "/share/Docs", "letter.txt"))
  // The copy was started under /filestation/file and is polled under /filestation/recycle, so both
  // addresses must know the same tasks.
  expect(await ask("amy", `GET /filestation/recycle/oprate?task_id=${data.task_id}`)).toMatchObject({
    data: { ratio: 100 },
  })
})

test.each([
  ["failTasks", 1],
  ["fullPool", 244],
] as const)("with the switch %s a copy fails and keeps what was whole", async (name, code) => {
  // `as const` above keeps the names as literals, so they select the two boolean switches and
  // `true` may be assigned.
  used.nas.nas.switches[name] = true
  // The reply to the copy is used for its task number alone; the failure is expected when the task
  // is polled.
  const { data } = await ask("amy", copy, between("/share/amy", "/share/amy/Photos", "letter.txt"))
  expect(await ask("amy", `GET /filestation/file/oprate?task_id=${data.task_id}`)).toMatchObject({ code })
  // A failed copy may leave neither a partial file at its destination nor anything temporary.
  expect([existsSync(onDisk("amy/Photos/letter.txt")), temporary()]).toEqual([false, []])
  // The original has to keep its full text.
  expect(readFileSync(onDisk("amy/letter.txt"), "utf8")).toBe("Dear Ben")
})
