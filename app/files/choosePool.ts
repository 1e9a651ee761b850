import { inItsWords } from "../failures.ts"
import { nas } from "../nas/APIManger.ts"
import { PoolStatus, type Pool } from "../nas/records.ts"
import { busy } from "../session/busy.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { Pool as PoolIcon } from "../ui/icons.tsx"
import { choose } from "../ui/overlays.tsx"
import { toast } from "../ui/toasts.ts"

interface PoolWishes {
  /** Pools that don't will be refused when they are tapped. */
  suits?: (pool: Pool) => boolean
  /** What is said when none is chosen. */
  whenNone?: string
}

/** Lets the user say on which storage pool something new shall lie. Damaged pools are not offered. */
export async function choosePool(
  title: string,
  { suits = () => true, whenNone }: PoolWishes = {},
): Promise<Pool | undefined> {
  const reply = await busy(() => inItsWords(nas.call("GET", "/storage/pool/pools")))
  if (!reply) return undefined
  const pools = reply.pool_info_list.filter((pool) => pool.pool_status !== PoolStatus.damaged)
  if (!pools.length) {
    toast(S.nopool)
    return undefined
  }
  const options = pools.map((pool) => ({ value: pool, label: pool.pool_name, icon: PoolIcon }))
  let chosen = await choose({ title, options })
  while (chosen && !suits(chosen)) {
    toast(S.pooldestroy)
    chosen = await choose({ title, options })
  }
  if (!chosen && whenNone) toast(whenNone)
  return chosen
}

/** Opens a space for everyone on the pool that the user chooses; false if they choose none. */
export async function openOnPool(title: string, path: "/filestation/space/dir" | "/smartalbum/dir") {
  const pool = gate("privacy") && (await choosePool(title))
  if (!pool) return false
  await busy(() => nas.call("POST", path, { body: { pool_name: pool.pool_name } }))
  return true
}
