import { isWithin } from "../files/Entry.ts"
import { spaceRoots } from "../files/spaceRoots.ts"
import { albumSpace, personSpace, privateSpace, teamSpace } from "../files/spaces.ts"
import { APIManger } from "../nas/APIManger.ts"
import { S } from "../texts/S.ts"

/** Those that the user knows by another name than their folder has. */
const named = [privateSpace, albumSpace, personSpace, teamSpace]

const rootOf = (space: (typeof named)[0]) =>
  spaceRoots().of(space) ?? (space === personSpace ? `/share/${APIManger.current.user}` : undefined)

/** Asks where the spaces begin, so that paths can be told by their names. One that can't be found has no files here. */
export function findSpaces() {
  const unknown = named.filter((space) => !rootOf(space))
  return Promise.allSettled(unknown.map((space) => spaceRoots().find(space)))
}

/** The space in which a path lies, if it is one of those. */
export function spaceOf(path: string) {
  return named.find((space) => {
    const root = rootOf(space)
    return root && isWithin(path, root)
  })
}

/** A path of the NAS as the user knows it: "/Personal Space/Photos". */
export function displayPath(path: string) {
  const space = spaceOf(path)
  const below = path.split("/").slice(space ? 3 : 2)
  return ["", ...(space ? [S[space.title]] : []), ...below].join("/")
}
