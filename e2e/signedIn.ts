import type { Page } from "playwright-core"
import { afterAll, afterEach, beforeAll, beforeEach } from "vitest"
import { hands, setStage, type Stage } from "./harness.ts"

export let stage: Stage
export let page: Page
export const { button, tap, tick, told } = hands(() => page)

/** Gives the tests of a file a signed-in `page`: a fresh one for each, or the same for all. */
export function signedIn(pages: "for each" | "for all") {
  const [before, after] = pages === "for each" ? [beforeEach, afterEach] : [beforeAll, afterAll]
  before(async () => {
    stage = await setStage({ timeScale: 20 })
    page = await stage.open()
    await stage.signIn(page)
  })
  after(() => stage.close())
}
