/*
 * Supplies the seed from which tests build their NAS: users and groups, a folder tree for each
 * kind of space, and rights on some of the paths. Tests rely on its exact names and contents; the
 * uploading tests, for one, compare amy's home on disk with the keys given here. Some entries are
 * there for their contrast: on Closed amy's own right is 1 while her group has 3, Hidden gets no
 * rights at all, NoBin has no recycle bin, and dora is denied the app of each kind of space.
 */
import type { NasSeed } from "../seed.ts"

/**
 * Shared by all users of the household, so a test needs one value to log in as whichever it picks.
 * The private folder of admin has a different one, so the two cannot be mixed up unnoticed.
 */
export const password = "Secret.2026"

/** A small household: what each test of files and accounts starts from. */
export const household: NasSeed = {
  groups: ["family", "guests"],
  domainGroups: ["HALDOR\\staff"],
  users: [
    { name: "admin", password, groups: ["administrators"] },
    { name: "amy", password, groups: ["family"] },
    { name: "ben", password, groups: ["family", "guests"] },
    {
      name: "dora",
      password,
      mayChangePassword: false,
      deniedApps: ["PersonalSpace", "TeamSpace", "PrivateSpace", "AlbumSpace", "FileManagement", "ShareManagement"],
    },
    { name: "HALDOR\\eve", password, domain: true, groups: ["HALDOR\\staff"] },
  ],
  homes: {
    pool: 1,
    folders: {
      amy: {
        "letter.txt": { text: "Dear Ben", modified: 1_700_000_000 },
        "100% #1 & ?.txt": { text: "odd" },
        Photos: { holds: { "lake.jpg": { text: "jpg" }, Old: { holds: { "hill.JPG": { text: "jpg" } } } } },
        Empty: { holds: {} },
      },
      ben: { "secret.txt": { text: "nobody's business" }, Shared: { holds: { "plan.txt": { text: "plan" } } } },
    },
  },
  team: {
    name: "Team",
    pool: 1,
    holds: {
      "all.txt": { text: "for all" },
      Readable: { holds: { "read.txt": { text: "r" } } },
      Closed: { holds: { "closed.txt": { text: "c" } } },
    },
  },
  shared: [
    {
      name: "Docs",
      pool: 1,
      holds: { "manual.pdf": { text: "pdf" }, Inner: { holds: { "notes.txt": { text: "n" } } } },
    },
    { name: "Hidden", pool: 1, holds: { "hidden.txt": { text: "h" } } },
    { name: "Locked", pool: 1, locked: true, holds: { "locked.txt": { text: "l" } } },
    { name: "NoBin", pool: 1, recycle: false, holds: { "gone.txt": { text: "g" } } },
  ],
  privateFolders: {
    admin: {
      name: "admin_private",
      pool: 1,
      password: "Open.1234",
      prompt: "the usual",
      holds: { "diary.txt": { text: "d" } },
    },
  },
  albums: {
    pool: 1,
    folders: {
      amy: {
        Summer: {
          type: "tourism",
          cover: "sea.jpg",
          holds: { "sea.jpg": { text: "jpg" }, "waves.mp4": { text: "mp4" } },
        },
        Empty: { type: "common", holds: {} },
      },
    },
  },
  rights: {
    "/share/Docs": { groups: { family: 3 } },
    "/share/Locked": { groups: { family: 3 } },
    "/share/NoBin": { groups: { family: 3 } },
    "/share/Team/Readable": { users: { amy: 2 } },
    "/share/Team/Closed": { users: { amy: 1 }, groups: { family: 3 } },
    "/share/ben/Shared": { users: { amy: 2 } },
  },
}
