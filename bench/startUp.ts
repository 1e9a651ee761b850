/*
 * Opens the app's sign-in page and a page with nothing but a button in the same way, seven times
 * each, and prints the median time until the button is there.
 */
import { setStage } from "../e2e/harness.ts"
import { compare, median, tell } from "./report.ts"

export const title = "Start-up: from the address to a sign-in page that can be used"

export async function measure() {
  const stage = await setStage()
  try {
    let loaded = 0
    const open = (address: string, isReady: (page: import("playwright-core").Page) => Promise<unknown>) =>
      median(7, async () => {
        // A new context has an empty cache, so each run is a first visit.
        const context = await stage.browser.newContext({ viewport: { width: 390, height: 844 } })
        const page = await context.newPage()
        const start = performance.now()
        await page.goto(address, { waitUntil: "commit" })
        await isReady(page)
        const time = performance.now() - start
        // The time is already taken; this wait only lets late requests count towards the size.
        await page.waitForLoadState("networkidle")
        loaded = await page.evaluate(bytesLoaded)
        await context.close()
        return time
      })

    const app = await open(`${stage.url}app/`, (page) => page.getByRole("button", { name: "Next" }).waitFor())
    // Kept now, since the runs for the empty page overwrite `loaded`.
    const size = loaded
    const empty = await open("data:text/html,<button>Next</button>", (page) => page.getByRole("button").waitFor())
    compare("sign-in page", app, "ms", "an empty page", empty)
    tell("loaded for it", size / 1000, "kB")
  } finally {
    await stage.close()
  }
}

/** Runs in the page: everything that came over the wire for it. */
function bytesLoaded() {
  const entries = [...performance.getEntriesByType("navigation"), ...performance.getEntriesByType("resource")]
  return (entries as PerformanceResourceTiming[]).reduce((sum, entry) => sum + entry.encodedBodySize, 0)
}
