/*
 * Keeps the share links in a store and works out how long they last. Changes go through the
 * store's change or set, while find and of hand out the stored objects themselves, which remove
 * and count rely on. When folders are renamed or spaces removed, the links are adjusted to match.
 */
import { randomKey } from "../accounts/sessions.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import { followed, isWithin, nameOf, parentOf } from "./paths.ts"

const day = 86_400

export interface Link {
  code: string
  user: string
  /** Full paths, all in one folder. */
  paths: string[]
  /** What a visitor has to type, as the cipher writes it; "" for an open link. */
  password: string
  /** Seconds since 1970. */
  made: number
  /** 0: for ever. */
  days: number
  visits: number
  downloads: number
}

/**
 * Zero or less once the link has run out; seven days give made + 604,800 as the end.
 */
export const secondsLeft = ({ made, days }: Link) => (days === 0 ? Infinity : made + days * day - Date.now() / 1000)

/** Addresses under which anybody may fetch a user's files. */
export class Links {
  private readonly store: Store<Link[]>

  constructor(nas: Nas) {
    this.store = nas.store<Link[]>("links", () => [])
  }

  add(link: Omit<Link, "code">): Link {
    const added = { ...link, code: randomKey(16) }
    this.store.change((links) => links.push(added))
    return added
  }

  find(code: string) {
    return this.store.value.find((link) => link.code === code)
  }

  /** Newest first. */
  of(user: string) {
    const own = this.store.value.filter((link) => link.user === user)
    // The sort is stable, so reversing first puts the later of two links made in the same second
    // ahead.
    return own.toReversed().sort((a, b) => b.made - a.made)
  }

  remove(links: Link[]) {
    // Compares by identity: pass links that came from find or of, not copies.
    this.store.set(this.store.value.filter((link) => !links.includes(link)))
  }

  count(link: Link, what: "visits" | "downloads") {
    this.store.change(() => link[what]++)
  }

  renamed(from: string, to: string) {
    const concerned = this.store.value.filter((link) => link.paths.some((path) => isWithin(path, from)))
    if (concerned.length === 0) return
    this.store.change(() => {
      // Renaming /share/amy/Photos to /share/amy/Pics turns /share/amy/Photos/a.jpg into
      // /share/amy/Pics/a.jpg; the link's other paths stay.
      for (const link of concerned) link.paths = link.paths.map((path) => followed(path, from, to))
    })
  }

  spaceRemoved(folder: string) {
    // One path inside the folder is enough to end the whole link.
    this.remove(this.store.value.filter((link) => link.paths.some((path) => isWithin(path, folder))))
  }
}

export const linkFolder = (link: Link) => parentOf(link.paths[0]!)
export const linkName = (link: Link) => nameOf(link.paths[0]!)
