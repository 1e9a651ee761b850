/*
 * Shares a file by link and a folder with a group, on one signed-in page that the tests use in
 * turn. The link is checked from outside, by a second visitor; the group from the owner's side,
 * where members and then the whole sharing are taken back.
 */
import { beforeAll, expect, test } from "vitest"
import { page, signedIn, stage, tap, tick, told } from "./signedIn.ts"

signedIn("for all")
beforeAll(async () => {
  // Without this the browser would not let the test read back the link that the app has copied.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"])
  await tap("File")
})

test("a copied link opens in the browser of somebody else, who needs the code", async () => {
  await tick("House.svg")
  await tap("Share")
  await page.getByLabel("Extraction Code").fill("4711")
  await tap("Copy Link")
  await told("Link Copied")
  await page.keyboard.press("Escape")
  await tap("Close")

  const copied = await page.evaluate(() => navigator.clipboard.readText())
  const [, link, code] = /Link: (\S+) Extraction Code:(\d+)/.exec(copied)!
  // A new context shares no cookies or storage with the app, so the visitor is not signed in.
  const stranger = await (await stage.browser.newContext()).newPage()
  await stranger.goto(`http://${link}`)
  await stranger.getByRole("textbox").fill(code!)
  await stranger.keyboard.press("Enter")
  // Waits for the download from before the click, as it could otherwise begin unnoticed.
  const [download] = await Promise.all([stranger.waitForEvent("download"), stranger.getByText("House.svg").click()])
  expect(download.suggestedFilename()).toBe("House.svg")
})

test("a folder is shared with a group, taken from one of its members and then from all", async () => {
  await tick("Archive")
  await tap("More")
  await tap("set as shared")
  await page.getByRole("tab", { name: "group" }).click()
  await tap("family")
  await tap("share")
  await told("Operation succeeded.")

  await page.getByRole("tab", { name: "Shared by Me" }).click()
  await tap("More: Archive")
  await tap(/^Sharing Details/)
  await tap("Cancel Sharing: carl")
  await tap("OK")
  // Waits until carl is gone from the details before the sharing is ended for everybody else.
  await page.getByText("carl").waitFor({ state: "detached" })

  await tap("Cancel Sharing")
  await tap("OK")
  await told("Sharing folder Archive has been stopped.")
  await page.getByRole("button", { name: "More: Archive" }).waitFor({ state: "detached" })
})
