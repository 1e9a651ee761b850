import { choosePool } from "../files/choosePool.ts"
import { nas } from "../nas/APIManger.ts"
import { busy } from "../session/busy.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { EmptyState } from "../ui/EmptyState.tsx"

/** Nobody has said yet where albums shall lie. The NAS knows who may. */
export function NotOpenedYet({ onOpened }: { onOpened: () => Promise<void> }) {
  const open = async () => {
    const pool = gate("privacy") && (await choosePool(S.openAlbumSpace))
    if (!pool) return
    await busy(() => nas.call("POST", "/smartalbum/dir", { body: { pool_name: pool.pool_name } }))
    await onOpened()
  }
  return <EmptyState picture="photos" text={S.ToAdminOpenAlbum} action={{ label: S.goOpen, onTap: open }} />
}
