import { randomUUID } from "node:crypto"
import { rm } from "node:fs/promises"
import { HttpFailure, type HttpReply, type StoredFile, type TransferTarget } from "../contract.ts"
import type { AnyFolder, Folders } from "./folders.ts"
import { asFailure, headersOf, type Network } from "./network.ts"
import { writeBytes } from "./writeBytes.ts"

/** A file that is still coming in. */
export interface Incoming {
  name: string
  size: number
  bytes: AsyncIterable<Uint8Array>
}

const reportEvery = 100

/** Sends a file as the one part `files` of a form. It leaves as it comes, so that memory does not grow with it. */
export async function sendFile(network: Network, file: Incoming, to: TransferTarget): Promise<HttpReply> {
  const boundary = randomUUID()
  const name = file.name.replace(/["\r\n]/g, encodeURIComponent)
  const start = Buffer.from(
    `--${boundary}\r\nContent-Disposition: form-data; name="files"; filename="${name}"\r\n` +
      "Content-Type: application/octet-stream\r\n\r\n",
  )
  const end = Buffer.from(`\r\n--${boundary}--\r\n`)
  let done = 0
  async function* form() {
    yield start
    for await (const piece of file.bytes) {
      yield piece
      done += piece.length
    }
    yield end
  }
  const headers = {
    ...to.headers,
    "content-type": `multipart/form-data; boundary=${boundary}`,
    "content-length": String(start.length + file.size + end.length),
  }
  return reporting(
    to,
    () => [done, file.size],
    async () => {
      const { url, signal } = to
      const answer = await network.request({ method: "POST", url, headers, body: form() as never, signal })
      return { status: answer.statusCode, headers: headersOf(answer), body: await answer.body.text() }
    },
  )
}

/** Where a reply goes on the phone. */
export interface Destination {
  folder: AnyFolder
  name: string
  keepBoth?: boolean
}

/** Writes the reply of a GET into a file, which gets its name when it is whole. A broken one leaves nothing. */
export async function storeReply(
  network: Network,
  folders: Folders,
  from: TransferTarget,
  { folder, name, keepBoth }: Destination,
): Promise<StoredFile> {
  const { url, headers, signal } = from
  await folders.pathOf(folder, name)
  const part = await folders.newPart()
  try {
    const answer = await network.request({ method: "GET", url, headers, signal })
    if (answer.statusCode !== 200) {
      answer.body.on("error", () => {}).destroy()
      throw new HttpFailure("refused", `The file was refused with status ${answer.statusCode}.`)
    }
    const total = Number(answer.headers["content-length"] ?? 0)
    let done = 0
    await reporting(
      from,
      () => [done, total],
      () => writeBytes(part, answer.body, (size) => (done += size)),
    )
    signal?.throwIfAborted()
    return (await folders.describe(folder, await folders.keep(part, folder, name, keepBoth)))!
  } catch (error) {
    await rm(part, { force: true })
    throw error
  }
}

/** Tells now and then how far a job is. What it throws is a `HttpFailure`. */
async function reporting<Result>(
  { onProgress }: TransferTarget,
  state: () => [done: number, total: number],
  job: () => Promise<Result>,
) {
  const timer = setInterval(() => onProgress?.(...state()), reportEvery)
  try {
    return await job()
  } catch (error) {
    throw asFailure(error)
  } finally {
    clearInterval(timer)
  }
}
