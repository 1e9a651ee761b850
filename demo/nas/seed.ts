import type { AppName } from "./accounts/accounts.ts"

/**
 * The first files and accounts of a NAS, as data. `startNas` puts them in place at the first start.
 * Paths are those of the interface: "/share/amy/Photos". Times are seconds since 1970. Pools are named by their id.
 * Top-level folders: a home is named like its user, an album folder `albumFolder(user)`.
 */
export interface NasSeed {
  /** Besides `administrators`, which always exists. */
  groups?: string[]
  domainGroups?: string[]
  users: SeedUser[]
  /** Without it there are no home folders. Every local user gets one, empty when not named here. */
  homes?: { pool: number; folders: Record<string, SeedTree> }
  team?: { name: string; pool: number; holds: SeedTree }
  shared?: SeedSharedFolder[]
  /** By user. */
  privateFolders?: Record<
    string,
    { name: string; pool: number; password: string; prompt: string; lockMinutes?: number; holds: SeedTree }
  >
  albums?: { pool: number; folders: Record<string, Record<string, SeedAlbum>> }
  /** Rights lists by folder path; 0 none, 1 deny, 2 read, 3 read and write. Person shares are nothing else. */
  rights?: Record<string, { users?: Record<string, number>; groups?: Record<string, number> }>
  /** Of folders; one may be gone. */
  favourites?: { user: string; path: string }[]
  links?: SeedLink[]
  bins?: SeedRecycled[]
}

export interface SeedUser {
  name: string
  /** As the user types it. */
  password: string
  groups?: string[]
  domain?: boolean
  /** Apps the user may not use. */
  deniedApps?: AppName[]
  mayChangePassword?: boolean
}

/** A folder's entries by name. */
export type SeedTree = Record<string, SeedEntry>

export type SeedEntry = (
  | { text: string }
  | { bytes: Uint8Array }
  /** Copied from a file of this machine. */
  | { from: string }
  /** A file of this many zero bytes that takes no room on disk. */
  | { zeros: number }
  | { holds: SeedTree }
) & { modified?: number }

export interface SeedSharedFolder {
  name: string
  pool: number
  holds: SeedTree
  /** Default true: `enable_recycle`. */
  recycle?: boolean
  /** `enable_key`: listed, but cannot be opened. */
  locked?: boolean
}

export interface SeedAlbum {
  type: "common" | "baby" | "tourism"
  /** A file name, also of a missing file. */
  cover?: string
  /** File names, the owner's favourites. */
  favourites?: string[]
  modified?: number
  holds: SeedTree
}

export interface SeedLink {
  user: string
  /** All in one folder; they may be gone. */
  paths: string[]
  /** 0: for ever. */
  days: 0 | 7 | 14 | 30
  code?: string
  /** Default now. An old one has expired. */
  made?: number
  visits?: number
  downloads?: number
}

export interface SeedRecycled {
  /** Its old path: the first folder decides the bin. */
  origin: string
  /** Entries are removed for good 30 days after this. */
  deleted: number
  entry: SeedEntry
}
