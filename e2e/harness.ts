import { mkdtempSync, rmSync } from "node:fs"
import { tmpdir } from "node:os"
import { join } from "node:path"
import { chromium, type Browser, type Page } from "playwright-core"
import { startDemo, type Demo } from "../demo/main.ts"
import type { DemoSettings } from "../demo/settings.ts"
import { startPhoneHost, type PhoneHostOptions } from "../phone/host/host.ts"

const screen = { width: 390, height: 844 }

/** A fresh demo, a fresh phone and a browser, for one test file. */
export interface Stage {
  demo: Demo
  browser: Browser
  /** Where the phone's pages are. */
  url: string
  /** The app on a page of its own, as on a narrow screen. Settings and logins are those of the one phone. */
  open(language?: string): Promise<Page>
  /** Types the demo's sign-in into the address form and stands on the home shell. */
  signIn(page: Page, user?: string, password?: string): Promise<void>
  close(): Promise<void>
}

/** For a look at the sources as they are now; tests use what `npm test` has built. */
async function buildPages(outDir: string) {
  const { build } = await import("vite")
  await build({ logLevel: "error", build: { outDir, minify: false } })
  return outDir
}

/** `startPhone` may have the phone run somewhere else than in this process. */
export async function setStage(
  settings: Partial<DemoSettings> = {},
  startPhone: (options: PhoneHostOptions) => Promise<{ url: string; close(): Promise<unknown> }> = startPhoneHost,
): Promise<Stage> {
  const folder = mkdtempSync(join(tmpdir(), "tessaly-e2e-"))
  const demo = await startDemo({ port: 0, folder: join(folder, "demo"), ...settings })
  const phone = await startPhone({
    port: 0,
    dataFolder: join(folder, "phone"),
    demo: demo.link,
    pages: process.env.TESSALY_PAGES === "sources" ? { folder: await buildPages(join(folder, "pages")) } : undefined,
  })
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? "/usr/bin/chromium" })

  const stage: Stage = {
    demo,
    browser,
    url: phone.url,
    async open(language = "en-US") {
      const context = await browser.newContext({ viewport: screen, locale: language, reducedMotion: "reduce" })
      const page = await context.newPage()
      page.setDefaultTimeout(15_000)
      await page.goto(`${phone.url}app/`)
      return page
    },
    async signIn(page, user = demo.network.signIn.user, password = demo.network.signIn.password) {
      const { address, port } = demo.network.signIn
      await page.getByLabel("Please enter the device address.").fill(address)
      await page.getByLabel("Please enter a port number").fill(String(port))
      await page.getByRole("checkbox").check()
      await page.getByRole("button", { name: "Next" }).click()
      await page.getByLabel("Please enter the username.").fill(user)
      await page.getByLabel("Please enter the password.").fill(password)
      await page.getByRole("button", { name: "Login" }).click()
    },
    async close() {
      await browser.close()
      await phone.close()
      await demo.close()
      rmSync(folder, { recursive: true, force: true })
    },
  }
  return stage
}

/** What a user does and sees on a page. Of several things of one name the front one is meant. */
export function hands(page: () => Page) {
  const button = (name: string | RegExp) => page().getByRole("button", { name, exact: true }).last()
  return {
    button,
    tap: (name: string | RegExp) => button(name).click(),
    tick: (entry: string) => page().getByLabel(`Select: ${entry}`, { exact: true }).click(),
    told: (text: string) => page().getByText(text, { exact: true }).last().waitFor(),
  }
}
