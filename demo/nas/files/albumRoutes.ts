/*
 * Answers the requests about photo albums: listing them, creating, renaming and removing, choosing
 * covers, marking favourites and showing what is shared. An album is a folder directly inside an
 * album space; its type and cover are kept apart from the disk, under its path. Paths and names
 * from a request are checked before they are joined, and the rights are asked before anything is
 * changed. Handlers that change an album space first go through one helper, which also makes sure
 * that the folder belongs to such a space.
 */
import type { Album } from "../../../app/nas/records.ts"
import { type Call, needAdmin, needApp, needSelf, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { list, text, wrong } from "../members.ts"
import { albumTypes, favouritesAlbum } from "./albums.ts"
import { folderToChange, newPlace, renameIn } from "./changes.ts"
import { chosenIn } from "./chosen.ts"
import { deleteAll } from "./jobs.ts"
import { isOfKind } from "./kinds.ts"
import { byName, entriesOf, fileList, spaceRecords, times } from "./listing.ts"
import { checkName, checkPath, find, nameOf, parentOf } from "./paths.ts"
import { Access } from "./rights.ts"
import { sharedFolders } from "./rightsRoutes.ts"
import { mkdir, stat } from "node:fs/promises"

const ownAlbum = "root"
const video = 1

type Times = Pick<Album, "create_time" | "modify_time">

function album(call: Call, path: string, { create_time, modify_time }: Times): Album {
  const { type, cover } = call.nas.albums.data(path)
  // The caller's own albums are reported under a fixed name, others under their owner's, and a
  // path outside any space under an empty one.
  const owner = call.nas.spaces.of(path)?.owner ?? ""
  return {
    file_name: nameOf(path),
    album_type: type,
    album_cover: cover,
    file_type: 4,
    file_owner: owner === call.user ? ownAlbum : owner,
    create_time,
    modify_time,
  }
}

async function albumList(call: Call) {
  needApp(call, "AlbumSpace")
  const path = checkPath(text(call.query, "dir_path"))
  const own = call.nas.spaces.owned("album", call.user)
  // One level above the spaces there is only the caller's own album space to show, or nothing if
  // there is none.
  if (path === "/share") return fileList(own ? await spaceRecords(call.nas, [own]) : [])
  const place = await call.nas.rights.reach(call, path, Access.read)
  const entries = await entriesOf(call.nas, place)
  const space = call.nas.spaces.of(path)!
  // Only the top folder of an album space holds albums. Inside an album, or in another kind of
  // space, the plain entries are the answer.
  if (space.kind !== "album" || path !== `/share/${space.name}`) return fileList(entries)

  const albums = entries
    .filter((entry) => entry.dir_type === 1)
    .map((entry) => album(call, `${path}/${entry.file_name}`, entry))
  // The favourites do not come from the entries on disk. They are put together here, with the
  // times of the space's own folder, and go before the other albums.
  const favourites: Album = {
    ...album(call, `${path}/${favouritesAlbum}`, times(await stat(place.disk))),
    album_type: favouritesAlbum,
  }
  return fileList([favourites, ...albums])
}

/** The pictures that a request names in one album. */
const picturesIn = (call: Call, folder: string) =>
  list(call.body, "file_list").map((file) => {
    // The album's name stands once in the body and applies to each file of the list. With folder
    // "/share/A", album "Sea" and file "1.jpg" the path is "/share/A/Sea/1.jpg".
    const name = checkName(text(call.body, "file_name"))
    return `${folder}/${name}/${checkName(text(file, "file_name"))}`
  })

async function shared(call: Call, by: "caller" | "others") {
  needApp(call, "AlbumSpace")
  const folders = await sharedFolders(call, "album", by)
  const albums = folders.map(async ({ path, record }): Promise<Album> => {
    const place = await find(call.nas, path)
    // A shared album whose folder can't be found stays in the list, with no files counted. Folders
    // inside an album don't count either.
    const files = place ? (await entriesOf(call.nas, place)).filter((entry) => entry.dir_type === 0) : []
    return {
      ...album(call, path, record),
      file_path: path,
      access_type: by === "caller" ? 3 : 2,
      photo_num: files.length,
      video_num: files.filter((file) => isOfKind(file.file_name, video)).length,
    }
  })
  return { file_list: (await Promise.all(albums)).sort(byName) }
}

export const albumRoutes: Routes = {
  "POST /smartalbum/dir": async (call) => {
    needAdmin(call)
    const { spaces } = call.nas
    // The album space can be opened only once; a second request is refused before a pool is looked
    // up.
    if (spaces.store.value.albumsPool !== undefined) throw new Refusal(Code.exists, "The album space is open already.")
    await spaces.openAlbums(spaces.poolNamed(text(call.body, "pool_name")))
  },

  "GET /smartalbum/file/list": albumList,

  "POST /smartalbum/mkdir": async (call) => {
    const folder = await albumFolderToChange(call)
    const type = text(call.body, "album_type")
    // The type is checked before the folder is made, so a wrong one leaves nothing behind.
    if (!Object.values<string>(albumTypes).includes(type)) throw wrong("album_type")
    const place = newPlace(call, folder, text(call.body, "album_name"))
    await mkdir(place.disk)
    // This comes after mkdir, so that a name already taken on disk does not overwrite the data of
    // the existing album.
    call.nas.albums.set(place.path, { type, cover: "" })
  },

  "PUT /smartalbum/rename": async (call) => {
    const folder = await albumFolderToChange(call)
    await renameIn(call, folder, text(call.body, "old_name"), text(call.body, "new_name"))
  },

  "POST /smartalbum/remove": async (call) => {
    const { path } = await albumFolderToChange(call)
    const { found } = await chosenIn(call, path, Access.write)
    await deleteAll(
      call.nas,
      found.map(({ place }) => place),
    )
  },

  "POST /smartalbum/cover": async (call) => {
    const folder = await albumFolderToChange(call)
    const path = `${folder.path}/${checkName(text(call.body, "album_name"))}`
    const cover = `${path}/${checkName(text(call.body, "album_cover"))}`
    // The picture must be within the caller's reach before it becomes the cover, which is stored
    // as a full path.
    await call.nas.rights.reach(call, cover, Access.read)
    call.nas.albums.set(path, { cover })
  },

  "POST /smartalbum/collect": async (call) => {
    needApp(call, "AlbumSpace")
    const paths = picturesIn(call, checkPath(text(call.body, "dir_path")))
    // All pictures are checked before the first is marked, so one that is refused leaves the whole
    // request without effect.
    for (const path of paths) await call.nas.rights.reach(call, path, Access.read)
    call.nas.albums.mark(call.user, paths)
  },

  "GET /smartalbum/collect/list": async (call) => {
    needApp(call, "AlbumSpace")
    needSelf(call, call.query.nas_get_user)
    const folder = checkPath(text(call.query, "dir_path"))
    // A picture lies two levels below the space: "/share/A/Sea/1.jpg" belongs to the folder
    // "/share/A".
    const marked = call.nas.albums.favourites(call.user).filter((path) => parentOf(parentOf(path)) === folder)
    const existing = await Promise.all(marked.map((path) => find(call.nas, path)))
    // The results are in the order of the marked paths, so the index connects the two. Pictures
    // that are gone or no longer readable are left out of both the list and the count, but their
    // marks are not removed.
    const favourites = marked.filter((path, index) => existing[index] && call.nas.rights.of(call, path) >= Access.read)
    return { count: favourites.length, favorite_list: favourites.map((file_path) => ({ file_path })) }
  },

  "DELETE /smartalbum/delcollect": (call) => {
    needApp(call, "AlbumSpace")
    // No right to the pictures is asked here, so a mark can be taken off even after access to its
    // picture has ended.
    call.nas.albums.unmark(call.user, picturesIn(call, checkPath(text(call.body, "dir_path"))))
  },

  "GET /smartalbum/share/list": (call) => shared(call, "caller"),
  "GET /smartalbum/shared/list": (call) => shared(call, "others"),
}

/**
 * Gives the folder named in the request if the caller may change it, and refuses folders that are
 * not in an album space, such as an ordinary shared folder.
 */
async function albumFolderToChange(call: Call) {
  const folder = await folderToChange(call, text(call.body, "dir_path"))
  if (call.nas.spaces.of(folder.path)!.kind !== "album") throw wrong("dir_path")
  return folder
}
