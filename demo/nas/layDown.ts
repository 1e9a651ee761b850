/*
 * Fills the stores and the disk of a NAS from a seed: accounts first, then the spaces with their
 * folder trees, then rights, favourites, links and recycle bins. Passwords and codes from the seed
 * go through the NAS's cipher before they are stored. Trees are written straight to the disk with
 * synchronous calls, at the place that placeAt gives for a share path, so each space has to be
 * open before its tree is laid.
 */
import { administrators, type Account } from "./accounts/accounts.ts"
import { albumTypes } from "./files/albums.ts"
import { placeAt, topOf, within } from "./files/paths.ts"
import { albumFolder } from "./files/spaces.ts"
import { temporary } from "./files/temporary.ts"
import type { Nas } from "./nas.ts"
import type { NasSeed, SeedEntry, SeedTree, SeedUser } from "./seed.ts"
import { copyFileSync, mkdirSync, truncateSync, utimesSync, writeFileSync } from "node:fs"
import { join } from "node:path"

/** Puts the first accounts and files of a new NAS in place. */
export async function layDown(nas: Nas, seed: NasSeed) {
  nas.accounts.store.change((state) => {
    // The Set keeps the administrators' group present and first, and drops a second mention of it
    // in the seed.
    state.groups = [...new Set([administrators, ...(seed.groups ?? [])])]
    state.domainGroups = seed.domainGroups ?? []
    state.users = seed.users.map((user) => account(nas, user))
  })
  await laySpaces(nas, seed)
  nas.rights.store.change((lists) => {
    for (const [path, { users = {}, groups = {} }] of Object.entries(seed.rights ?? {})) lists[path] = { users, groups }
  })
  const now = Math.floor(Date.now() / 1000)
  for (const { user, path } of seed.favourites ?? []) nas.favourites.add(user, path, now)
  for (const { user, paths, days, code, made = now, visits = 0, downloads = 0 } of seed.links ?? []) {
    const password = code === undefined ? "" : nas.cipher.encrypt(code)
    nas.links.add({ user, paths, days, password, made, visits, downloads })
  }
  for (const { origin, deleted, entry } of seed.bins ?? []) {
    // The entry is made at a temporary place and handed over together with the path it is said to
    // come from, so nothing is laid at that path here.
    const disk = temporary(nas)
    layEntry(disk, entry)
    nas.recycle.putBatch(topOf(origin), [{ path: origin, disk }], deleted)
  }
}

function account(nas: Nas, user: SeedUser): Account {
  const { name, password, groups = [], domain = false, deniedApps = [], mayChangePassword = true } = user
  return { name, password: nas.cipher.encrypt(password), groups, domain, deniedApps, mayChangePassword }
}

async function laySpaces(nas: Nas, { homes, team, shared = [], privateFolders = {}, albums }: NasSeed) {
  const root = (name: string) => placeAt(nas, `/share/${name}`)
  // Opening comes before laying: layTree makes only the entries inside a folder, with a mkdir that
  // creates no missing parents.
  if (homes) {
    await nas.spaces.openHomes(homes.pool)
    for (const [user, tree] of Object.entries(homes.folders)) layTree(root(user).disk, tree)
  }
  if (team) {
    await nas.spaces.openTeam(team.name, team.pool)
    layTree(root(team.name).disk, team.holds)
  }
  for (const { holds, recycle = true, locked = false, ...folder } of shared) {
    await nas.spaces.addShared({ ...folder, recycle, locked })
    layTree(root(folder.name).disk, holds)
  }
  for (const [user, { holds, password, lockMinutes = 10, ...folder }] of Object.entries(privateFolders)) {
    await nas.spaces.addPrivate(user, { ...folder, key: nas.cipher.encrypt(password), lockMinutes })
    layTree(root(folder.name).disk, holds)
  }
  if (!albums) return
  await nas.spaces.openAlbums(albums.pool)
  for (const [user, own] of Object.entries(albums.folders)) {
    for (const [name, { type, cover, favourites = [], ...folder }] of Object.entries(own)) {
      const { path, disk } = within(root(albumFolder(user)), name)
      // What is left in `folder` is itself a seed entry, so layEntry makes the album's own folder
      // here, where the other spaces need only layTree.
      layEntry(disk, folder)
      nas.albums.set(path, { type: albumTypes[type], cover: cover === undefined ? "" : `${path}/${cover}` })
      const marked = favourites.map((file) => `${path}/${file}`)
      nas.albums.mark(user, marked)
    }
  }
}

function layTree(folder: string, tree: SeedTree) {
  for (const [name, entry] of Object.entries(tree)) layEntry(join(folder, name), entry)
}

function layEntry(disk: string, entry: SeedEntry) {
  if ("holds" in entry) {
    mkdirSync(disk)
    layTree(disk, entry.holds)
  } else if ("from" in entry) {
    copyFileSync(entry.from, disk)
  } else if ("zeros" in entry) {
    writeFileSync(disk, "")
    // Lengthening an empty file reads back as zero bytes, so a seed can ask for a huge file
    // without its content being written.
    truncateSync(disk, entry.zeros)
  } else {
    writeFileSync(disk, "text" in entry ? entry.text : entry.bytes)
  }
  // Set last, because making the children of a folder moves the folder's own modification time.
  // The number is in seconds since 1970.
  if (entry.modified !== undefined) utimesSync(disk, entry.modified, entry.modified)
}
