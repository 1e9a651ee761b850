/*
 * Checks the lists that the app keeps on the phone: uploads, downloads, recent files and
 * shortcuts. Real transfers run against a demo NAS, and the files they leave are compared as text.
 * Other tests write a file first and sign in again, so that a new session has to read it. All of
 * them share one phone, so a list holds what earlier tests wrote until it is overwritten.
 */
import { readFileSync } from "node:fs"
import { join } from "node:path"
import { afterAll, beforeAll, expect, test } from "vitest"
import { machines } from "../../demo/machines.ts"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import type { NasSession } from "../nas/session.ts"
import { downloadSelection } from "./downloadSelection.ts"
import { remembered } from "./histories.ts"
import { historyFile } from "./historyFile.ts"
import type { Place } from "./places.ts"
import { quickDocument } from "./QuickDocument.ts"
import { recentFile } from "./RecentFile.ts"
import { transferEngine } from "./TransferEngine.ts"
import { transformList } from "./TransformList.ts"

let nas: TestNas
beforeAll(async () => {
  nas = await testNas()
  await nas.signIn()
})
afterAll(() => nas.end())

const home = "/share/admin"
/**
 * The name for a session that is not tunnelled, with the user whose home is used below.
 */
const nameOf = (list: string) => `${machines.nas1.seenAs}-admin-${list}.txt`
const write = (list: string, lines: string) => nas.phone.files.writeText("temporary", nameOf(list), lines)
/** What stands in a file, with one time in place of all. */
const read = (list: string) =>
  readFileSync(join(nas.phone.folder, "temporary", nameOf(list)), "utf8").replace(/\d{4}-\d\d-\d\d \d\d:\d\d/g, "now")
const at = (name: string, folder = home): Place => ({ folder, name })

test.each([
  ["upload", "N1-admin-upload.txt", "N1-admin-upload.txt"],
  ["download", "N1-admin-download.txt", "N1-admin-download.txt"],
  ["RecentFile", "N1-admin-RecentFile.txt", "N1admin-RecentFile.txt"],
  ["quikcdoc", "N1-admin-quikcdoc.txt", "admin-quikcdoc.txt"],
] as const)("%s has a file for each user and device", (list, inLan, inCloud) => {
  // `historyFile` reads these two properties only, so a cast stands in for a whole session.
  const session = (isTunnelled: boolean, user = "admin", device = "N1") =>
    ({ historyOwner: { user, device }, isTunnelled }) as NasSession
  expect([historyFile(session(false), list), historyFile(session(true), list)]).toEqual([inLan, inCloud])
  // Slashes, backslashes and colons are escaped, which leaves the dots harmless: without a
  // separator they name no parent folder.
  expect(historyFile(session(false, "FERNHAM\\../eve", "fe80::1"), list)).toBe(
    `fe80%3A%3A1-FERNHAM%5C..%2Feve-${list}.txt`,
  )
})

test("what has gone through is written down, a line for each file", async () => {
  // Side by side they would arrive in any order.
  const { upload } = nas.phone.transfers
  // Each upload starts when the one before has its reply. Lines are appended as replies come in,
  // so this fixes their order; a failed upload would fail all those after it.
  let latest: Promise<unknown> = Promise.resolve()
  nas.phone.transfers.upload = (file, target) => {
    const reply = latest.then(() => upload(file, target))
    latest = reply
    return reply
  }
  const pictures = ["a.jpg", "b.jpg"].map((name) => nas.phone.file(name, name))
  const papers = ["c.pdf", "a.jpg"].map((name) => nas.phone.file(name, name))
  const send = async (files: typeof pictures, isPrivate?: boolean) => {
    transferEngine().upload(files, { folder: home, isPrivate })
    // The next batch must not begin earlier, or its lines could mix with these.
    await expect.poll(() => transferEngine().isActive).toBe(false)
  }
  await send(pictures)
  // The first file decides for the whole batch: `a.jpg` after `c.pdf` gets a line of its own,
  // while the two pictures above share one.
  await send(papers)
  // A private upload stands in the upload history but not among the recent files.
  await send([nas.phone.file("d.pdf", "d")], true)
  const lines = (...names: string[]) =>
    names.map((name) => `{"time":"now","file_name":"${name}","targetPath":"${home}","isselect":false}\n`).join("")
  // The NAS gave the second a.jpg a number.
  await expect.poll(() => read("upload")).toBe(lines("a.jpg", "b.jpg", "c.pdf", "a(1).jpg", "d.pdf"))
  await expect
    .poll(() => read("RecentFile"))
    .toBe(
      `{"time":"now","path":["${home}","${home}"],"file_name":["a.jpg","b.jpg"],"opertype":1}\n` +
        `{"time":"now","path":"${home}","file_name":"c.pdf","opertype":1}\n` +
        `{"time":"now","path":"${home}","file_name":"a(1).jpg","opertype":1}\n`,
    )

  // One file for each way of writing a line: a document with its path, a picture with the album
  // only, a video with the album and its path.
  for (const name of ["Shopping list.txt", "Sunday at the lake.jpg", "Balloon morning.mp4"]) {
    downloadSelection([{ ...at(name), isFolder: false, size: 1 }])
    await expect.poll(() => transferEngine().isActive).toBe(false)
  }
  // The text is compared as it stands, so the order of the keys counts; it differs between
  // documents and pictures.
  await expect
    .poll(() => read("download"))
    .toBe(
      `{"time":"now","file_name":"Shopping list.txt","targetPath":"/external/Shopping list.txt","srcpath":"/admin","isselect":false}\n` +
        `{"time":"now","file_name":"Sunday at the lake.jpg","srcpath":"/admin","targetPath":"Album","isselect":false}\n` +
        `{"time":"now","file_name":"Balloon morning.mp4","innerPath":"/documents/Balloon morning.mp4","srcpath":"/admin","targetPath":"Album","isselect":false}\n`,
    )
})

