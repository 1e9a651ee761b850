/*
 * Tests searching by name, looking through all pictures, and a result list of thousands. The tests
 * share one signed-in page, so each starts from where the one before has left it, and Escape
 * closes what was opened.
 */
import { mkdirSync, writeFileSync } from "node:fs"
import { join } from "node:path"
import { expect, test } from "vitest"
import { page, signedIn, stage, tap, told } from "./signedIn.ts"

signedIn("for all")

test("a file is found by its name and deleted; its keyword is remembered", async () => {
  await tap("Enter Keywords")
  await page.getByRole("searchbox").fill("#1 reasons")
  await tap("Search")
  await told("1 result(s) found")
  // The found file is a text, so among the images the count must fall to 0, and return to 1 under
  // "all".
  await page.getByRole("tab", { name: "Image" }).click()
  await told("0 result(s) found")
  await page.getByRole("tab", { name: "all" }).click()
  await tap("More: #1 reasons to get up early.txt")
  await tap("Delete")
  await tap("OK")
  await told("0 result(s) found")
  await page.keyboard.press("Escape")

  await tap("Enter Keywords")
  // Tapped instead of typed: the keyword is offered because it was searched for before.
  await tap("#1 reasons")
  await tap("Search")
  await told("0 result(s) found")
  await page.keyboard.press("Escape")
})

test("all pictures of the space open with a tap and have their actions behind a long press", async () => {
  await tap("Image")
  const picture = page.getByRole("button", { name: "Sunday at the lake.jpg", exact: true })
  await picture.click()
  await page.keyboard.press("Escape")
  // Held for 600 ms, which the app takes as a long press, while the plain click above opens the
  // picture.
  await picture.click({ delay: 600 })
  await tap("Download")
  await told("Tap to View")
})

test("thousands of results are drawn as they come into view", async () => {
  const folder = join(stage.demo.nas.nas1.nas.shareRoot, "admin/Association")
  mkdirSync(folder)
  // Numbers 1000 to 5999 make 5000 files, all with four digits, so that their order by name is
  // also their order by number and 5999 comes last.
  for (let number = 1000; number < 6000; number++) writeFileSync(join(folder, `Minutes ${number}.txt`), "")
  await page.keyboard.press("Escape")
  await tap("Enter Keywords")
  await page.getByRole("searchbox").fill("minutes")
  await tap("Search")
  await told("5000 result(s) found")
  await page.getByRole("button", { name: "Minutes 1000.txt", exact: true }).press("End")
  await told("Minutes 5999.txt")
  // Of 5000 results fewer than 60 may be in the page, even at the end of the list.
  expect(await page.getByRole("listitem").count()).toBeLessThan(60)
})
