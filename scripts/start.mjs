// Installs and builds what is missing, then runs the demo and the phone until Ctrl-C.
import { fork } from "node:child_process"
import { once } from "node:events"
import { join } from "node:path"
import { buildPages, installPackages, root } from "./prepare.mjs"

const usage = `Starts Tessaly with its demo NAS and demo cloud.

  --dev      follows changes of the sources
  --no-demo  for real devices only
  --reset    starts with a new phone and the demo's first data; downloads stay

Settings, as environment variables:

PHONE_PORT     where the page opens (8110, or the next free port)
PHONE_FOLDER   where the phone keeps its files, settings and logins (.data/phone)
DEMO_…         of the demo; "npm run demo -- --help" lists them`

const has = (option) => process.argv.includes(option)
/**
 * Milliseconds that the children have between SIGTERM and SIGKILL.
 */
const patience = 5000

/**
 * Packages must be there before the children start, as these load through tsx. The demo's first
 * message is its link, which goes on to the phone; the phone's first message then brings the
 * address to open.
 */
async function main() {
  if (has("--help")) return console.log(usage)
  installPackages()
  const reset = has("--reset") ? ["--reset"] : []
  const demo = has("--no-demo") ? null : start("demo/main.ts", reset)
  const phone = start("phone/host/main.ts", has("--dev") ? [...reset, "--dev"] : reset)
  // The build blocks this process, so a message that the demo sends meanwhile is delivered only
  // afterwards, when `firstWord` listens for it.
  if (!has("--dev")) buildPages()
  const link = demo && (await firstWord(demo))
  const signIn = link && (await signInOf(link))
  // Without a demo the link is null. The phone must not speak before it gets this, since nobody
  // listens to it until the next line.
  phone.send({ demo: link })
  const { url } = await firstWord(phone)
  console.log(`\n  Tessaly is ready:  ${url}\n${signIn ? signInText(signIn) : ""}\n  Ctrl-C ends it.\n`)
}

const children = new Set()
let isEnding = false

/**
 * Runs a TypeScript file as a child process. The children stand or fall together: when one exits
 * by itself, `end` stops the rest with code 1.
 */
function start(file, options) {
  const child = fork(join(root, file), options, { cwd: root, execArgv: ["--import", "tsx"] })
  children.add(child)
  child.on("exit", () => {
    children.delete(child)
    void end(1)
  })
  return child
}

async function firstWord(child) {
  const [message] = await once(child, "message")
  return message
}

/** Lets everything store what it has to, and waits for it a little. */
async function end(code) {
  // Children that exit during the ending call this again, as does a second Ctrl-C; only the first
  // call decides the exit code.
  if (isEnding) return
  isEnding = true
  setTimeout(() => {
    for (const child of children) child.kill("SIGKILL")
  }, patience).unref()
  for (const child of children) child.kill("SIGTERM")
  await Promise.all([...children].map((child) => once(child, "exit")))
  process.exit(code)
}
// With a handler, Node no longer dies at once from these signals, which gives the children their
// time to finish.
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, () => end(0))

/**
 * The demo describes its network to whoever shows the token; only the sign-in part is needed here.
 */
async function signInOf({ url, token }) {
  const reply = await fetch(`${url}/network`, { headers: { authorization: `Bearer ${token}` } })
  return (await reply.json()).signIn
}

const signInText = (signIn) => `
  Sign in to the demo NAS with
    address      ${signIn.address}, port ${signIn.port}  (or the domain name ${signIn.domainName})
    user         ${signIn.user}
    password     ${signIn.password}

  or to the demo cloud with
    phone        ${signIn.cloudPhone}
    password     ${signIn.cloudPassword}
    new device   ${signIn.registerCode}
`

await main()
