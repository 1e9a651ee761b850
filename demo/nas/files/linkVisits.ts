/*
 * Serves visitors of share links, who get either a listing or the bytes of one file. The address
 * is split into members, the link is opened with its code and password, and the wanted path is
 * then reached with the rights of the link's maker, not the visitor's. Visits and downloads are
 * counted on the way, except for the maker's own.
 */
import type { Session } from "../accounts/sessions.ts"
import { Refusal } from "../call.ts"
import { Code } from "../codes.ts"
import { succeed } from "../http/envelope.ts"
import type { Nas } from "../nas.ts"
import { byName, entriesOf, fileList, recordAt } from "./listing.ts"
import { type Link, linkFolder, secondsLeft } from "./links.ts"
import { checkPath, isWithin, missing, nameOf, type Place } from "./paths.ts"
import { Access } from "./rights.ts"
import { endWith, sendFile } from "./sendFile.ts"
import type { IncomingMessage, ServerResponse } from "node:http"
import { stat } from "node:fs/promises"

/** Answers a link's visitor: "<code>&passwd=…&sub=/name&dlflag=1", the members percent-encoded. */
export async function serveLink(
  nas: Nas,
  session: Session | undefined,
  address: string,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const [code = "", ...rest] = address.split("&")
  // Splitting at "&" comes before decoding, so an encoded %26 stays inside its value. The pattern
  // cuts at the first "=" only, and a member without one reads as "".
  const members = new Map(rest.map((member) => member.split(/=(.*)/s) as [string, string]))
  const member = (name: string) => decoded(members.get(name) ?? "")
  // Presence decides, so "dlflag=0" asks for a download as well.
  const wantsBytes = members.has("dlflag")
  try {
    const link = openLink(nas, decoded(code), member("passwd"))
    const counts = session?.user !== link.user && request.method === "GET"
    const sub = member("sub")
    if (wantsBytes) {
      const place = await shared(nas, link, sub || `/${nameOf(link.paths[0]!)}`)
      if (!(await stat(place.disk)).isFile()) throw missing()
      // A range that starts later, such as "bytes=3-", continues a download and is not counted
      // again.
      if (counts && /^(bytes=0-|$)/.test(request.headers.range ?? "")) nas.links.count(link, "downloads")
      const name = nameOf(place.path)
      // encodeURIComponent leaves ' ( ) and * as they are, but this header form does not allow
      // them; "(" becomes %28.
      const disposition = `attachment; filename*=UTF-8''${encodeURIComponent(name).replace(/['()*]/g, escapeSign)}`
      // The await keeps a failure of sendFile inside this try.
      return await sendFile(place.disk, name, request, response, { "Content-Disposition": disposition })
    }
    // Only the entry page counts; opening folders below it does not.
    if (counts && !sub) nas.links.count(link, "visits")
    const files = sub ? await content(nas, link, await shared(nas, link, sub)) : await sharedEntries(nas, link)
    succeed(response, fileList(files))
  } catch (error) {
    // Errors of a listing are left to the caller. A download gets a bare status, unless its
    // headers are already out.
    if (!wantsBytes || response.headersSent) throw error
    const refused = error instanceof Refusal && [Code.wrongPassword, Code.noRight].some((one) => one === error.code)
    endWith(response, refused ? 403 : 404)
  }
}

const escapeSign = (sign: string) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`

function decoded(value: string) {
  try {
    return decodeURIComponent(value)
  } catch {
    throw new Refusal(Code.badInput, "The link is not readable.")
  }
}

function openLink(nas: Nas, code: string, password: string): Link {
  const link = nas.links.find(code)
  if (!link || secondsLeft(link) <= 0) throw new Refusal(Code.failed, "This link is not valid any more.")
  // Compares encrypted forms, which works only as long as the cipher gives the same output for the
  // same password.
  if (link.password !== "" && link.password !== nas.cipher.encrypt(password))
    throw new Refusal(Code.wrongPassword, "The extraction code is wrong.")
  return link
}

/** A link gives no more than its maker may read. */
async function shared(nas: Nas, link: Link, sub: string): Promise<Place> {
  const path = checkPath(linkFolder(link) + sub)
  // checkPath has refused ".." by now, but an entry beside the shared ones would still pass
  // without this test.
  if (!link.paths.some((root) => isWithin(path, root))) throw missing()
  return nas.rights.reach({ user: link.user }, path, Access.read)
}

async function sharedEntries(nas: Nas, link: Link) {
  // Entries the maker can no longer read are left out here, and those that are gone drop out
  // below, so the list may be empty.
  const readable = link.paths.filter((path) => nas.rights.of({ user: link.user }, path) >= Access.read)
  const records = await Promise.all(readable.map((path) => recordAt(nas, path)))
  return records.filter((record) => record !== undefined).sort(byName)
}

async function content(nas: Nas, link: Link, folder: Place) {
  const entries = await entriesOf(nas, folder)
  return entries.filter(
    ({ file_name }) => nas.rights.of({ user: link.user }, `${folder.path}/${file_name}`) >= Access.read,
  )
}
