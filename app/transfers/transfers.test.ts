/*
 * Runs whole transfers between a test phone and a demo NAS, and looks at the files on both sides
 * as well as at the queues and notices. `upload` and `download` start them the way the app does,
 * `onTheWay` waits until a given number of partial files exist, and `settled` until nothing is
 * active. One NAS serves all tests, but each signs in anew. Files stay where they arrived, so
 * names must not clash between tests.
 */
import { existsSync, readdirSync, readFileSync, statSync, truncateSync, writeFileSync } from "node:fs"
import { join } from "node:path"
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from "vitest"
import type { PhoneFile } from "../../phone/contract.ts"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { onFolderChange } from "../nas/folderChanges.ts"
import { resetSession } from "../session/resetSession.ts"
import { globalSetting } from "../session/globalSetting.ts"
import { S } from "../texts/S.ts"
import { toastBoard } from "../ui/toasts.ts"
import { downloadSelection } from "./downloadSelection.ts"
import type { Pickable } from "./pickFiles.ts"
import { recentFile } from "./RecentFile.ts"
import { transferEngine } from "./TransferEngine.ts"
import { uploadPicked } from "./uploadPicked.ts"

let nas: TestNas
beforeAll(async () => void (nas = await testNas()))
afterAll(() => nas.end())
beforeEach(() => nas.signIn())
// Some tests end on mobile data or without a connection; the next one must begin on Wi-Fi.
afterEach(() => {
  nas.phone.connect("wifi")
  nas.demo.switches.nas.nas1.fullPool = false
})

const home = "/share/admin"
/**
 * In bytes: so large that the transfer is still running when a test steps in.
 */
const endless = 20e9

/**
 * The share root takes the place of "/share": "/share/admin/a.pdf" is looked up as "/admin/a.pdf"
 * below it.
 */
const onNas = (path: string) => join(nas.demo.nas.nas1.nas.shareRoot, path.slice("/share".length))
const onPhone = (path: string) => join(nas.phone.folder, path)
/**
 * A folder that was never made counts as empty.
 */
const partsOf = (folder: string) => (existsSync(folder) ? readdirSync(folder) : [])
/** What transfers in the middle of their way have left so far. */
const parts = () => [...partsOf(join(nas.demo.nas.nas1.nas.settings.folder, "temporary")), ...partsOf(onPhone("parts"))]
const told = () => toastBoard.plain?.text

/**
 * Only the picker is replaced; everything after the choice is the app's own code.
 */
function upload(folder: string, files: PhoneFile[], kind: Pickable = "document") {
  nas.phone.pickers.pick = async () => files
  return uploadPicked(kind, { folder })
}

function download(folder: string, name: string, isFolder = false) {
  return downloadSelection([{ folder, name, isFolder, size: isFolder ? 0 : statSync(onNas(`${folder}/${name}`)).size }])
}

/**
 * This holds after failures too, so each test still has to look at what came of it.
 */
const settled = () => expect.poll(() => transferEngine().isActive).toBe(false)
/**
 * Looks often, since a partial file may be there for a moment only. With 0 it waits until both
 * sides are cleared.
 */
const onTheWay = (count = 1) => expect.poll(parts, { interval: 5 }).toHaveLength(count)

test("picked files arrive in the folder, which then shows them", async () => {
  const changes: string[] = []
  const stop = onFolderChange((folder) => changes.push(folder))
  // The second name holds characters that mean something in an address or a header, and the third
  // file is empty.
  const names = ["lake.jpg", '100% "odd" #1 & 湖.jpg', "empty.jpg"]
  const files = names.map((name, place) => nas.phone.file(name, place === 2 ? "" : name))
  expect(await upload(`${home}/Notes`, files, "image")).toBe(true)
  await settled()
  stop()
  expect(names.map((name) => readFileSync(onNas(`${home}/Notes/${name}`), "utf8"))).toEqual([names[0], names[1], ""])
  // Three files give one notice, because the batch reports the folder only when its last file has
  // ended.
  expect(changes).toEqual([`${home}/Notes`])
})

test("pictures that were picked together are remembered in their order, whichever arrives first", async () => {
  // With 50 million bytes against one, the second picture can overtake the first; the record
  // follows the order of picking all the same.
  await upload(home, [nas.phone.file("big.jpg", 50e6), nas.phone.file("small.jpg", 1)], "image")
  await settled()
  expect(recentFile().records[0]?.files.map(({ name }) => name)).toEqual(["big.jpg", "small.jpg"])
})

