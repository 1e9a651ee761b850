/*
 * Runs the demo from the command line or as the child of another process. The options are handled
 * first, so a reset is complete before the start reads any data. After that the demo runs until a
 * signal, or the loss of the parent, closes it.
 */
import { pathToFileURL } from "node:url"
import { resetDemo } from "./reset.ts"
import { readSettings, settingsHelp } from "./settings.ts"
import { startDemo, type Demo } from "./start.ts"
import { switchesHelp } from "./switches.ts"
import { welcome } from "./welcome.ts"

export { resetDemo, startDemo, type Demo }

const usage = `Starts the demo NAS and the demo cloud.

  --reset   brings the first data back before the start
  --help    shows this text

Settings, as environment variables:

${settingsHelp()}

Switches, such as DEMO_SWITCHES='{"nas":{"nas1":{"fullPool":true}},"cloud":{"silent":true}}':

${switchesHelp()}`

/** The demo as a program of its own. */
export async function runDemo(options: string[]) {
  await main(options).catch((error: Error) => {
    console.error(error.message)
    process.exit(1)
  })
}

async function main(options: string[]) {
  if (options.includes("--help")) return console.log(usage)
  if (options.includes("--reset")) await resetDemo(readSettings())
  const demo = await startDemo()
  let ending = false
  const end = async () => {
    // A second signal during the closing must not close the demo twice.
    if (ending) return
    ending = true
    await demo.close()
    process.exit()
  }
  for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"] as const) process.on(signal, end)
  // There is a send function only if a parent opened a channel; the parent then gets the link
  // instead of the welcome text.
  if (!process.send) return console.log(await welcome(demo))
  process.on("disconnect", end)
  process.send(demo.link)
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) await runDemo(process.argv.slice(2))
