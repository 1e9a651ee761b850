/*
 * Moves files between the browser and the demo NAS in both directions, and judges the result by
 * the NAS's folders on disk as well as by what the page shows. Each test starts with a fresh
 * signed-in page, after a tap on "File", and with a folder of its own to pick from. `upload`
 * returns once the files are chosen, so each test waits for the transfer itself.
 */
import { randomBytes } from "node:crypto"
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, truncateSync, writeFileSync } from "node:fs"
import { tmpdir } from "node:os"
import { join } from "node:path"
import { afterEach, beforeEach, expect, test } from "vitest"
import { page, signedIn, stage, tap, tick } from "./signedIn.ts"

let folder: string
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "tessaly-picked-"))
})
// Registered first, it runs last: when the browser reads no more of what it picked.
afterEach(() => rmSync(folder, { recursive: true }))
signedIn("for each")
// Needs the page that the hook of `signedIn` opens, so it is registered after it: these hooks run
// in order.
beforeEach(() => tap("File"))

const onNas = (path: string) => join(stage.demo.nas.nas1.nas.shareRoot, "admin", path)
const halfDone = () => readdirSync(join(stage.demo.nas.nas1.nas.settings.folder, "temporary")).length

/** Picks files that are made for it: of text or bytes, or of so many empty bytes. */
async function upload(files: Record<string, string | Buffer | number>) {
  for (const [name, content] of Object.entries(files)) {
    writeFileSync(join(folder, name), typeof content === "number" ? "" : content)
    // Stretches the empty file to its size, so that 8e9 bytes never have to exist in memory.
    if (typeof content === "number") truncateSync(join(folder, name), content)
  }
  await tap("Add")
  // Begins to wait before the tap that opens the picker; begun later, it could miss the event.
  const picker = page.waitForEvent("filechooser")
  await tap("Document")
  await (await picker).setFiles(Object.keys(files).map((name) => join(folder, name)))
}

test("a file goes to the NAS, is opened from the list of transfers, and cleared from it", async () => {
  await upload({ "你好 #1.txt": "Hello, NAS!" })
  await tap("Tap to View")
  const opened = page.context().waitForEvent("page")
  await tap(/^你好 #1.txt/)
  await (await opened).frameLocator("iframe").getByText("Hello, NAS!").waitFor()

  await tick("你好 #1.txt")
  await page.getByRole("heading", { name: "selected 1 files" }).waitFor()
  await tap("Clear")
  await page.getByText("No File").waitFor()
  expect(existsSync(onNas("你好 #1.txt"))).toBe(true)
})

test("large files arrive as they were, also side by side", async () => {
  // Random bytes reveal parts that were swapped or repeated; the third file covers a transfer
  // without content.
  const files = { "one.pdf": randomBytes(21_000_001), "two.pdf": randomBytes(33_000_000), "three.pdf": Buffer.alloc(0) }
  await upload(files)
  for (const [name, content] of Object.entries(files)) {
    // The bytes are compared as soon as the name exists, so a file that showed up before it was
    // whole would fail here.
    await expect.poll(() => existsSync(onNas(name))).toBe(true)
    expect(readFileSync(onNas(name)).equals(content)).toBe(true)
  }
})

test("an upload that is given up leaves nothing on the NAS", async () => {
  await upload({ "huge.pdf": 8e9 })
  await tap("Tap to View")
  // Makes sure that cancelling meets an upload the NAS has already begun to store.
  await expect.poll(halfDone).toBe(1)
  await tap("Cancel: huge.pdf")
  await page.getByText("No File").waitFor()
  await expect.poll(halfDone).toBe(0)
  expect(existsSync(onNas("huge.pdf"))).toBe(false)
})

test("a folder comes to the phone, and its files open from there", async () => {
  await tick("Notes")
  await tap("Download")
  await tap("Tap to View")
  await page.getByText("Download to:/external/Notes/Amy & Ben.txt").waitFor()
  // With the original gone, the text opened below can only come from the phone's copy.
  rmSync(onNas("Notes"), { recursive: true })
  const opened = page.context().waitForEvent("page")
  await tap(/^Amy & Ben.txt/)
  await (await opened).frameLocator("iframe").getByText("Anniversary").waitFor()
})