test("a folder comes to the phone with all that is in it, each kind to its place", async () => {
  for (const name of ["old.jpg", "old.pdf"]) writeFileSync(onNas(`/share/School/${name}`), "first")
  // The phone already has an `old.pdf`. It must keep its content, and the one from the NAS becomes
  // `old (1).pdf`.
  await nas.phone.files.writeText("external", "School/old.pdf", "mine")
  expect(download("/share", "School", true)).toBe(true)
  await settled()
  await expect.poll(() => partsOf(onPhone("gallery/School"))).toEqual(["Our house, by Jun.png", "old.jpg"])
  expect(partsOf(onPhone("documents/School"))).toEqual(["Play, second act.mp4"])
  expect(partsOf(onPhone("external/School")).toSorted()).toEqual([
    "Play, programme.pdf",
    "Timetable 课程表.txt",
    "old (1).pdf",
    "old.pdf",
  ])
  expect(readFileSync(onPhone("external/School/old.pdf"), "utf8")).toBe("mine")
})

// The texts are functions so that they are read when the test runs, not when this table is built.
// In the second case `a.pdf` alone would fit, but the sizes are added up first: 1 + 1e15 bytes is
// too much, so neither file goes.
test.each([
  ["no right", "amy", "/share/Taxes", 1, () => S.Insufficientpermissions],
  ["no room for all of them", "admin", home, 1e15, () => S.NOSpace],
  ["no such folder", "admin", `${home}/gone`, 1, () => S.key_1],
])("the NAS refuses an upload: %s", async (_, user, folder, size, text) => {
  await nas.signIn(user)
  const files = [nas.phone.file("a.pdf", 1), nas.phone.file("b.pdf", size)]
  await upload(folder, files)
  await settled()
  expect(told()).toBe(text())
  // A refusal of the whole batch takes its jobs out of the queue instead of leaving them there as
  // failed.
  expect(transferEngine().uploads.jobs).toHaveLength(0)
  expect([existsSync(onNas(`${folder}/a.pdf`)), parts()]).toEqual([false, []])
})

test("a file that the NAS refuses at the end of its way is told as failed", async () => {
  // 304 characters, more than the 255 bytes that common file systems allow for a name. The batch
  // check does not look at names, so the refusal comes with the reply.
  const long = `${"a".repeat(300)}.pdf`
  await upload(home, [nas.phone.file(long, "a"), nas.phone.file("short.pdf", "b")])
  await settled()
  const { jobs } = transferEngine().uploads
  // Only the failed job is still listed; the short one has arrived and left the queue.
  expect(jobs.map(({ place, status }) => [place.name, status.state, status.failure])).toEqual([
    [long, "failed", S.key_8],
  ])
  expect(existsSync(onNas(`${home}/short.pdf`))).toBe(true)
})

test("over mobile data transfers wait, and go to their folder by themselves when there is Wi-Fi", async () => {
  nas.phone.connect("mobile")
  expect(await upload(`${home}/Notes`, [nas.phone.file("later.pdf", "later")])).toBe(true)
  expect(told()).toBe(S.wifiNote1)
  download("/share/Household", "Budget.xlsx")
  const { uploads, downloads } = transferEngine()
  expect([...uploads.jobs, ...downloads.jobs].map(({ status }) => status.state)).toEqual(["waiting", "waiting"])

  // Nothing but the connection changes here: the waiting jobs have to start by themselves.
  nas.phone.connect("wifi")
  await settled()
  expect(existsSync(onNas(`${home}/Notes/later.pdf`))).toBe(true)
  expect(existsSync(onPhone("external/Budget.xlsx"))).toBe(true)
})

test("mobile data that the user allows are used at once", async () => {
  nas.phone.connect("mobile")
  download("/share/Household", "Floor plan.png")
  // The download above is already waiting, so the setting alone must set it going.
  globalSetting.set("allowFlow", true)
  await settled()
  expect(existsSync(onPhone("gallery/Floor plan.png"))).toBe(true)
  download("/share/School", "Play, programme.pdf")
  expect(told()).toBe(S.wifiNote2)
  await settled()
  // The setting outlives the session, and the next test counts on transfers waiting over mobile
  // data.
  globalSetting.set("allowFlow", false)
})

