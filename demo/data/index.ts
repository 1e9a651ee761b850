import type { NasId } from "../machines.ts"
import type { NasSeed } from "../nas/seed.ts"
import type { DemoSettings } from "../settings.ts"
import { nas1 } from "./nas1.ts"
import { nas2 } from "./nas2.ts"
import { nas3 } from "./nas3.ts"

export type Passwords = Pick<DemoSettings, "nasPassword" | "weakNasPassword" | "privatePassword">

const seeds = { nas1, nas2, nas3 }

/** The accounts and files that a NAS holds at its first start and after a reset. */
export const demoData = (id: NasId, passwords: Passwords): NasSeed => seeds[id](passwords)
