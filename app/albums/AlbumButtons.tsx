/*
 * Two buttons for an open album: one shares it, the other opens a menu of further actions. All of
 * them work on one context that holds just this album, and those that change its sharing read the
 * album again afterwards.
 */
import type { Action } from "../files/Action.ts"
import { shortcut } from "../files/favourites/shortcut.ts"
import { cancelSharing, shareFolder, sharingDetails } from "../files/sharing/folderSharing.tsx"
import { albumSpace } from "../files/spaces.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { IconButton } from "../ui/Button.tsx"
import { AddPerson, More } from "../ui/icons.tsx"
import { openAlbumMenu, removeAlbums } from "./albumActions.tsx"
import type { OpenAlbum } from "./OpenAlbum.ts"

/** What the user can do with an album of their own. */
export function AlbumButtons({ open, leave }: { open: OpenAlbum; leave: () => void }) {
  // The album must be known before this is drawn; the page sees to that by asking for isOthers ===
  // false first.
  const context = { space: albumSpace, entries: [open.album!], done: () => {} }
  const thenLook = (action: Action): Action => ({
    ...action,
    // Ignores any context it is called with and uses the one above. The reload waits for the
    // action, or the page would read the old state.
    async run() {
      await action.run(context)
      await open.load()
    },
  })
  const share = () => gate("privacy", "device") && thenLook(shareFolder).run(context)
  const openMenu = () =>
    gate("privacy", "device") &&
    openAlbumMenu(open.album!, [
      thenLook(sharingDetails),
      thenLook(cancelSharing),
      { ...shortcut, label: () => S.createFirstFast },
      { ...removeAlbums, label: () => S.deleteAlbum, run: () => removeAlbums.run({ ...context, done: leave }) },
    ])
  return (
    <>
      <IconButton icon={AddPerson} label={S.addSharePerson1} onClick={share} />
      <IconButton icon={More} label={S.more} onClick={openMenu} />
    </>
  )
}
