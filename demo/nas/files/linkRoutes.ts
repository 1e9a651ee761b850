/*
 * Lets users make share links, list them by the kind of space they lead into, and end them. A new
 * link is checked against its maker's rights before it is stored, with its password encrypted.
 * Lists turn stored links into the records that clients expect, working out the time left at each
 * request. Both ways of ending a link search the caller's own links only.
 */
import type { ShareLink } from "../../../app/nas/records.ts"
import { type Call, needApp, noRight, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { int, list, text, wrong } from "../members.ts"
import { needWhole } from "./changes.ts"
import { type Link, linkFolder, linkName, secondsLeft } from "./links.ts"
import { checkName, checkPath } from "./paths.ts"
import { Access } from "./rights.ts"
import { appOf, type Space } from "./spaces.ts"

const open = 1
const withCode = 2

async function create(call: Call) {
  const { nas, user, body } = call
  const folder = checkPath(text(body, "dir_path"))
  const names = list(body, "share_files").map((file) => checkName(text(file, "file_name")))
  // Other code reads paths[0] of a link without asking, so a link needs at least one path.
  if (names.length === 0) throw wrong("share_files")
  const days = int(body, "expiration")
  if (![0, 7, 14, 30].includes(days)) throw wrong("expiration")
  const type = int(body, "share_type", open, withCode)
  const password = type === withCode ? text(body, "passwd") : ""
  if (type === withCode && password === "") throw wrong("passwd")

  const paths = names.map((name) => `${folder}/${name}`)
  for (const path of paths) {
    const place = await nas.rights.reach(call, path, Access.read)
    // Tests the place that was reached, so a link on disk that leads into a private folder is
    // refused too. What gets stored is the path as asked for, which each visit resolves anew.
    if (nas.spaces.of(place.path)!.kind === "private") throw noRight()
    needWhole(call, place.path, Access.read)
  }
  const made = Math.floor(Date.now() / 1000)
  const secret = password === "" ? "" : nas.cipher.encrypt(password)
  const link = nas.links.add({ user, paths, password: secret, made, days, visits: 0, downloads: 0 })
  return { link_url: `/nas/link/s/${link.code}` }
}

/**
 * Judged by the first path alone; undefined when no space holds it.
 */
const kindOf = (call: Call, link: Link) => call.nas.spaces.of(link.paths[0]!)?.kind

function record(call: Call, link: Link): ShareLink {
  const left = secondsLeft(link)
  // Infinity has to become 0 here, because Infinity % 24 would give NaN. A 14-day link just made
  // has a little under 336 hours left, so 335, shown as 13 days and 23 hours.
  const hours = left === Infinity ? 0 : Math.max(0, Math.floor(left / 3600))
  const kind = kindOf(call, link)
  // For home and shared links the record drops the prefix: /share/amy becomes /amy.
  const folder = linkFolder(link)
  return {
    file_name: linkName(link),
    dir_path: kind === "home" || kind === "shared" ? folder.slice("/share".length) : folder,
    share_url: link.code,
    share_type: link.password === "" ? open : withCode,
    passwd: link.password === "" ? "" : call.nas.cipher.decrypt(link.password),
    share_time: link.made,
    forever: link.days === 0 ? 1 : 0,
    tm_limit: link.days === 0 ? 1 : 2,
    status: left > 0 ? 1 : 0,
    days: Math.floor(hours / 24),
    hours: hours % 24,
    dl_ref: link.downloads,
    ac_ref: link.visits,
  }
}

function linksInto(kind: Space["kind"]) {
  return (call: Call) => {
    needApp(call, appOf[kind])
    const links = call.nas.links.of(call.user).filter((link) => kindOf(call, link) === kind)
    return { share_list: links.map((link) => record(call, link)) }
  }
}

/**
 * An empty choice is an error, so ending an unknown link, or another user's, does not look like
 * success.
 */
function end(call: Call, links: Link[]) {
  if (links.length === 0) throw new Refusal(Code.failed, "There is no such link.")
  call.nas.links.remove(links)
}

export const linkRoutes: Routes = {
  "POST /filestation/share": create,
  "GET /filestation/personal/sharelink/list": linksInto("home"),
  "GET /filestation/space/sharelink/list": linksInto("team"),
  "GET /filestation/share/list": linksInto("shared"),
  "GET /smartalbum/sharelink/list": linksInto("album"),

  "DELETE /filestation/share": (call) => {
    const address = text(call.query, "link_url")
    // Takes a whole address or a bare code: without a "/", lastIndexOf gives -1 and the slice
    // starts at 0.
    const code = address.slice(address.lastIndexOf("/") + 1)
    end(
      call,
      call.nas.links.of(call.user).filter((link) => link.code === code),
    )
  },

  "DELETE /smartalbum/share": (call) => {
    const name = text(call.body, "file_name")
    const albums = call.nas.links.of(call.user).filter((link) => kindOf(call, link) === "album")
    // Ends each of the caller's album links whose first entry has this name, whichever album it is
    // in.
    end(
      call,
      albums.filter((link) => linkName(link) === name),
    )
  },
}
