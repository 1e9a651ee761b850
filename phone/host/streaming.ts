import { createWriteStream } from "node:fs"
import { rm } from "node:fs/promises"
import { pipeline } from "node:stream/promises"
import { HttpFailure, type HttpReply, type StoredFile, type TransferTarget } from "../contract.ts"
import type { AnyFolder, Folders } from "./folders.ts"
import { asFailure, type Network } from "./network.ts"

/** A multipart body that is still coming in. */
export interface Form {
  /** With the boundary. */
  type: string
  size: number
  bytes: AsyncIterable<Uint8Array>
}

const reportEvery = 100

/** Passes a form on as it comes, so that memory does not grow with the file in it. */
export async function sendForm(network: Network, form: Form, to: TransferTarget): Promise<HttpReply> {
  let done = 0
  async function* counted() {
    for await (const chunk of form.bytes) {
      yield chunk
      done += chunk.length
    }
  }
  const { url, signal } = to
  const headers = { ...to.headers, "content-type": form.type, "content-length": String(form.size) }
  return reporting(
    to,
    () => [done, form.size],
    async () => {
      const answer = await network.request({ method: "POST", url, headers, body: counted() as never, signal })
      const flat = Object.entries(answer.headers).map(([name, value]) => [name, String(value)])
      return { status: answer.statusCode, headers: Object.fromEntries(flat), body: await answer.body.text() }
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
    const file = createWriteStream(part, { flags: "wx", highWaterMark: 1 << 20 })
    await reporting(
      from,
      () => [file.bytesWritten, total],
      () => pipeline(answer.body, file, { signal }),
    )
    signal?.throwIfAborted()
    return (await folders.describe(folder, await folders.keep(part, folder, name, keepBoth)))!
  } finally {
    await rm(part, { force: true })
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
