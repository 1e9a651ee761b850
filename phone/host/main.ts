import { once } from "node:events"
import { rm } from "node:fs/promises"
import { join, resolve } from "node:path"
import type { DemoLink } from "../../demo/contract.ts"
import { startPhoneHost } from "./host.ts"

/**
 * The phone's process. `npm start` tells it of the demo by a message;
 * started by itself it looks at TESSALY_DEMO_URL and TESSALY_DEMO_TOKEN.
 */
const { env } = process
const dataFolder = resolve(env.PHONE_FOLDER ?? join(import.meta.dirname, "../../.data/phone"))
const isChild = process.send !== undefined
const close = { now: () => process.exit() as Promise<void> | never }

process.on("SIGTERM", () => close.now())
process.on("disconnect", () => close.now())
// Ctrl-C reaches the parent too, which then ends this process in order.
process.on("SIGINT", () => isChild || close.now())

/** What the user downloaded stays, and so do the contacts. */
const ownParts = ["settings.json", "credentials", "credentials.key", "phone.json", "temporary", "parts"]

async function demoLink(): Promise<DemoLink | null> {
  if (isChild) return (await once(process, "message"))[0].demo
  return env.TESSALY_DEMO_URL ? { url: env.TESSALY_DEMO_URL, token: env.TESSALY_DEMO_TOKEN ?? "" } : null
}

const demo = await demoLink()
if (process.argv.includes("--reset")) {
  for (const part of ownParts) await rm(join(dataFolder, part), { recursive: true, force: true })
}
const phone = await startPhoneHost({
  port: env.PHONE_PORT ? Number(env.PHONE_PORT) : undefined,
  dataFolder,
  demo,
  pages: process.argv.includes("--dev") ? "sources" : undefined,
})
close.now = async () => {
  await phone.close()
  process.exit()
}
if (isChild) process.send!({ url: phone.url })
else console.log(`The phone is at ${phone.url}`)
