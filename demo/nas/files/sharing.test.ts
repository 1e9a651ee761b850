/*
 * Plays requests of several users, one after the other, on one test NAS: shared folders, rights,
 * shares between persons and favourites. A row holds a title, the user, the request, its body or
 * null, the expected code and sometimes part of the expected data. Rows build on earlier ones,
 * even across tables: the first table makes a favourite, so the numbers in the last one begin at
 * 2. Moving or removing a row can therefore break later ones.
 */
import { inTurn, job, named, oneNas } from "./cases.ts"
import { expect } from "vitest"

const used = oneNas()
const base = "/share/folder/base"
const list = (path: string) => `GET /filestation/file/list?dir_path=${path}`
/**
 * The rights routes do not read `start` and `end`; they return the whole list.
 */
const rights = (what: string, name: string) =>
  `GET /share/folder/authority/${what}?share_name=${name}&start=1&end=65536`
const setUsers = "POST /share/folder/authority/users"
const setGroups = "POST /share/folder/authority/groups"
/**
 * The 9 is outside the range for rights. The requests still succeed, which shows that only
 * `permission` is read from an entry.
 */
const users = (share_name: string, changes: Record<string, number>) => ({
  share_name,
  user_auth_list: Object.entries(changes).map(([user_name, permission]) => ({
    user_name,
    permission,
    group_permission: 9,
  })),
})
/**
 * Takes pairs, because an object could not name the same group twice, as one row needs.
 */
const groups = (share_name: string, ...changes: [string, number][]) => ({
  share_name,
  group_auth_list: changes.map(([group_name, permission]) => ({ group_name, permission })),
})
/**
 * The bin is on, since later rows look for a removed folder in it.
 */
const newFolder = (share_name: string, storage_pool = "pool1") => ({ share_name, storage_pool, enable_recycle: 1 })

// One folder goes through its whole life: made as "Music", renamed to "Songs" along with its
// rights, bin and favourite, then deleted. Ben then makes another "Songs", and Amy's refusal with
// 124 proves that nothing of her old right is left. A home gives 1 on deletion because it is not
// found among the shared folders.
inTurn(used, "shared folders", [
  [
    "as the first page lists them",
    "amy",
    `GET ${base}/list`,
    null,
    0,
    {
      effect_count: 3,
      share_basic_info_list: [
        { share_name: "Docs", storage_pool: "pool1", enable_key: 0, enable_recycle: 1, enable_quota: 0 },
        { share_name: "Locked", enable_key: 1 },
        { share_name: "NoBin", enable_recycle: 0 },
      ],
    },
  ],
  ["a new one", "amy", `POST ${base}`, newFolder("Music"), 0],
  ["its creator may write", "amy", "GET /filestation/dir/access?dir_path=/share/Music", null, 0, { access: 3 }],
  ["others may not see it", "ben", list("/share/Music"), null, 124],
  ["a taken name", "amy", `POST ${base}`, newFolder("Music"), 243],
  ["the name of a home", "amy", `POST ${base}`, newFolder("ben"), 243],
  ["the name of the team", "amy", `POST ${base}`, newFolder("Team"), 243],
  ["a path as name", "amy", `POST ${base}`, newFolder("../x"), 8],
  ["an unknown pool", "amy", `POST ${base}`, newFolder("Films", "nothing"), 60],
  ["without the app", "dora", `POST ${base}`, newFolder("Films"), 124],
  ["something in its bin", "amy", "POST /filestation/file/mkdir?dir_path=/share/Music&dir_name=Old", null, 0],
  ["removed", "amy", "POST /filestation/file/remove", job({ dir_path: "/share/Music" }, "Old"), 0],
  ["a favourite", "amy", "POST /filestation/collect?dir_path=/share/Music&file_name=Music", null, 0],
  ["a new name", "amy", `PUT ${base.replace("base", "name")}`, { old_share_name: "Music", new_share_name: "Songs" }, 0],
  ["rights follow", "amy", list("/share/Songs"), null, 0],
  [
    "so does the bin",
    "amy",
    "GET /filestation/recycle/list?dir_path=/share/Songs",
    null,
    0,
    { file_list: [{ origin_path: "/share/Songs/Old" }] },
  ],
  [
    "and the favourite",
    "amy",
    "GET /filestation/collect/list",
    null,
    0,
    { favorite_list: [{ dir_path: "/share/Songs" }] },
  ],
  [
    "a taken new name",
    "amy",
    `PUT ${base.replace("base", "name")}`,
    { old_share_name: "Songs", new_share_name: "Docs" },
    243,
  ],
  ["a home is no shared folder", "amy", `DELETE ${base}`, { share_name: "ben" }, 1],
  ["deleted", "amy", `DELETE ${base}`, { pool_name: "pool1", share_name: "Songs" }, 0],
  ["with its favourite", "amy", "GET /filestation/collect/list", null, 0, { count: 0, favorite_list: [] }],
  ["a new one of its name is empty", "ben", `POST ${base}`, newFolder("Songs"), 0],
  ["also in its bin", "ben", "GET /filestation/recycle/list?dir_path=/share/Songs", null, 0, { file_list: [] }],
  ["and not open to the old creator", "amy", list("/share/Songs"), null, 124],
  ["the team folder exists", "admin", "POST /filestation/space/dir", { pool_name: "pool1" }, 27],
  ["and is for administrators to make", "amy", "POST /filestation/space/dir", { pool_name: "pool1" }, 124],
])

