/*
 * Holds the menu of one album and the actions that delete and rename albums. Both actions ask the
 * user first, then call the NAS, and only after its consent update what is remembered of the
 * albums, report the changed folder and show a toast. A refusal thus skips all these later steps.
 */
import type { Action, Offerable } from "../files/Action.ts"
import type { Entry } from "../files/Entry.ts"
import { EntryHead } from "../files/EntryHead.tsx"
import { buttons } from "../files/offered.tsx"
import { albumSpace } from "../files/spaces.ts"
import { nas } from "../nas/APIManger.ts"
import { folderChanged } from "../nas/folderChanges.ts"
import { jobOn, namesOf } from "../nas/jobOn.ts"
import { busy } from "../session/busy.ts"
import { S } from "../texts/S.ts"
import { remembered } from "../transfers/histories.ts"
import { actionSheet } from "../ui/actions.tsx"
import { Delete, Rename } from "../ui/icons.tsx"
import { nameDialog } from "../ui/NameDialog.tsx"
import { fileNameValidator } from "../ui/nameRules.ts"
import { confirm } from "../ui/overlays.tsx"
import { toast } from "../ui/toasts.ts"
import type { Album } from "./Album.ts"
import styles from "./albumActions.module.css"
import { AlbumCover } from "./AlbumCover.tsx"

/** Opens the sheet with what can be done with one album. */
export function openAlbumMenu(album: Album, offered: readonly Offerable[]) {
  return actionSheet({
    title: S.more,
    header: (
      <EntryHead
        entry={album}
        picture={
          <span className={styles.cover}>
            <AlbumCover album={album} />
          </span>
        }
      />
    ),
    actions: buttons(offered, { space: albumSpace, entries: [album], done() {} }),
  })
}

/** Deletes albums with all that is in them. */
export const removeAlbums: Action = {
  label: () => S.delete,
  icon: Delete,
  danger: true,
  async run({ entries, done }) {
    // Asked outside of busy, so that the app doesn't count as busy while the user thinks.
    if (!(await confirm({ text: S.deleteAlbumTip, danger: true }))) return
    await busy(async () => {
      // The first album's folder stands for all of them, so the entries must be at least one and
      // lie in one folder.
      const { folder } = entries[0]!
      const body = jobOn(namesOf(entries), { dir_path: folder })
      // The albums are gone when the NAS answers, which can take a while.
      await nas.call("POST", "/smartalbum/remove", { body, timeout: [5, 60] })
      // Shortcuts to the albums go here, before anyone who hears of the folder's change reads
      // again.
      await remembered.removed(entries)
      done()
      folderChanged(folder)
      toast(S.deleteSus)
    })
  },
}

export const renameAlbum: Action = {
  label: () => S.rename,
  icon: Rename,
  async run({ entries, done }) {
    const album = entries[0]!
    const isRenamed = await nameDialog({
      title: S.rename,
      hint: S.enternewName,
      initial: album.name,
      rule: fileNameValidator,
      // Gives true after success. After a refusal it gives nothing, which keeps the dialog open
      // for another name.
      submit: (name) => busy(() => giveName(album, name)),
    })
    if (isRenamed) done()
  },
}

/**
 * Takes folder and old name out of the entry up front, as the NAS and the remembered entries both
 * need the old name to find the album.
 */
async function giveName({ folder, name: old }: Entry, name: string) {
  await nas.call("PUT", "/smartalbum/rename", { body: { dir_path: folder, old_name: old, new_name: name } })
  await remembered.renamed({ folder, name: old }, name)
  folderChanged(folder)
  toast(S.operateSus)
  return true
}
