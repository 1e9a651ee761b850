/*
 * Walks through the file list by finger, keyboard and mouse, while some tests change the files on
 * the disk of the NAS behind the app's back. The page is opened at File once for all tests, so
 * they run in order on the same page, and each has to end on the list of Personal Space for the
 * next one to start there.
 */
import { rmSync, writeFileSync } from "node:fs"
import { join } from "node:path"
import { beforeAll, expect, test } from "vitest"
import { page, signedIn, stage, tap } from "./signedIn.ts"

let home: string
signedIn("for all")
beforeAll(async () => {
  // The folder of admin on the real disk; what is written or removed here does not pass through
  // the app.
  home = stage.demo.nas.nas1.nas.spaces.diskOf("admin")
  writeFileSync(join(home, "Broken.mp4"), "no film")
  await tap("File")
})

const entry = (name: string) => page.getByRole("button", { name, exact: true })
const title = (name: string) => page.getByRole("heading", { name, exact: true, level: 1 }).waitFor()
/**
 * The focus is told by the title attribute of the focused element. Tests poll it, as it moves a
 * moment after the key.
 */
const focused = () => page.evaluate(() => document.activeElement?.getAttribute("title"))

test("a finger pulls the list down, and it shows what is new", async () => {
  await entry("Archive").waitFor()
  writeFileSync(join(home, "Fresh.txt"), "")
  // Playwright's mouse sends no touch events, so the pull goes straight through Chromium's
  // debugging protocol.
  const finger = await page.context().newCDPSession(page)
  const touch = (type: "touchStart" | "touchMove", y: number) =>
    finger.send("Input.dispatchTouchEvent", { type, touchPoints: [{ x: 195, y }] })
  await touch("touchStart", 300)
  // Fifteen moves of 20 pixels, from 300 down to 600, so that the list can follow the finger as it
  // would a real one.
  for (let y = 320; y <= 600; y += 20) await touch("touchMove", y)
  await finger.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] })
  await entry("Fresh.txt").waitFor()
  await finger.detach()
})

test("the keyboard walks through folders, ticks, and finds its place again", async () => {
  await entry("Archive").focus()
  await page.keyboard.press("End")
  await expect.poll(focused).toBe("Where to this summer.pptx")
  await page.keyboard.press("Home")
  await expect.poll(focused).toBe("Favorites")
  // One step to the right of Favorites is Archive, which Enter then opens.
  await page.keyboard.press("ArrowRight")
  await page.keyboard.press("Enter")
  await title("Archive")
  await expect.poll(focused).toBe("2019")
  // Escape leads back to the parent folder, where the focus must be on the folder just left, not
  // at the top.
  await page.keyboard.press("Escape")
  await title("Personal Space")
  await expect.poll(focused).toBe("Archive")

  await page.keyboard.press("ContextMenu")
  await title("1 item selected.")
  await page.keyboard.press("ArrowRight")
  await page.keyboard.press("Space")
  await title("2 item(s) selected")
  // With something ticked, Escape ends the selection and stays in the folder.
  await page.keyboard.press("Escape")
  await title("Personal Space")
})

test("a list is found again where it was left", async () => {
  await entry("Archive").focus()
  await page.keyboard.press("End")
  await entry("To sort").click()
  await title("To sort")
  await page.keyboard.press("Escape")
  await expect.poll(focused).toBe("To sort")
  // Having the focus is not enough: the entry must also be scrolled into view, on a screen 844
  // pixels high.
  expect((await entry("To sort").boundingBox())?.y).toBeLessThan(700)
  await page.keyboard.press("Home")
  await expect.poll(focused).toBe("Favorites")
})

test("what somebody else has deleted is no longer ticked after a reload", async () => {
  await entry("Recipes").click()
  await page.getByLabel("Select: Apple cake.jpg").click()
  await page.getByLabel("Select: Biscuits.jpg").click()
  await title("2 item(s) selected")
  // Removed on the disk while still ticked in the app, so the reload has to drop it from the
  // selection and keep the other one.
  rmSync(join(home, "Recipes", "Biscuits.jpg"))
  await entry("Refresh").last().focus()
  await page.keyboard.press("Enter")
  await title("1 item selected.")
  expect(await page.getByLabel("Select: Apple cake.jpg").isChecked()).toBe(true)
  // The first Escape ends the selection, the second leaves Recipes for the list where the next
  // test starts.
  await page.keyboard.press("Escape")
  await page.keyboard.press("Escape")
})

test("pictures fill the screen, videos play by themselves, archives stay closed", async () => {
  await entry("House.svg").click()
  const picture = page.getByRole("button", { name: "House.svg, Close" })
  await picture.locator("img[data-shown]").waitFor()
  await picture.click()

  await entry("Balloon morning.mp4").click()
  await title("Balloon morning.mp4")
  // Nobody has pressed play here, so time that moves on shows that the video started by itself.
  await expect
    .poll(() => page.locator("video").evaluate((video: HTMLVideoElement) => video.currentTime), { timeout: 15_000 })
    .toBeGreaterThan(0.2)
  await page.keyboard.press("Escape")

  // Holds the text "no film" instead of a video, so playing fails and a way to try again must
  // appear.
  await entry("Broken.mp4").click()
  await entry("Retry").waitFor()
  await page.keyboard.press("Escape")

  await entry("Holiday pictures.zip").click()
  await title("Personal Space")
})