// Admin has 0 and 0 on Docs but 3 in effect, as administrators hold shared folders without a list.
// Ben's denial gives Docs/Inner its own list, copied from Docs: his 1 beats the 3 of his group,
// while Amy keeps hers. That one closed folder is enough to refuse him a copy of all of Docs. For
// "guests", named twice, the later 1 counts, and writing 0 over it lifts the denial. The last rows
// show who may change what: being an administrator is needed for the team but does not help with a
// foreign home.
inTurn(used, "rights", [
  [
    "users of a shared folder",
    "amy",
    rights("users", "Docs"),
    null,
    0,
    {
      total_count: 4,
      user_auth_list: [
        { user_name: "admin", permission: 0, group_permission: 0, effect_permission: 3, isadministrator: 1 },
        { user_name: "amy", permission: 0, group_permission: 3, effect_permission: 3, isadministrator: 0 },
        { user_name: "ben", permission: 0, group_permission: 3, effect_permission: 3 },
        { user_name: "dora", permission: 0, group_permission: 0, effect_permission: 0 },
      ],
    },
  ],
  [
    "its groups",
    "amy",
    rights("groups", "Docs"),
    null,
    0,
    { total_count: 3, group_auth_list: expect.arrayContaining([{ group_name: "family", permission: 3 }]) },
  ],
  [
    "domain users",
    "amy",
    rights("domain/users", "Docs"),
    null,
    0,
    { user_auth_list: [{ user_name: "HALDOR\\eve", effect_permission: 0 }] },
  ],
  [
    "domain groups",
    "amy",
    rights("domain/groups", "Docs"),
    null,
    0,
    { group_auth_list: [{ group_name: "HALDOR\\staff", permission: 0 }] },
  ],
  ["a home leaves out its owner", "amy", rights("users", "ben/Shared"), null, 0, { total_count: 3 }],
  ["of what one may not read", "amy", rights("users", "Hidden"), null, 124],
  ["outside", "amy", rights("users", "../state"), null, 8],
  ["a denial for one user of a sub-folder", "amy", setUsers, users("Docs/Inner", { ben: 1 }), 0],
  ["shuts him out", "ben", list("/share/Docs/Inner"), null, 124],
  [
    "and out of a copy of the whole",
    "ben",
    "POST /filestation/file/copy",
    job({ src_path: "/share", dest_path: "/share/ben" }, "Docs"),
    124,
  ],
  [
    "the others keep what the folder above gave",
    "amy",
    list("/share/Docs/Inner"),
    null,
    0,
    { file_list: named("notes.txt") },
  ],
  ["a group may be named twice", "admin", setGroups, groups("Team", ["guests", 3], ["guests", 1]), 0],
  ["its denial wins", "ben", list("/share/Team"), null, 124],
  ["and can be lifted", "admin", setGroups, groups("Team", ["guests", 0]), 0],
  ["open again", "ben", list("/share/Team"), null, 0],
  ["a domain group", "amy", setGroups, groups("Docs", ["HALDOR\\staff", 2]), 0],
  ["lets its user in", "HALDOR\\eve", list("/share/Docs"), null, 0],
  ["an empty list", "amy", setUsers, users("Docs", {}), 0],
  ["an unknown user", "amy", setUsers, users("Docs", { nobody: 3 }), 8],
  ["an unknown value", "amy", setUsers, users("Docs", { ben: 4 }), 8],
  ["the team, without being an administrator", "amy", setUsers, users("Team", { amy: 3 }), 124],
  ["a foreign home", "admin", setUsers, users("ben", { admin: 3 }), 124],
  ["a home without the app", "dora", setUsers, users("dora", { amy: 2 }), 124],
  ["a private folder", "admin", setUsers, users("admin_private", { amy: 3 }), 124],
])

