import type { NasSession } from "../nas/session.ts"

/** Users and devices are named by others: their names stay names of files, whatever they hold. */
const inFileName = (text: string) => text.replace(/[/\\:\0]/g, encodeURIComponent)

/** The file of a user's list on this device. In a cloud session some names are put together in another way. */
export function historyFile(
  session: NasSession,
  list: "upload" | "download" | "RecentFile" | "quikcdoc" | "Searchhistory",
) {
  const device = inFileName(session.historyOwner.device)
  const user = inFileName(session.historyOwner.user)
  if (session.isTunnelled && list === "RecentFile") return `${device}${user}-${list}.txt`
  if (session.isTunnelled && (list === "quikcdoc" || list === "Searchhistory")) return `${user}-${list}.txt`
  return `${device}-${user}-${list}.txt`
}
