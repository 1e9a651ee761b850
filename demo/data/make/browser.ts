/*
 * Bundles page.ts in memory, loads it into one Chromium page and returns three functions that work
 * on that browser. run calls into the loaded bundle, print uses a fresh page for each PDF, and
 * after close neither can be used.
 */
import { build } from "esbuild"
import { chromium } from "playwright-core"

/** A page of headless Chromium in which `page.ts` is loaded as `make`. */
export async function openStudio() {
  const { outputFiles } = await build({
    entryPoints: [new URL("page.ts", import.meta.url).pathname],
    bundle: true,
    write: false,
    format: "iife",
    globalName: "make",
    loader: { ".glsl": "text" },
  })
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? "/usr/bin/chromium",
    args: ["--enable-unsafe-swiftshader"],
  })
  const page = await browser.newPage()
  // The name ends in .invalid and never resolves, so this route must be in place before goto.
  await page.route("https://studio.invalid/", (route) => route.fulfill({ contentType: "text/html", body: "<p>" }))
  await page.goto("https://studio.invalid/")
  await page.addScriptTag({ content: outputFiles[0]!.text })
  return {
    // Arguments cross into the page as JSON and the result comes back as base64 text, so the
    // called function must return a string.
    run: async (call: string, ...values: unknown[]) =>
      Buffer.from((await page.evaluate(`make.${call}(...${JSON.stringify(values)})`)) as string, "base64"),
    async print(html: string) {
      const paper = await browser.newPage()
      await paper.setContent(html)
      const pdf = await paper.pdf({ preferCSSPageSize: true, printBackground: true })
      await paper.close()
      return pdf
    },
    close: () => browser.close(),
  }
}
