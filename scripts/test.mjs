// Everything that is tested: services and state without a browser, then the app in a real one.
import { findBrowser, installPackages, run } from "./prepare.mjs"

installPackages()
run("vitest/vitest.mjs", "run", ...process.argv.slice(2))
if (process.argv.length === 2) {
  process.env.CHROMIUM = findBrowser()
  run("vite/bin/vite.js", "build", "--logLevel", "warn")
  run("vitest/vitest.mjs", "run", "--config", "e2e/vitest.config.ts")
}
