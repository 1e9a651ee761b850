import type { SeedEntry, SeedTree } from "../nas/seed.ts"
import { fileURLToPath } from "node:url"

const day = 86_400

const today = Date.now() / 1000

/** So many days before today, in seconds since 1970, so that recent files look recent whenever the demo is laid down. */
export const ago = (days: number) => Math.floor(today - days * day)

const samplePath = (file: string) => fileURLToPath(new URL(`samples/${file}`, import.meta.url))

/** A copy of one of the `samples`, last changed so many days ago. */
export const sample = (file: string, days: number): SeedEntry => ({ from: samplePath(file), modified: ago(days) })

export const note = (text: string, days: number): SeedEntry => ({ text: `${text}\n`, modified: ago(days) })

export const folder = (holds: SeedTree, days: number) => ({ holds, modified: ago(days) })

/** Takes no room on disk, but as long to transfer as its size says. */
export const large = (megabytes: number, days: number): SeedEntry => ({
  zeros: megabytes * 2 ** 20,
  modified: ago(days),
})
