/** Where something lies on the NAS. Names alone say little: files of one name are common. */
export interface Place {
  folder: string
  name: string
}

/** What became of a path: the path it has now, or undefined when nothing is there any more. */
export type Whereabouts = (path: string) => string | undefined

export const pathOf = ({ folder, name }: Place) => `${folder}/${name}`

/** Entries took their content along: what lay in a moved folder lies in it still. */
export function moved(entries: readonly Place[], folder: string): Whereabouts {
  return following(new Map(entries.map((entry) => [pathOf(entry), `${folder}/${entry.name}`])))
}

export const renamed = (entry: Place, name: string): Whereabouts =>
  following(new Map([[pathOf(entry), `${entry.folder}/${name}`]]))

export const removed = (entries: readonly Place[]): Whereabouts =>
  following(new Map(entries.map((entry) => [pathOf(entry), undefined])))

function following(changes: ReadonlyMap<string, string | undefined>): Whereabouts {
  return (path) => {
    for (let above = path; above; above = above.slice(0, above.lastIndexOf("/"))) {
      if (!changes.has(above)) continue
      const now = changes.get(above)
      return now && now + path.slice(above.length)
    }
    return path
  }
}

export function placeAt(path: string): Place {
  const end = path.lastIndexOf("/")
  return { folder: path.slice(0, end), name: path.slice(end + 1) }
}
