import { toEntry, type Entry } from "../files/Entry.ts"
import { APIManger } from "../nas/APIManger.ts"
import { AlbumType, type Album as AlbumRecord } from "../nas/records.ts"
import { S, type TextKey } from "../texts/S.ts"

/** What an album is about, as chosen when it was created. */
export const albumKinds = ["common", "baby", "tourism"] as const
export type AlbumKind = (typeof albumKinds)[number]

const titles: Record<AlbumKind, TextKey> = { common: "personDataContent53", baby: "child", tourism: "tour" }

/** A kind that other programs may have given an album goes by the name of the last one. */
export const kindTitle = (kind: Album["kind"]) => S[titles[kind === "common" || kind === "baby" ? kind : "tourism"]]

/** A folder of pictures and videos with a cover. Like every entry it is known by its path. */
export interface Album extends Entry {
  /** The favourites are a list that the NAS keeps among the albums. */
  readonly kind: AlbumKind | "favourites" | "other"
  /** The path of a picture; "" without one. */
  readonly cover: string
  readonly owner: string
  /** Someone else lets the user look at it. */
  readonly isOthers: boolean
  /** How much is in it, where the list says so. */
  readonly counts?: AlbumCounts
}

export interface AlbumCounts {
  photos: number
  videos: number
}

const kinds = new Map<string, Album["kind"]>(Object.entries(AlbumType).map(([kind, type]) => [type, kind as AlbumKind]))

/** How the lists of shared albums tell those of others. */
const sharedWithUser = 2

export function toAlbum(record: AlbumRecord, listed: string): Album {
  const { photo_num: files, video_num: videos = 0 } = record
  const isOthers = record.access_type === sharedWithUser
  return {
    ...toEntry(record, listed),
    kind: kinds.get(record.album_type) ?? "other",
    cover: record.album_cover,
    owner: record.file_owner === "root" && !isOthers ? APIManger.current.user : record.file_owner,
    isOthers,
    counts: files === undefined ? undefined : { photos: files - videos, videos },
  }
}

export const titleOf = (album: Album) => (album.kind === "favourites" ? S.Favorites : album.name)
