import { existsSync } from "node:fs"
import { mkdir, readFile, writeFile } from "node:fs/promises"
import { dirname } from "node:path"
import type { Contact } from "../contract.ts"

/** What a new phone knows. The list is a JSON file that the user may edit. */
const samples: Contact[] = [
  { name: "Ada Winter", phones: ["10000000001"] },
  { name: "Ben Okafor", phones: ["10000000002"] },
  { name: "陈晓", phones: ["10000000003"] },
  { name: "Dora Lindqvist", phones: ["4410000000004", "10000000005"] },
]

export async function readContacts(file: string): Promise<Contact[]> {
  if (existsSync(file)) return JSON.parse(await readFile(file, "utf8"))
  await mkdir(dirname(file), { recursive: true })
  await writeFile(file, JSON.stringify(samples, null, 2))
  return samples
}
