/*
 * Puts 10,000 matching files into the user's folder and times the app's search from the tap to the
 * result count, beside `find` on the same folder. It then scrolls the result list and afterwards a
 * plain page with as many lines. The list must be measured first, because the plain page replaces
 * the app in the same tab.
 */
import { execFileSync } from "node:child_process"
import { mkdirSync, writeFileSync } from "node:fs"
import { join } from "node:path"
import type { Page } from "playwright-core"
import { setStage } from "../e2e/harness.ts"
import { compare, median, timed } from "./report.ts"

export const title = "Search: 10,000 results"

const count = 10_000

export async function measure() {
  const stage = await setStage()
  try {
    const home = join(stage.demo.nas.nas1.nas.shareRoot, "admin")
    mkdirSync(join(home, "Many"))
    for (let number = 0; number < count; number++) writeFileSync(join(home, `Many/Minutes ${number}.txt`), "")
    const page = await stage.open()
    await stage.signIn(page)
    await page.getByRole("button", { name: "Enter Keywords" }).click()
    await page.getByRole("searchbox").fill("minutes")

    const search = () => page.getByRole("button", { name: "Search", exact: true }).click()
    const found = await median(3, async () => {
      // The count left from the run before would satisfy the wait at once, so an empty search
      // comes in between, outside the timing.
      await page.getByRole("searchbox").fill("")
      await search()
      await page.getByRole("searchbox").fill("minutes")
      return timed(async () => {
        await search()
        await page.getByText(`${count} result(s) found`).waitFor()
      })
    })
    const command = async () => execFileSync("find", ["-H", home, "-iname", "*minutes*"], { maxBuffer: 2 ** 26 })
    compare("from the tap to the list", found, "ms", "find", await median(3, () => timed(command)))

    const frame = await slowFrame(page)
    const lines = `<body>${"<p>Minutes.txt</p>".repeat(count)}`
    await page.setContent(lines)
    compare("a slow frame of scrolling (1 in 20)", frame, "ms", "a plain page", await slowFrame(page))
  } finally {
    await stage.close()
  }
}

/** Scrolls by hand for two seconds; one frame in twenty takes longer than this. */
async function slowFrame(page: Page) {
  // Not awaited here: the page has to record its frames while the wheel turns below.
  const frames = page.evaluate<number[]>(`new Promise((done) => {
    const frames = []
    const start = performance.now()
    let last = start
    requestAnimationFrame(function next(now) {
      frames.push(now - last)
      last = now
      if (now < start + 2000) requestAnimationFrame(next)
      else done(frames)
    })
  })`)
  await page.mouse.move(200, 500)
  for (let turn = 0; turn < 60; turn++) {
    await page.mouse.wheel(0, 200)
    await page.waitForTimeout(25)
  }
  // Longest first, so with 120 frames this is index 6: six frames took at least as long.
  return (await frames).sort((a, b) => b - a)[Math.floor((await frames).length / 20)]!
}