test.each(["mobile", "none"] as const)("a transfer that loses its Wi-Fi (%s) begins anew later", async (kind) => {
  const name = `Film ${kind}.img`
  // 157,286,400 bytes, enough to be caught halfway. `truncateSync` stretches the empty file to
  // that size without anything being written.
  const size = 150 << 20
  writeFileSync(onNas(`${home}/${name}`), "")
  truncateSync(onNas(`${home}/${name}`), size)
  download(home, name)
  await onTheWay()
  nas.phone.connect(kind)
  await expect.poll(() => transferEngine().downloads.jobs[0]?.status.state).toBe("waiting")
  // The partial file is dropped while the job waits, so the second attempt starts from the first
  // byte.
  await onTheWay(0)
  nas.phone.connect("wifi")
  await settled()
  // The exact size shows that nothing of the first attempt was kept in front of the second.
  expect(statSync(onPhone(`external/${name}`)).size).toBe(size)
})

test("without any connection nothing is begun", () => {
  nas.phone.connect("none")
  expect(download(home, "Shopping list.txt")).toBe(false)
  expect(told()).toBe(S.networkError)
})

test("the end of the session drops what waits and what is on its way", async () => {
  await upload(
    home,
    [1, 2, 3, 4, 5].map((number) => nas.phone.file(`dropped ${number}.pdf`, endless)),
  )
  // Four of the five run at once and the fifth waits, so the end of the session meets both kinds.
  await onTheWay(4)
  resetSession({ to: "signIn" })
  await onTheWay(0)
  await nas.signIn()
  expect(transferEngine().uploads.jobs).toHaveLength(0)
  expect(readdirSync(onNas(home)).filter((name) => name.startsWith("dropped"))).toEqual([])
})

/** Both directions, with an older file of the same name at their end. */
const directions = {
  async upload() {
    writeFileSync(onNas(`${home}/same.bin`), "older")
    await upload(home, [nas.phone.file("same.bin", endless)])
    // The check is handed back to be called later, when the transfer has been cut off.
    return () => expect(readFileSync(onNas(`${home}/same.bin`), "utf8")).toBe("older")
  },
  async download() {
    await nas.phone.files.writeText("external", "Old laptop.img", "older")
    download(home, "Old laptop.img")
    return () => expect(readFileSync(onPhone("external/Old laptop.img"), "utf8")).toBe("older")
  },
}

test.each(["upload", "download"] as const)(
  "a cancelled %s leaves nothing and harms no older file",
  async (direction) => {
    const check = await directions[direction]()
    await onTheWay()
    const queue = transferEngine()[`${direction}s`]
    // Removing a job that is running also aborts it.
    queue.remove(queue.jobs[0]!)
    expect(queue.jobs).toHaveLength(0)
    await onTheWay(0)
    check()
  },
)

test.each(["upload", "download"] as const)("a broken %s leaves nothing and harms no older file", async (direction) => {
  const check = await directions[direction]()
  await onTheWay()
  const { power } = nas.demo.nas.nas1.nas.machine
  nas.demo.switches.nas.nas1.power = "off"
  await power.followSwitch()
  const queue = transferEngine()[`${direction}s`]
  // Unlike a cancelled job, a broken one stays in the queue with its reason.
  await expect.poll(() => queue.jobs[0]?.status.state).toBe("failed")
  expect(queue.jobs[0]!.status.failure).toBe(S.requestTimeout)
  // The parts are counted once the NAS is up again, and the tests that follow need it running.
  nas.demo.switches.nas.nas1.power = "on"
  await power.followSwitch()
  await onTheWay(0)
  check()
})

test("files of one name keep their own progress, and are cancelled one by one", async () => {
  await upload(home, [nas.phone.file("twin.bin", endless)])
  await upload(`${home}/Notes`, [nas.phone.file("twin.bin", endless)])
  await onTheWay(2)
  const { uploads } = transferEngine()
  const [first, second] = [uploads.jobs[0]!, uploads.jobs[1]!]
  // Both must have moved before one is cancelled, or the comparison below would say little about
  // the other.
  await expect.poll(() => Math.min(first.status.done, second.status.done)).toBeGreaterThan(0)
  uploads.remove(first)
  await onTheWay(1)
  // Progress beyond this mark shows that cancelling the first twin did not stop the second,
  // although their names are the same.
  const { done } = second.status
  await expect.poll(() => second.status.done).toBeGreaterThan(done)
  expect(uploads.jobs).toEqual([second])
  // It would not end by itself in any useful time.
  uploads.remove(second)
  await onTheWay(0)
})
