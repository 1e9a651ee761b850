/*
 * Words the remaining life of a share link, and ends links on the NAS after asking the user. The
 * caller gets back just the links whose request succeeded, so it can remove exactly those from its
 * list.
 */
import { nas } from "../../nas/APIManger.ts"
import type { ShareLink } from "../../nas/records.ts"
import { busy } from "../../session/busy.ts"
import { showFailure } from "../../session/showFailure.ts"
import { S } from "../../texts/S.ts"
import { confirm } from "../../ui/overlays.tsx"

type LifeTime = Pick<ShareLink, "forever" | "tm_limit" | "status" | "days" | "hours">

/** How long a link still leads somewhere. */
export function getOverdueDate({ forever, tm_limit, status, days, hours }: LifeTime) {
  if (forever === 1 && tm_limit === 1) return S.foreverValid
  // From here on some time is left, so the cases below need not handle zero days with zero hours.
  if (status !== 1 || (days === 0 && hours === 0)) return S.hasInvalid
  if (days === 0) return hours > 1 ? S.invalidNote3(hours) : S.invalidNote6(hours)
  if (hours === 0) return days > 1 ? S.invalidNote2(days) : S.invalidNote5(days)
  // 2 days and 1 hour gives invalidNote4, while 1 day and 2 hours gives invalidNote8.
  if (days > 1) return hours > 1 ? S.invalidNote1(days, hours) : S.invalidNote4(days, hours)
  return hours > 1 ? S.invalidNote8(days, hours) : S.invalidNote7(days, hours)
}

/** Ends links when the user agrees, and gives those that are gone. What the NAS refuses is told and stays. */
export async function endShareLinks(links: readonly ShareLink[], of: "files" | "albums") {
  const gone: ShareLink[] = []
  if (!(await confirm({ text: S.calShareRemind }))) return gone
  await busy(async () => {
    // One at a time; a refusal goes to showFailure and the loop carries on with the next link.
    for (const link of links) await end(link, of).then(() => gone.push(link), showFailure)
  })
  return gone
}

function end({ share_url, file_name }: ShareLink, of: "files" | "albums") {
  const body = { file_name }
  if (of === "albums") return nas.call("DELETE", "/smartalbum/share", { body })
  return nas.call("DELETE", "/filestation/share", { query: { link_url: share_url }, body })
}
