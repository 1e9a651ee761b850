import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import { followed, isWithin, nameOf, parentOf } from "./paths.ts"

/** The list of favourite pictures stands among the albums under this name. */
export const favouritesAlbum = "Favorite"

export const albumTypes = { common: "普通", baby: "宝宝", tourism: "旅游" } as const

interface AlbumData {
  type: string
  /** The picture's path, "" without one. */
  cover: string
}

interface State {
  /** By the album's path. */
  albums: Record<string, AlbumData>
  /** Paths of pictures and videos by user. */
  favourites: Record<string, string[]>
}

/** What an album has beyond its folder. */
export class Albums {
  private readonly store: Store<State>

  constructor(private readonly nas: Nas) {
    this.store = nas.store<State>("albums", () => ({ albums: {}, favourites: {} }))
  }

  /** Whether this is where the list of favourites stands, which is no folder. */
  isFavourites(path: string) {
    const folder = parentOf(path)
    return (
      nameOf(path) === favouritesAlbum && parentOf(folder) === "/share" && this.nas.spaces.of(folder)?.kind === "album"
    )
  }

  data(path: string): AlbumData {
    return this.store.value.albums[path] ?? { type: albumTypes.common, cover: "" }
  }

  set(path: string, change: Partial<AlbumData>) {
    this.store.change(({ albums }) => (albums[path] = { ...this.data(path), ...change }))
  }

  favourites(user: string): string[] {
    return this.store.value.favourites[user] ?? []
  }

  mark(user: string, paths: string[]) {
    this.store.change(({ favourites }) => (favourites[user] = [...new Set([...this.favourites(user), ...paths])]))
  }

  unmark(user: string, paths: string[]) {
    const gone = new Set(paths)
    this.store.change(({ favourites }) => (favourites[user] = this.favourites(user).filter((path) => !gone.has(path))))
  }

  /** Albums and pictures that are gone, so that new ones of their name start afresh. */
  forget(gone: string[]) {
    const isGone = (path: string) => gone.some((folder) => isWithin(path, folder))
    const { albums, favourites } = this.store.value
    if (![...Object.keys(albums), ...Object.values(favourites).flat()].some(isGone)) return
    this.store.change((state) => {
      state.albums = Object.fromEntries(Object.entries(state.albums).filter(([path]) => !isGone(path)))
      for (const [user, paths] of Object.entries(state.favourites))
        state.favourites[user] = paths.filter((path) => !isGone(path))
    })
  }

  renamed(from: string, to: string) {
    const { albums, favourites } = this.store.value
    const concerned = [...Object.keys(albums), ...Object.values(favourites).flat()].some((path) => isWithin(path, from))
    const covers = Object.values(albums).some(({ cover }) => isWithin(cover, from))
    if (!concerned && !covers) return
    const follow = (path: string) => followed(path, from, to)
    this.store.change((state) => {
      state.albums = Object.fromEntries(
        Object.entries(albums).map(([path, album]) => [follow(path), { ...album, cover: follow(album.cover) }]),
      )
      for (const [user, paths] of Object.entries(favourites)) state.favourites[user] = paths.map(follow)
    })
  }
}
