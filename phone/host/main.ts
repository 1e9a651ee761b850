import { once } from "node:events"
import { join } from "node:path"
import type { DemoLink } from "../../demo/contract.ts"
import { startPhoneHost } from "./host.ts"

/**
 * The phone's process. Started by `npm start` it is told of the demo by a message;
 * by itself it looks at TESSALY_DEMO_URL and TESSALY_DEMO_TOKEN.
 */
const { TESSALY_DEMO_URL: url, TESSALY_DEMO_TOKEN: token = "", TESSALY_DATA: data, TESSALY_PORT: port } = process.env
const isChild = process.send !== undefined
const told: DemoLink | null = isChild ? (await once(process, "message"))[0].demo : url ? { url, token } : null

const phone = await startPhoneHost({
  port: port ? Number(port) : undefined,
  dataFolder: join(data ?? join(import.meta.dirname, "../../.data"), "phone"),
  demo: told,
  pages: process.argv.includes("--dev") ? "sources" : undefined,
})

if (isChild) process.send!({ url: phone.url })
else console.log(`The phone is at ${phone.url}`)

async function stop() {
  await phone.close()
  process.exit()
}
process.on("SIGTERM", stop)
process.on("disconnect", stop)
// Ctrl-C reaches the parent too, which then ends this process in order.
process.on("SIGINT", () => isChild || stop())
