import { closeSync, lstatSync, mkdirSync, openSync, renameSync } from "node:fs"
import { appendFile, lstat, readFile, readdir, rm, writeFile } from "node:fs/promises"
import { randomUUID } from "node:crypto"
import { dirname, extname, join, sep } from "node:path"
import type { PhoneFolder, StoredFile } from "../contract.ts"

/** The gallery is the phone's own: the app can add to it, not read it. */
export type AnyFolder = PhoneFolder | "gallery"
const folders: readonly string[] = ["temporary", "documents", "external", "gallery"] satisfies AnyFolder[]

const staleAfter = 3_600_000

/**
 * The phone's folders on disk. Names come from outside; none of them reaches anything else.
 * Looking at names and changing them is done at once: to wait for each takes many times as long.
 */
export class Folders {
  constructor(private readonly root: string) {}

  rootOf(folder: AnyFolder) {
    return join(this.root, folder)
  }

  /** Where a file lies or would lie. Links are not followed. */
  async pathOf(folder: AnyFolder, name: string): Promise<string> {
    const parts = name.split("/")
    const isPlain = parts.every(
      (part) => part && part !== "." && part !== ".." && !/\0/.test(part) && !hasSeparator(part),
    )
    if (!folders.includes(folder) || !isPlain) throw new Error("This is no name for a file.")
    let path = join(this.root, folder)
    for (const part of parts) {
      path = join(path, part)
      if (lookAt(path)?.isSymbolicLink()) throw new Error("Links are not followed.")
    }
    return path
  }

  async describe(folder: AnyFolder, name: string): Promise<StoredFile | null> {
    const found = lookAt(await this.pathOf(folder, name))
    if (!found?.isFile()) return null
    return { folder: folder as PhoneFolder, name, size: found.size, modified: Math.floor(found.mtimeMs / 1000) }
  }

  async readText(folder: PhoneFolder, name: string) {
    return readFile(await this.pathOf(folder, name), "utf8").catch(ifMissing)
  }

  async writeText(folder: PhoneFolder, name: string, text: string) {
    const part = await this.newPart()
    await writeFile(part, text)
    await this.keep(part, folder, name)
  }

  async appendText(folder: PhoneFolder, name: string, text: string) {
    const path = await this.pathOf(folder, name)
    mkdirSync(dirname(path), { recursive: true })
    await appendFile(path, text)
  }

  async remove(folder: PhoneFolder, name: string) {
    await rm(await this.pathOf(folder, name), { force: true })
  }

  async list(folder: PhoneFolder): Promise<StoredFile[]> {
    if (!folders.includes(folder)) return []
    const top = join(this.root, folder)
    const entries = (await readdir(top, { recursive: true, withFileTypes: true }).catch(ifMissing)) ?? []
    const names = entries
      .filter((entry) => entry.isFile())
      .map((entry) =>
        join(entry.parentPath, entry.name)
          .slice(top.length + 1)
          .replaceAll(sep, "/"),
      )
    const files = await Promise.all(names.map((name) => this.describe(folder, name)))
    return files.filter((file) => file !== null)
  }

  /** A path for a file that is still growing. */
  async newPart() {
    const folder = join(this.root, "parts")
    mkdirSync(folder, { recursive: true })
    return join(folder, randomUUID())
  }

  /** Gives a finished part its name; the name it got in the end, which has a number when `keepBoth` found it taken. */
  async keep(part: string, folder: AnyFolder, name: string, keepBoth = false): Promise<string> {
    const path = await this.pathOf(folder, name)
    mkdirSync(dirname(path), { recursive: true })
    const free = keepBoth ? await this.reserve(folder, name) : name
    renameSync(part, await this.pathOf(folder, free))
    return free
  }

  /** Removes what killed processes left. */
  async clean() {
    const folder = join(this.root, "parts")
    for (const name of (await readdir(folder).catch(ifMissing)) ?? []) {
      const path = join(folder, name)
      const found = await lstat(path).catch(ifMissing)
      if (found && Date.now() - found.mtimeMs > staleAfter) await rm(path, { force: true })
    }
  }

  private async reserve(folder: AnyFolder, name: string) {
    const ending = extname(name)
    const stem = name.slice(0, name.length - ending.length)
    for (let number = 0; ; number++) {
      const candidate = number ? `${stem} (${number})${ending}` : name
      try {
        closeSync(openSync(await this.pathOf(folder, candidate), "wx"))
        return candidate
      } catch (error) {
        if ((error as NodeJS.ErrnoException).code !== "EEXIST") throw error
      }
    }
  }
}

const lookAt = (path: string) => lstatSync(path, { throwIfNoEntry: false })

const hasSeparator = (part: string) => sep !== "/" && (part.includes(sep) || part.includes(":"))

function ifMissing(error: NodeJS.ErrnoException): null {
  if (error.code === "ENOENT" || error.code === "ENOTDIR") return null
  throw error
}
