// Everything that is tested: services and state without a browser, then the app in a real one.
import { buildPages, findBrowser, installPackages, run } from "./prepare.mjs"

installPackages()
run("vitest/vitest.mjs", "run", ...process.argv.slice(2))
if (process.argv.length === 2) {
  process.env.CHROMIUM = findBrowser()
  buildPages()
  run("vitest/vitest.mjs", "run", "--config", "e2e/vitest.config.ts")
}
