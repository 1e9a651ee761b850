// What should be fast, measured beside a plain tool in the same run.
import { buildPages, findBrowser, installPackages, run } from "./prepare.mjs"

installPackages()
process.env.CHROMIUM = findBrowser()
buildPages()
run("tsx/dist/cli.mjs", "bench/main.ts", ...process.argv.slice(2))
