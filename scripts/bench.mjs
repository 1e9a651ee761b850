// What should be fast, measured beside a plain tool in the same run.
import { findBrowser, installPackages, run } from "./prepare.mjs"

installPackages()
process.env.CHROMIUM = findBrowser()
run("vite/bin/vite.js", "build", "--logLevel", "warn")
run("tsx/dist/cli.mjs", "bench/main.ts", ...process.argv.slice(2))