// The list on Photos makes it a share: Ben reads it through "family", while the administrator, who
// does not hold homes, does not see it. Only the owner can end it. That deletes the folder's list,
// so Ben is back to what applies above and gets 124.
inTurn(used, "person shares", [
  ["a share with a group", "amy", setGroups, groups("amy/Photos", ["family", 2]), 0],
  [
    "is listed",
    "amy",
    "GET /filestation/personal/share/list",
    null,
    0,
    { file_list: [{ file_name: "Photos", file_path: "/share/amy/Photos" }] },
  ],
  [
    "for its members too",
    "ben",
    "GET /filestation/personal/shared/list",
    null,
    0,
    { file_list: [{ file_name: "Photos", file_path: "/share/amy/Photos", file_type: 4 }] },
  ],
  ["not for others", "admin", "GET /filestation/personal/shared/list", null, 0, { file_list: [] }],
  ["not for theirs to end", "ben", "DELETE /account/personal/share", { file_name: "/share/amy/Photos" }, 124],
  ["ended by the owner", "amy", "DELETE /account/personal/share", { file_name: "/share/amy/Photos" }, 0],
  ["closed again", "ben", list("/share/amy/Photos"), null, 124],
])

/**
 * The name "x" is a filler: the list answers with "Photos", the folder's own name.
 */
const add = (path: string) => `POST /filestation/collect?dir_path=${path}&file_name=x`

// A folder marked twice gives 404, a file 401 and a closed folder 124. The number of another
// user's favourite and one already removed both give 403. A favourite outlives the removal of its
// folder here, whereas deleting a whole share in the first table took its favourite along.
inTurn(used, "favourites", [
  ["a folder at home", "amy", add("/share/amy/Photos"), null, 0],
  ["one of the team", "amy", add("/share/Team/Readable"), null, 0],
  ["twice", "amy", add("/share/Team/Readable"), null, 404],
  ["a file", "amy", add("/share/amy/letter.txt"), null, 401],
  ["a closed folder", "amy", add("/share/Team/Closed"), null, 124],
  [
    "at home",
    "amy",
    "GET /filestation/personal/collect/list?page_no=1&page_nr=65536",
    null,
    0,
    { count: 1, favorite_list: [{ dir_path: "/share/amy/Photos", file_name: "Photos" }] },
  ],
  [
    "in the team",
    "amy",
    "GET /filestation/space/collect/list?used_type=3",
    null,
    0,
    { favorite_list: [{ collect_id: 3, dir_path: "/share/Team/Readable" }] },
  ],
  ["the folder goes", "amy", "POST /filestation/file/remove", job({ dir_path: "/share/amy" }, "Photos"), 0],
  ["the favourite stays", "amy", "GET /filestation/personal/collect/list", null, 0, { count: 1 }],
  ["not another user's", "ben", "DELETE /filestation/Delcollect?collect_id=2", null, 403],
  ["removed", "amy", "DELETE /filestation/Delcollect?collect_id=2", null, 0],
  ["gone", "amy", "DELETE /filestation/Delcollect?collect_id=2", null, 403],
])
