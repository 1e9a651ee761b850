/*
 * Answers a download by decoding the address, checking the session's user for read access and
 * streaming the file. Failures become bare HTTP statuses: 401 without a session, 403 without the
 * right and 404 for the rest, a malformed encoding included.
 */
import type { Session } from "../accounts/sessions.ts"
import { Refusal } from "../call.ts"
import { Code } from "../codes.ts"
import type { Nas } from "../nas.ts"
import { checkPath, nameOf } from "./paths.ts"
import { Access } from "./rights.ts"
import { endWith, sendFile } from "./sendFile.ts"
import type { IncomingMessage, ServerResponse } from "node:http"

/** Gives the bytes of the file at "/share/…", whose every name is percent-encoded. */
export async function download(
  nas: Nas,
  session: Session | undefined,
  address: string,
  request: IncomingMessage,
  response: ServerResponse,
) {
  if (!session) return endWith(response, 401)
  try {
    const path = checkPath(decodeNames(address))
    const place = await nas.rights.reach({ user: session.user, session }, path, Access.read)
    await sendFile(place.disk, nameOf(path), request, response)
  } catch (error) {
    // Once headers are out the status can't change, so the error goes to the caller.
    if (response.headersSent) throw error
    endWith(response, error instanceof Refusal && error.code === Code.noRight ? 403 : 404)
  }
}

/** An encoded "/" stays inside its name, where it is refused. */
function decodeNames(address: string): string {
  // Split first, decode after: otherwise "a%2Fb" would become two names.
  const names = address.split("/").map((name) => decodeURIComponent(name))
  if (names.some((name) => name.includes("/"))) throw new Refusal(Code.badInput)
  return names.join("/")
}
