// Types, lint and format.
import { installPackages, run } from "./prepare.mjs"

installPackages()
run("typescript/bin/tsc", "-p", ".")
run("oxlint/bin/oxlint")
run("oxfmt/bin/oxfmt", "--check")
