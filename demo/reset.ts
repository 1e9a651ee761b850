import { existsSync } from "node:fs"
import { mkdir, rm, writeFile } from "node:fs/promises"
import { join } from "node:path"
import { lockFolder } from "./lock.ts"
import { nasIds } from "./machines.ts"
import type { DemoSettings } from "./settings.ts"

const marker = "made-by-the-demo"

/** Marks a folder as the demo's own, the only kind that a reset empties. */
export async function markFolder(folder: string) {
  await mkdir(folder, { recursive: true })
  await writeFile(join(folder, marker), "")
}

/** Removes all that the demo has stored; its next start lays down the first data again. */
export async function resetDemo({ folder }: Pick<DemoSettings, "folder">) {
  if (!existsSync(join(folder, marker))) return
  const unlock = await lockFolder(folder)
  try {
    for (const part of ["cloud", ...nasIds]) await rm(join(folder, part), { recursive: true, force: true })
  } finally {
    unlock()
  }
}
