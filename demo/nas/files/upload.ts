import { type Call, Refusal } from "../call.ts"
import { Code } from "../codes.ts"
import { filePart } from "../http/multipart.ts"
import { text } from "../members.ts"
import { checkName, nameOf } from "./paths.ts"
import { folderToChange } from "./changes.ts"
import { settle, temporary } from "./temporary.ts"
import type { IncomingHttpHeaders } from "node:http"
import { type FileHandle, open, rm } from "node:fs/promises"

const batchSize = 1024 * 1024

/** Takes in one file of any size. It gets its name when all of it has arrived. */
export async function upload(call: Call, headers: IncomingHttpHeaders, chunks: AsyncIterator<Buffer>) {
  const { nas } = call
  const folder = await folderToChange(call, text(call.query, "dir_path"))
  const { pool } = nas.spaces.of(folder.path)!
  const size = Number(headers["content-length"] ?? 1)
  if (size > (await nas.machine.pools.free(pool))) throw new Refusal(Code.noSpace, "There is not enough space.")

  const part = await filePart(headers["content-type"], chunks, "files")
  const name = checkName(part.fileName)
  const disk = temporary(nas)
  try {
    await write(disk, part.bytes)
    return { file_name: nameOf(settle(nas, disk, folder, name).path) }
  } catch (error) {
    await rm(disk, { force: true })
    throw error
  }
}

/** Writes in large steps, while the next bytes arrive. */
async function write(disk: string, bytes: AsyncIterable<Buffer>) {
  const file = await open(disk, "wx")
  let writing: Promise<void> = Promise.resolve()
  const writeBatch = async (batch: Buffer[], size: number) => {
    await writing
    writing = writeAll(file, batch, size)
    // Its failure is heard at the next await.
    writing.catch(() => {})
  }
  try {
    let batch: Buffer[] = []
    let size = 0
    for await (const chunk of bytes) {
      batch.push(chunk)
      size += chunk.length
      if (size < batchSize) continue
      await writeBatch(batch, size)
      batch = []
      size = 0
    }
    if (size > 0) await writeBatch(batch, size)
    await writing
  } finally {
    await writing.catch(() => {})
    await file.close()
  }
}

async function writeAll(file: FileHandle, batch: Buffer[], size: number) {
  // A full disk takes a part without an error.
  if ((await file.writev(batch)).bytesWritten < size) throw new Refusal(Code.noSpace, "There is not enough space.")
}
