import { timingSafeEqual } from "node:crypto"
import type { IncomingMessage } from "node:http"

/** Random for each start and handed to the phone's own pages only. */
export interface Keys {
  /** For calls, sent as a header. */
  calls: string
  /** For addresses of pictures and opened files, where it is a part of the path: it must open nothing else. */
  files: string
}

const keyHeader = "x-phone-key"

/**
 * Whether a request comes from the phone's own pages. Checks the host name (a foreign name may have been led
 * to this machine), the page that asks, and the key of every address that gives or changes anything.
 */
export function isAllowed(request: IncomingMessage, port: number, keys: Keys): boolean {
  const { host, origin } = request.headers
  if (host !== `127.0.0.1:${port}` && host !== `localhost:${port}`) return false
  if (origin !== undefined && origin !== `http://${host}`) return false
  const [area, key] = pathOf(request).split("/").slice(1)
  if (!asksFromHere(request)) return false
  // A GET here can only be for a source file, while the app is developed.
  if (area === "phone") return request.method === "GET" || isSame(request.headers[keyHeader], keys.calls)
  if (area === "events") return isSame(key, keys.calls)
  if (area === "media" || area === "open") return isSame(key, keys.files)
  return true
}

function asksFromHere(request: IncomingMessage) {
  const site = request.headers["sec-fetch-site"]
  if (site === undefined || site === "same-origin" || site === "none") return true
  const isLink = request.headers["sec-fetch-mode"] === "navigate" && request.headers["sec-fetch-dest"] === "document"
  return isLink && request.method === "GET" && pathOf(request) === "/"
}

const pathOf = (request: IncomingMessage) => request.url!.split("?")[0]!

function isSame(given: string | string[] | undefined, key: string) {
  const bytes = Buffer.from(String(given))
  return bytes.length === key.length && timingSafeEqual(bytes, Buffer.from(key))
}

export const safeHeaders = {
  "X-Content-Type-Options": "nosniff",
  "Referrer-Policy": "no-referrer",
  "Cross-Origin-Resource-Policy": "same-origin",
  "Cross-Origin-Opener-Policy": "same-origin",
}
