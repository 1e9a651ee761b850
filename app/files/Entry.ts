import { AlbumType, FileType, type FileRecord } from "../nas/records.ts"

/** A file or folder of the NAS. Folder and name together say which: entries of one name are common. */
export interface Entry {
  /** Its own path, which no other entry has. */
  readonly path: string
  /** The path of the folder that holds it, without "/" at the end. */
  readonly folder: string
  readonly name: string
  readonly isFolder: boolean
  /** Bytes; 0 for a folder. */
  readonly size: number
  /** Seconds since 1970, as the other times. */
  readonly created: number
  readonly modified: number
  readonly opened: number
  /** Listed as something that one user shares with others. */
  readonly isShare?: boolean
  /** A shared folder at the top of its space: where it lies and how it is set up. */
  readonly setUp?: FolderSetUp
}

export interface FolderSetUp {
  pool: string
  isLocked: boolean
  isCompressed: boolean
  isDeduplicated: boolean
  hasQuota: boolean
  hasRecycleBin: boolean
}

/** What each list of the NAS says of its entries; albums are listed without their size and last opening. */
type Listed = Partial<FileRecord> &
  Pick<FileRecord, "file_name" | "file_type" | "create_time" | "modify_time"> & { album_type?: string }

/** The only place where wire records become entries. Some records name the folder that holds them. */
export function toEntry(record: Listed, listed: string): Entry {
  const folder = record.dir_path ?? (record.file_path ? parentOf(record.file_path) : listed)
  return {
    path: `${folder}/${record.file_name}`,
    folder,
    name: record.file_name,
    // The favourites stand among the albums, but nothing can be put into them.
    isFolder: record.file_type === FileType.folder && record.album_type !== AlbumType.favourites,
    size: record.file_size ?? 0,
    created: record.create_time,
    modified: record.modify_time,
    opened: record.access_time ?? record.modify_time,
    isShare: record.file_path !== undefined,
  }
}

export const parentOf = (path: string) => path.slice(0, path.lastIndexOf("/"))

export const nameOf = (path: string) => path.slice(path.lastIndexOf("/") + 1)

/** Whether a path is a folder or lies in it. */
export const isWithin = (path: string, folder: string) => path === folder || path.startsWith(`${folder}/`)
