import { open, type FileHandle } from "node:fs/promises"
import { HttpFailure } from "../contract.ts"

const batchSize = 1 << 20

/** Writes a new file in large steps, each while the next one gathers. */
export async function writeBytes(path: string, pieces: AsyncIterable<Uint8Array>, onPiece: (size: number) => void) {
  const file = await open(path, "wx")
  let batch: Uint8Array[] = []
  let size = 0
  let writing = Promise.resolve()
  const flush = async () => {
    await writing
    writing = writeBatch(file, batch, size)
    // Its failure is heard at the next await.
    writing.catch(() => {})
    batch = []
    size = 0
  }
  try {
    for await (const piece of pieces) {
      batch.push(piece)
      size += piece.length
      onPiece(piece.length)
      if (size >= batchSize) await flush()
    }
    await flush()
    await writing
  } finally {
    await writing.catch(() => {})
    await file.close()
  }
}

async function writeBatch(file: FileHandle, batch: Uint8Array[], size: number) {
  // A full disk takes a part without an error.
  if (size && (await file.writev(batch)).bytesWritten < size)
    throw new HttpFailure("no-space", "The phone has no room for the file.")
}
