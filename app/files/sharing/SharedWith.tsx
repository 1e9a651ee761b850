/*
 * Asks a shared lookup for the number of people on a folder and redraws when the answer arrives,
 * showing nothing until then.
 */
import { observer } from "mobx-react-lite"
import { useEffect } from "react"
import { S } from "../../texts/S.ts"
import type { Entry } from "../Entry.ts"
import { memberCounts } from "../Lookup.ts"
import type { SpaceSpec } from "../SpaceSpec.ts"

/** Says with how many people a folder is shared, once that is known. */
export const SharedWith = observer(function SharedWith({ folder, space }: { folder: Entry; space: SpaceSpec }) {
  useEffect(() => void memberCounts().ask(folder), [folder])
  const count = memberCounts().of(folder)
  if (count === undefined) return null
  // For a team folder a count of 0 shows nothing; elsewhere it gets a text of its own.
  if (space.name === "team") return count > 0 && S.hasshare(count)
  if (!count) return S.noSharePerson
  return count === 1 ? S.hasSharePerson(count) : S.hasSharePersons(count)
})
