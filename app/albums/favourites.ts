import { nameOf, parentOf, type Entry } from "../files/Entry.ts"
import { Listing } from "../files/Listing.ts"
import { findRoot } from "../files/listFolder.ts"
import { albumSpace } from "../files/spaces.ts"
import { APIManger, nas, perSession } from "../nas/APIManger.ts"
import { namesOf } from "../nas/jobOn.ts"

/** The pictures and videos of all albums that the user likes best. */
export const favourites = perSession(() => new Listing(listFavourites))

async function listFavourites(): Promise<Entry[]> {
  const query = { nas_get_user: APIManger.current.user, dir_path: await findRoot(albumSpace) }
  const { favorite_list } = await nas.call("GET", "/smartalbum/collect/list", { query })
  return favorite_list.map(({ file_path }) => ({
    path: file_path,
    folder: parentOf(file_path),
    name: nameOf(file_path),
    isFolder: false,
    size: 0,
    created: 0,
    modified: 0,
    opened: 0,
  }))
}

/** The pictures of each album, as the NAS wants to have them named. */
function byAlbum(files: readonly Entry[]) {
  const albums = new Set(files.map(({ folder }) => folder))
  return [...albums].map((album) => {
    const file_list = namesOf(files.filter(({ folder }) => folder === album))
    return { dir_path: parentOf(album), file_name: nameOf(album), file_count: file_list.length, file_list }
  })
}

export async function addFavourites(files: readonly Entry[]) {
  for (const body of byAlbum(files)) await nas.call("POST", "/smartalbum/collect", { body })
}

/** The first refusal ends it. What was removed before stays so, and the list tells. */
export async function removeFavourites(files: readonly Entry[]) {
  try {
    for (const body of byAlbum(files)) await nas.call("DELETE", "/smartalbum/delcollect", { body })
  } finally {
    await favourites().load()
  }
}
