import type { Action } from "../files/Action.ts"
import { rename } from "../files/actions/rename.ts"
import type { Offer } from "../files/SpaceSpec.ts"
import { nameOf, parentOf } from "../files/Entry.ts"
import { nas } from "../nas/APIManger.ts"
import { folderChanged } from "../nas/folderChanges.ts"
import { busy } from "../session/busy.ts"
import { S } from "../texts/S.ts"
import { isVideo } from "../transfers/fileType.ts"
import { Heart, Picture } from "../ui/icons.tsx"
import { toast } from "../ui/toasts.ts"
import { addFavourites } from "./favourites.ts"

/** Puts pictures and videos among the user's favourites. */
const collectPhotos: Action = {
  label: () => S.collect,
  icon: Heart,
  async run({ entries, done }) {
    await busy(async () => {
      await addFavourites(entries)
      done()
      toast(S.collectsucceed)
    })
  },
}

/** Lets a picture stand for its album. */
export const setCover: Action = {
  label: () => S.setAlbumFirst,
  icon: Picture,
  appliesTo: ([photo, second]) => !second && !isVideo(photo!.name),
  async run({ entries, done }) {
    const { folder, name } = entries[0]!
    await busy(async () => {
      const body = { dir_path: parentOf(folder), album_name: nameOf(folder), album_cover: name }
      await nas.call("POST", "/smartalbum/cover", { body })
      done()
      folderChanged(folder)
      toast(S.operateSus)
    })
  },
}

const renamePhoto: Action = {
  ...rename,
  run: ({ done, ...context }) =>
    rename.run({
      ...context,
      done() {
        done()
        toast(S.operateSus)
      },
    }),
}

/** What can be done with the pictures and videos of an own album. */
export const ownPhotos: Offer = {
  bar: () => ["download", "share", "delete", collectPhotos],
  more: () => [renamePhoto, setCover, "move", "copy", "details"],
}

/** What someone else shares can be taken, not changed. */
export const othersPhotos: Offer = {
  bar: (count) => (count > 1 ? ["copy", "download"] : ["copy", "download", "details"]),
}
