import { openOnPool } from "../files/choosePool.ts"
import { S } from "../texts/S.ts"
import { EmptyState } from "../ui/EmptyState.tsx"

/** Nobody has said yet where albums shall lie. The NAS knows who may. */
export function NotOpenedYet({ onOpened }: { onOpened: () => Promise<void> }) {
  const open = async () => {
    if (await openOnPool(S.openAlbumSpace, "/smartalbum/dir")) await onOpened()
  }
  return <EmptyState picture="photos" text={S.ToAdminOpenAlbum} action={{ label: S.goOpen, onTap: open }} />
}
