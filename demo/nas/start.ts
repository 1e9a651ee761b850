import type { NasSwitches } from "../contract.ts"
import { accountRoutes } from "./accounts/routes.ts"
import type { Routes } from "./call.ts"
import { albumRoutes } from "./files/albumRoutes.ts"
import { changeRoutes } from "./files/changes.ts"
import { favouriteRoutes } from "./files/favourites.ts"
import { jobRoutes } from "./files/jobs.ts"
import { linkRoutes } from "./files/linkRoutes.ts"
import { listingRoutes } from "./files/listing.ts"
import { privateRoutes } from "./files/privateRoutes.ts"
import { recycleRoutes } from "./files/recycleRoutes.ts"
import { rightsRoutes } from "./files/rightsRoutes.ts"
import { searchRoutes } from "./files/search.ts"
import { shareRoutes } from "./files/shares.ts"
import { layDown } from "./layDown.ts"
import { Machine, machineRoutes } from "./machine/index.ts"
import { Nas, type NasSettings } from "./nas.ts"
import type { NasSeed } from "./seed.ts"
import { NasServer } from "./server.ts"
import { existsSync, rmSync, writeFileSync } from "node:fs"
import { join } from "node:path"

const routes: Routes = {
  ...accountRoutes,
  ...listingRoutes,
  ...changeRoutes,
  ...jobRoutes,
  ...favouriteRoutes,
  ...linkRoutes,
  ...shareRoutes,
  ...rightsRoutes,
  ...privateRoutes,
  ...recycleRoutes,
  ...searchRoutes,
  ...albumRoutes,
  ...machineRoutes,
}

export interface RunningNas {
  nas: Nas
  port: number
  /** Ends it with all its sockets and timers. What it keeps stays on disk. */
  close(): Promise<void>
}

/** Brings up a NAS. The seed fills it at its very first start; deleting its folder is a reset. */
export async function startNas(settings: NasSettings, switches: NasSwitches, seed?: NasSeed): Promise<RunningNas> {
  const filled = join(settings.folder, "state", "filled")
  const isFirst = seed !== undefined && !existsSync(filled)
  // A first start that was broken off begins anew.
  if (isFirst) rmSync(settings.folder, { recursive: true, force: true })
  const nas = new Nas(settings, switches)
  nas.machine = new Machine(nas)
  if (isFirst) {
    await layDown(nas, seed)
    writeFileSync(filled, "")
  }
  const server = new NasServer(nas, routes)
  await nas.machine.open(server)
  return { nas, port: server.port, close: () => nas.machine.close() }
}
