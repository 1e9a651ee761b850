/*
 * Puts together the starting content of one demo NAS: accounts, folders, rights, favourites, links
 * and recycle bin. Much of it comes from the neighbouring modules, and the passwords are handed
 * in, so none is written here. Rights are merged by path, and a path listed again further down
 * replaces the earlier entry as a whole instead of adding to it. Paths and user names are plain
 * strings that tie the parts together, so renaming a folder or an account means changing its
 * rights, favourites and links as well.
 */
import { appNames } from "../nas/accounts/accounts.ts"
import type { NasSeed, SeedLink, SeedRecycled } from "../nas/seed.ts"
import { albumRights, albums } from "./albums.ts"
import { ago, folder, note, sample } from "./entries.ts"
import { homes } from "./homes.ts"
import type { Passwords } from "./index.ts"
import { sharedFolders, sharedRights } from "./shared.ts"
import { studio, studioRights } from "./studio.ts"

/** In each space one link of every kind: for ever, limited, with a code, expired, and to a file that is gone. */
function links(user: string, [forEver, limited, coded, expired]: string[], folderOfGone: string): SeedLink[] {
  // The four paths count by position and all must be given, since a missing one would end up as
  // undefined in the list. Days of 0 means no limit. The limited link has 14 - 3 = 11 days left
  // and the one with a code 7 - 1 = 6, while the expired one ran out 40 - 7 = 33 days ago. The
  // last path names a file that should stay absent from that folder, or the link would no longer
  // show the case of a missing file.
  return [
    { user, paths: [forEver!], days: 0, made: ago(20), visits: 12, downloads: 4 },
    { user, paths: [limited!], days: 14, made: ago(3), visits: 2 },
    { user, paths: [coded!], days: 7, made: ago(1), code: "k7m2" },
    { user, paths: [expired!], days: 7, made: ago(40), visits: 31, downloads: 9 },
    { user, paths: [`${folderOfGone}/Guest list.txt`], days: 0, made: ago(60) },
  ]
}

/**
 * The origin is the full path an entry had before it was deleted. Two entries are called Shopping
 * list.txt but come from different folders, so a name alone does not identify an entry. The number
 * given to the entry itself is its own age, and it is greater than the time since deletion in each
 * case, as with 13 against 12: a file has to exist before it can be thrown away. Old plans is a
 * folder that was deleted together with what it holds.
 */
const bins: SeedRecycled[] = [
  { origin: "/share/admin/Photos/Blurred.jpg", deleted: ago(29.5), entry: sample("mist.jpg", 80) },
  { origin: "/share/admin/Shopping list.txt", deleted: ago(12), entry: note("Bread, apples", 13) },
  { origin: "/share/admin/Notes/Shopping list.txt", deleted: ago(5), entry: note("Apples, bread", 6) },
  { origin: "/share/admin/Old plans", deleted: ago(2), entry: folder({ "Plan B.txt": note("See plan A.", 90) }, 90) },
  { origin: "/share/amy/Garden/Too many tulips.jpg", deleted: ago(4), entry: sample("tulips.jpg", 14) },
  { origin: "/share/Studio/Projects/Bridge.png", deleted: ago(8), entry: sample("floor-plan.png", 30) },
  { origin: "/share/Household/Budget, old.xlsx", deleted: ago(10), entry: sample("household-budget.xlsx", 380) },
  { origin: "/share/School/Timetable.txt", deleted: ago(21), entry: note("Last year's", 400) },
]

/** The family's NAS, in use for years. */
export const nas1 = ({ nasPassword: password, weakNasPassword, privatePassword }: Passwords): NasSeed => ({
  groups: ["family", "guests"],
  domainGroups: ["FERNHAM\\teachers"],
  users: [
    { name: "admin", password, groups: ["administrators"] },
    { name: "amy", password, groups: ["family"] },
    { name: "ben", password, groups: ["family"] },
    { name: "carl", password: weakNasPassword, groups: ["family", "guests"] },
    { name: "dora", password, deniedApps: [...appNames], mayChangePassword: false },
    { name: "FERNHAM\\ottoline", password, groups: ["FERNHAM\\teachers"], domain: true },
  ],
  homes: { pool: 1, folders: homes },
  team: studio,
  shared: sharedFolders,
  privateFolders: {
    admin: {
      name: "admin_private",
      pool: 1,
      password: privatePassword,
      prompt: "As on the back of the kitchen clock",
      holds: {
        "Diary.txt": note("Today I learned to reverse with the trailer. Nobody saw it.", 1),
        "Surprise for Amy.jpg": sample("tulips.jpg", 3),
        Contracts: folder({ "Loan 贷款.pdf": sample("insurance-policy.pdf", 700) }, 700),
      },
    },
  },
  albums,
  rights: {
    ...sharedRights,
    ...studioRights,
    ...albumRights,
    "/share/amy/Lake house": { users: { admin: 2 } },
    "/share/admin/For Amy": { users: { amy: 3 } },
    "/share/admin/Family plans": { groups: { family: 2 } },
  },
  favourites: [
    { user: "admin", path: "/share/admin/Photos" },
    { user: "admin", path: "/share/admin/Recipes" },
    { user: "admin", path: "/share/Studio/Projects" },
    { user: "admin", path: "/share/Studio/Competition" },
    { user: "admin", path: "/share/Household/Insurance" },
    { user: "admin", path: "/share/Films and music" },
    { user: "amy", path: "/share/amy/Lake house" },
    { user: "amy", path: "/share/amy/Piano" },
    { user: "amy", path: "/share/Studio/Projects" },
    { user: "amy", path: "/share/Studio/Templates" },
    { user: "amy", path: "/share/Household/Invoices" },
    { user: "amy", path: "/share/School" },
  ],
  links: [
    ...links(
      "admin",
      [
        "/share/admin/Photos/Lake house",
        "/share/admin/Holiday pictures.zip",
        "/share/admin/Insurance policy.pdf",
        "/share/admin/Balloon morning.mp4",
      ],
      "/share/admin",
    ),
    ...links(
      "admin",
      [
        "/share/Studio/Our year in drawings.pptx",
        "/share/Studio/Projects/School stage",
        "/share/Studio/Accounts/Invoices.xlsx",
        "/share/Studio/View from the office.jpg",
      ],
      "/share/Studio",
    ),
    ...links(
      "admin",
      [
        "/share/School/Play, programme.pdf",
        "/share/Films and music/Fireworks 烟花.webm",
        "/share/Household/Budget.xlsx",
        "/share/Household/Floor plan.png",
      ],
      "/share/Household",
    ),
    { user: "admin", paths: ["/share/admin_album/Islands 海岛"], days: 30, made: ago(6), visits: 5 },
    { user: "amy", paths: ["/share/amy/School play"], days: 30, made: ago(24), visits: 17, downloads: 6 },
  ],
  bins,
})
