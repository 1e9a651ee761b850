// Installs what is missing, then runs the demo alone, for another phone.
import { installPackages } from "./prepare.mjs"

installPackages()
const { register } = await import("tsx/esm/api")
register()
const { runDemo } = await import("../demo/main.ts")
await runDemo(process.argv.slice(2))
