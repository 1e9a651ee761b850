import { lstatSync } from "node:fs"
import { copyFile, lstat, mkdir, open, readdir, utimes } from "node:fs/promises"
import { join } from "node:path"
import { setImmediate as others } from "node:timers/promises"

/** What an entry counts in the progress of a copy, besides its bytes. */
const entryWeight = 4096
const pieceSize = 4 * 1024 * 1024

/** Bytes of everything below a place, and its weight in a task's progress. What goes meanwhile counts for nothing. */
export async function measure(disk: string): Promise<{ bytes: number; weight: number }> {
  const total = { bytes: 0, weight: 0 }
  const waiting = [disk]
  for (let seen = 1, place = waiting.pop(); place !== undefined; seen++, place = waiting.pop()) {
    if (seen % 2000 === 0) await others()
    const stats = lstatSync(place, { throwIfNoEntry: false })
    if (!stats) continue
    const bytes = stats.isDirectory() ? 0 : stats.size
    total.bytes += bytes
    total.weight += bytes + entryWeight
    if (stats.isDirectory()) for (const name of await readdir(place).catch(() => [])) waiting.push(`${place}/${name}`)
  }
  return total
}

/** Copies files and folders with their times. Links on disk are left out. */
export async function copyTree(from: string, to: string, copied: (weight: number) => Promise<void>): Promise<void> {
  const stats = await lstat(from)
  if (stats.isDirectory()) {
    await mkdir(to)
    for (const name of await readdir(from)) await copyTree(join(from, name), join(to, name), copied)
  } else if (stats.isFile()) {
    if (stats.size > pieceSize) await copyBytes(from, to, copied)
    else await copyFile(from, to).then(() => copied(stats.size))
  } else {
    return
  }
  await copied(entryWeight)
  await utimes(to, stats.atime, stats.mtime)
}

async function copyBytes(from: string, to: string, copied: (weight: number) => Promise<void>) {
  const source = await open(from)
  try {
    const target = await open(to, "wx")
    try {
      const piece = Buffer.allocUnsafe(pieceSize)
      for (let at = 0; ;) {
        const { bytesRead } = await source.read(piece, 0, piece.length, at)
        if (bytesRead === 0) return
        await target.write(piece, 0, bytesRead, at)
        at += bytesRead
        await copied(bytesRead)
      }
    } finally {
      await target.close()
    }
  } finally {
    await source.close()
  }
}
