/*
 * Walks one test NAS through the life of a user's albums, as a client would over HTTP. The small
 * builders make paths and bodies, and a single table hands them to inTurn, which sends the
 * requests in order and compares code and reply. Since the NAS keeps what earlier rows did, a row
 * can't be moved or dropped alone: "Summer" becomes "Sea" halfway, and later rows know it by the
 * new name.
 */
import { inTurn, job, named, oneNas } from "./cases.ts"
import { expect } from "vitest"

/**
 * The NAS itself starts in a beforeAll hook, so `used.nas` is still undefined while the table
 * below is being built. Rows can therefore hold plain values but nothing read from the NAS.
 */
const used = oneNas()
const albums = "/share/amy_album"
/**
 * The path goes in unencoded, which works because the paths listed here hold no characters that a
 * query would need to escape.
 */
const list = (path: string) => `GET /smartalbum/file/list?dir_path=${path}&used_type=7`
/**
 * The default type is the one that Albums falls back on for a folder without data. A type outside
 * albumTypes, such as "other", is expected to answer 8.
 */
const create = (album_name: string, album_type = "普通") => ({
  dir_path: albums,
  album_type,
  album_name,
  album_cover: "",
})
/**
 * `file_name` is the album here and the pictures stand in `file_list`, so pictures("Summer",
 * "sea.jpg", "waves.mp4") sends a count of 2 for the album Summer.
 */
const pictures = (file_name: string, ...names: string[]) => ({
  dir_path: albums,
  file_name,
  file_count: names.length,
  file_list: names.map((name) => ({ file_name: name })),
})
/**
 * Asked twice: after the album's rename it must count 2 with paths below Sea, and after blue.jpg
 * is unmarked it must count 1.
 */
const favourites = `GET /smartalbum/collect/list?nas_get_user=amy&dir_path=${albums}`

// An array given literally in a reply must match in length and order, so these rows also prove
// that nothing else is listed; arrayContaining is used where one album matters. The name
// "Favorite" is taken by the list of favourites although no folder stands there. That is why the
// folder made in amy's home arrives as "Favorite(1)" and is removed under that name, leaving 2
// entries at the end.
inTurn(used, "albums", [
  ["the album folder", "amy", list("/share"), null, 0, { file_list: [{ file_name: "amy_album", file_type: 4 }] }],
  [
    "its albums",
    "amy",
    list(albums),
    null,
    0,
    {
      file_list: [
        { file_name: "Favorite", album_type: "Favorite" },
        { file_name: "Empty", album_type: "普通", album_cover: "" },
        {
          file_name: "Summer",
          album_type: "旅游",
          album_cover: `${albums}/Summer/sea.jpg`,
          file_owner: "root",
          file_type: 4,
        },
      ],
    },
  ],
  ["another user's", "ben", list(albums), null, 124],
  ["a new one", "amy", "POST /smartalbum/mkdir", create("Baby", "宝宝"), 0],
  ["a taken name", "amy", "POST /smartalbum/mkdir", create("Baby"), 27],
  ["the name of the favourites", "amy", "POST /smartalbum/mkdir", create("Favorite"), 27],
  ["that name for a folder", "amy", `POST /filestation/file/mkdir?dir_path=${albums}&dir_name=Favorite`, null, 27],
  ["a folder of that name", "amy", "POST /filestation/file/mkdir?dir_path=/share/amy&dir_name=Favorite", null, 0],
  ["moves in", "amy", "POST /filestation/file/move", job({ src_path: "/share/amy", dest_path: albums }, "Favorite"), 0],
  ["an unknown type", "amy", "POST /smartalbum/mkdir", create("Other", "other"), 8],
  ["an album at home", "amy", "POST /smartalbum/mkdir", { ...create("Other"), dir_path: "/share/amy" }, 8],
  ["favourites", "amy", "POST /smartalbum/collect", pictures("Summer", "sea.jpg", "waves.mp4"), 0],
  ["a missing picture", "amy", "POST /smartalbum/collect", pictures("Summer", "nothing.jpg"), 1],
  ["a new name", "amy", "PUT /smartalbum/rename", { dir_path: albums, old_name: "Summer", new_name: "Sea" }, 0],
  [
    "favourites follow",
    "amy",
    favourites,
    null,
    0,
    { count: 2, favorite_list: [{ file_path: `${albums}/Sea/sea.jpg` }, { file_path: `${albums}/Sea/waves.mp4` }] },
  ],
  [
    "and the cover",
    "amy",
    list(albums),
    null,
    0,
    { file_list: expect.arrayContaining([expect.objectContaining({ album_cover: `${albums}/Sea/sea.jpg` })]) },
  ],
  [
    "the cover's new name",
    "amy",
    `PUT /filestation/file/rename?dir_path=${albums}/Sea&old_name=sea.jpg&new_name=blue.jpg`,
    null,
    0,
  ],
  [
    "is followed too",
    "amy",
    list(albums),
    null,
    0,
    { file_list: expect.arrayContaining([expect.objectContaining({ album_cover: `${albums}/Sea/blue.jpg` })]) },
  ],
  [
    "another cover",
    "amy",
    "POST /smartalbum/cover",
    { dir_path: albums, album_name: "Sea", album_cover: "waves.mp4" },
    0,
  ],
  ["unmarked", "amy", "DELETE /smartalbum/delcollect", pictures("Sea", "blue.jpg"), 0],
  ["one is left", "amy", favourites, null, 0, { count: 1 }],
  [
    "shared with a group",
    "amy",
    "POST /share/folder/authority/groups",
    { share_name: "amy_album/Sea", group_auth_list: [{ group_name: "family", permission: 2 }] },
    0,
  ],
  [
    "by the owner",
    "amy",
    "GET /smartalbum/share/list",
    null,
    0,
    {
      file_list: [
        {
          file_name: "Sea",
          file_path: `${albums}/Sea`,
          access_type: 3,
          photo_num: 2,
          video_num: 1,
          file_owner: "root",
        },
      ],
    },
  ],
  [
    "with a member",
    "ben",
    "GET /smartalbum/shared/list",
    null,
    0,
    { file_list: [{ file_name: "Sea", access_type: 2, file_owner: "amy" }] },
  ],
  [
    "who may look",
    "ben",
    `GET /filestation/file/list?dir_path=${albums}/Sea`,
    null,
    0,
    { file_list: named("blue.jpg", "waves.mp4") },
  ],
  ["but not rename", "ben", "PUT /smartalbum/rename", { dir_path: albums, old_name: "Sea", new_name: "Mine" }, 124],
  [
    "removed at once",
    "amy",
    "POST /smartalbum/remove",
    // The folder that moved in has got a number.
    job({ dir_path: albums }, "Sea", "Baby", "Favorite(1)"),
    0,
  ],
  ["without a bin", "amy", "GET /filestation/personal/recycle/list", null, 0, { file_list: [] }],
  ["what is left", "amy", list(albums), null, 0, { file_count: 2, file_list: named("Favorite", "Empty") }],
  ["the album space is open", "admin", "POST /smartalbum/dir", { pool_name: "pool1" }, 27],
  ["and is an administrator's to open", "amy", "POST /smartalbum/dir", { pool_name: "pool1" }, 124],
])
