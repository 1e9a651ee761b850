import type { NasSeed } from "../nas/seed.ts"
import type { Passwords } from "./index.ts"

/** Just unpacked: accounts, but nowhere to put a file yet. */
export const nas2 = ({ nasPassword: password }: Passwords): NasSeed => ({
  groups: ["family"],
  users: [
    { name: "admin", password, groups: ["administrators"] },
    { name: "amy", password, groups: ["family"] },
  ],
})
