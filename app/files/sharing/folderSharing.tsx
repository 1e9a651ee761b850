/*
 * Defines three actions on selected entries: share a folder, show its sharing details, and end
 * sharing. Each run leads the user through a page or a question, calls done when the action went
 * through, and reports the root of the space as changed so that its list of shares can be read
 * anew. Team folders get pages of their own.
 */
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { AddPerson, RemovePerson, Team } from "../../ui/icons.tsx"
import { navigator } from "../../ui/navigator.ts"
import { confirm } from "../../ui/overlays.tsx"
import { toast } from "../../ui/toasts.ts"
import { folderChanged } from "../../nas/folderChanges.ts"
import type { Action } from "../Action.ts"
import type { Entry } from "../Entry.ts"
import { spaceRoots } from "../spaceRoots.ts"
import { albumSpace } from "../spaces.ts"
import type { SpaceSpec } from "../SpaceSpec.ts"
import { setPersonSharePage } from "./chooseMembers.tsx"
import { setTeamSharePage } from "./setTeamSharePage.tsx"
import { SharedWith } from "./SharedWith.tsx"
import { endPersonShare } from "./shareDetails.tsx"

/**
 * True for exactly one entry that is a folder: an empty selection fails on first, and two folders
 * fail on second.
 */
const isOneFolder = ([first, second]: readonly Entry[]) => first?.isFolder === true && !second

/** Shares are listed on the first page of their space, wherever the folders lie. */
function sharesChanged(space: SpaceSpec) {
  // Without a known root there is no list to refresh, and nothing is reported.
  const root = spaceRoots().of(space)
  if (root) folderChanged(root)
}

/** Gives others a right on a folder. */
export const shareFolder: Action = {
  label: () => S.addSharePerson,
  icon: AddPerson,
  appliesTo: isOneFolder,
  async run({ space, entries, done }) {
    const page = space.name === "team" ? setTeamSharePage : setPersonSharePage
    // Closing the page without having shared gives no true, so done isn't called.
    if (await navigator.open(page, { path: entries[0]!.path })) done()
    // Whoever shares it with nobody new may have taken it away from somebody.
    sharesChanged(space)
  },
}

export const sharingDetails: Action = {
  label: () => S.myShareDetail,
  icon: Team,
  appliesTo: isOneFolder,
  value: ([folder], space) => <SharedWith folder={folder!} space={space} />,
  async run({ space, entries, done }) {
    const route = space.name === "team" ? "teamShareDetail" : "personShareDetail"
    await navigator.openRoute(route, { path: entries[0]!.path })
    done()
    sharesChanged(space)
  },
}

export const cancelSharing: Action = {
  label: () => S.calShare,
  icon: RemovePerson,
  async run({ space, entries, done }) {
    // Compares the object itself, not its name, so a copy of albumSpace would get the other text.
    const text = space === albumSpace ? S.calAllPersonShareTip1 : S.calAllPersonShareTip
    if (!(await confirm({ text, danger: true }))) return
    const isEnded = await busy(async () => {
      // Only when all have answered is the list of what is still shared worth reading.
      const outcomes = await Promise.allSettled(entries.map(({ path }) => endPersonShare(path)))
      // Only the first refusal, in the order of the entries, is passed on to busy.
      const failed = outcomes.find((outcome) => outcome.status === "rejected")
      if (failed) throw failed.reason
      return true
    })
    // Comes before the check because some shares may have ended although another failed: when the
    // second of three folders is refused, the first and third can still be gone from the list.
    sharesChanged(space)
    if (!isEnded) return
    done()
    // Only a single folder is named in the message.
    toast(entries.length > 1 ? S.operateSus : S.calAllShareSus(entries[0]!.name))
  },
}
