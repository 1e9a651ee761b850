import { quietly, Told } from "../failures.ts"
import type { Entry } from "../files/Entry.ts"
import { checkRight, findRoot, listFolder } from "../files/listFolder.ts"
import { Lookup } from "../files/Lookup.ts"
import { everyEntry, spaceRoots } from "../files/spaceRoots.ts"
import { albumSpace } from "../files/spaces.ts"
import { nas, perSession } from "../nas/APIManger.ts"
import { S } from "../texts/S.ts"
import { isVideo } from "../transfers/fileType.ts"
import { haveNewVersion, versionSub } from "../ui/inputRules.ts"
import { toAlbum, type Album, type AlbumCounts } from "./Album.ts"

/** The folder that holds the user's albums, once it is sure that there can be any. */
async function findAlbums() {
  if (!spaceRoots().of(albumSpace)) {
    await checkRight(albumSpace)
    await checkFirmware()
  }
  return findRoot(albumSpace)
}

/** The user's own albums; the favourites come first. */
export async function listOwnAlbums(): Promise<Album[]> {
  const root = await findAlbums()
  const query = { dir_path: root, ...everyEntry, used_type: 7 }
  const { file_list } = await nas.call("GET", "/smartalbum/file/list", { query })
  const albums = file_list.map((record) => toAlbum(record, root))
  return albums.sort((one, other) => Number(other.kind === "favourites") - Number(one.kind === "favourites"))
}

/** Albums shared by the user, and then those that others share with them. */
export async function listSharedAlbums(): Promise<Album[]> {
  await findAlbums()
  const lists = await Promise.all([
    nas.call("GET", "/smartalbum/share/list"),
    nas.call("GET", "/smartalbum/shared/list"),
  ])
  return lists.flatMap(({ file_list }) => file_list.map((record) => toAlbum(record, "/share")))
}

/** A NAS that doesn't say how old it is may still have albums. */
async function checkFirmware() {
  const description = await nas.call("GET", "/maintain/sysupdate/dev/info").catch(quietly)
  const version = versionSub(description?.soft_version ?? "")
  if (version !== "0" && !haveNewVersion(version, "10.15")) throw new Told(S.notSupportAlbum)
}

/** Whatever is no video counts as a photo. */
export function count(entries: readonly Pick<Entry, "name" | "isFolder">[]): AlbumCounts {
  const files = entries.filter(({ isFolder }) => !isFolder)
  const videos = files.filter(({ name }) => isVideo(name)).length
  return { photos: files.length - videos, videos }
}

/** What is in the albums whose list doesn't say. */
export const albumCounts = perSession(() => new Lookup(async (path) => count(await listFolder(path))))
