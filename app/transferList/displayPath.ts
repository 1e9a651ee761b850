import { isWithin } from "../files/Entry.ts"
import { spaceRoots } from "../files/spaceRoots.ts"
import { albumSpace, personSpace, privateSpace, teamSpace } from "../files/spaces.ts"
import { APIManger } from "../nas/APIManger.ts"
import { S } from "../texts/S.ts"

const named = [privateSpace, personSpace, teamSpace, albumSpace]

/** The space in which a path lies, if it is one of those that the user knows by another name. */
export function spaceOf(path: string) {
  return named.find((space) => {
    const root = spaceRoots().of(space) ?? (space === personSpace ? `/share/${APIManger.current.user}` : undefined)
    return root && isWithin(path, root)
  })
}

/** A path of the NAS as the user knows it: "/Personal Space/Photos". */
export function displayPath(path: string) {
  const space = spaceOf(path)
  const below = path.split("/").slice(space ? 3 : 2)
  return ["", ...(space ? [S[space.title]] : []), ...below].join("/")
}
