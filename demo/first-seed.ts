/*
 * Picks the accounts, groups and home folders that a machine starts with, by its id.
 */
import type { NasId } from "./machines.ts"
import type { NasSeed } from "./nas/seed.ts"
import type { DemoSettings } from "./settings.ts"

/** The first accounts of a NAS. */
export function firstSeed(id: NasId, { nasPassword: password, weakNasPassword }: DemoSettings): NasSeed {
  const admin = { name: "admin", password, groups: ["administrators"] }
  // This machine gets no family group and no homes, just the administrator.
  if (id === "nas2") return { users: [admin] }
  return {
    groups: ["family"],
    users: [admin, { name: "amy", password, groups: ["family"] }, { name: "carl", password: weakNasPassword }],
    homes: { pool: 1, folders: { admin: { "Read me.txt": { text: "Hello" } } } },
  }
}
