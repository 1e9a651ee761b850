/*
 * Measures memory and storage in bytes; storage is that of the whole file system that holds the
 * folder.
 */
import { statfs } from "node:fs/promises"
import { freemem, totalmem } from "node:os"

export async function readSizes(folder: string) {
  const disk = await statfs(folder)
  return {
    memory: totalmem(),
    memoryUsed: totalmem() - freemem(),
    storage: disk.blocks * disk.bsize,
    storageUsed: (disk.blocks - disk.bfree) * disk.bsize,
    appMemory: process.memoryUsage.rss(),
  }
}