test("a start finds the histories again; a damaged line costs that line only", async () => {
  const line = (name: string) => `{"time":"now","file_name":"${name}","targetPath":"${home}","isselect":false}\n`
  // Between the two good lines stand a string that is never closed, an array, a null and a name
  // that is a number. The last line breaks off without a line end, as after an interrupted write.
  await write("upload", `${line("one.pdf")}{"time":"no\n[]\nnull\n{"file_name":7}\n${line("two.pdf")}{"time":"2026-01`)
  await nas.signIn()
  const { uploads } = transformList()
  const names = () => uploads.lines.map(({ file_name }) => file_name)
  await expect.poll(() => names()).toEqual(["one.pdf", "two.pdf"])

  await uploads.append({ time: "now", file_name: "three.pdf", targetPath: home, isselect: false })
  // Appending has also cleared the damaged lines away, and the new line did not get stuck to the
  // broken end.
  expect(read("upload")).toBe(line("one.pdf") + line("two.pdf") + line("three.pdf"))

  // Not awaited on purpose: the removal starts while this is still being written, and neither may
  // undo the other.
  const arriving = uploads.append({ time: "now", file_name: "four.pdf", targetPath: home, isselect: false })
  await uploads.remove(new Set([uploads.lines[0]!]))
  await arriving
  expect(read("upload")).toBe(line("two.pdf") + line("three.pdf") + line("four.pdf"))
})

test("recent files and shortcuts follow their own files and folders, not others of the same name", async () => {
  await write("RecentFile", "")
  await nas.signIn()
  await recentFile().opened(at("plan.pdf"))
  await recentFile().opened(at("plan.pdf", `${home}/Old`))
  await recentFile().uploaded("now", [at("a.jpg"), at("b.jpg", `${home}/Old`)], true)
  // Opened again, the file moves to the front instead of standing there twice.
  await recentFile().opened(at("plan.pdf"))
  await quickDocument().add([at("Old"), at("Inner", `${home}/Old`)], 0)
  // Added twice with type 0, the folder is listed once for it; type 2 makes a second entry.
  await quickDocument().add([at("Old")], 0)
  await quickDocument().add([at("Old")], 2)

  const recent = () => recentFile().records.map(({ files }) => files.map(({ folder, name }) => `${folder}/${name}`))
  const shortcuts = () =>
    quickDocument().shortcuts.map(({ folder, name, used_type }) => `${used_type} ${folder}/${name}`)
  expect(recent()).toEqual([[`${home}/plan.pdf`], [`${home}/a.jpg`, `${home}/Old/b.jpg`], [`${home}/Old/plan.pdf`]])
  expect(shortcuts()).toEqual([`2 ${home}/Old`, `0 ${home}/Old/Inner`, `0 ${home}/Old`])

  await remembered.renamed(at("Old"), "New")
  await remembered.moved([at("plan.pdf")], "/share/School")
  // The rename has already happened, so `Inner` has to be named by its new folder. Of the two
  // pictures only `a.jpg` goes; their record stays with the other.
  await remembered.removed([at("Inner", `${home}/New`), at("a.jpg")])
  expect(recent()).toEqual([["/share/School/plan.pdf"], [`${home}/New/b.jpg`], [`${home}/New/plan.pdf`]])
  expect(shortcuts()).toEqual([`2 ${home}/New`, `0 ${home}/New`])

  // A new session reads the files again, which shows that the changes were saved and not just held
  // in memory.
  await nas.signIn()
  await expect.poll(() => [recent().length, shortcuts().length]).toEqual([3, 2])
})
