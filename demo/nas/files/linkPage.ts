import { readFileSync } from "node:fs"
import type { ServerResponse } from "node:http"

const page = readFileSync(new URL("./linkPage.html", import.meta.url))

/** What a browser sees of the NAS: the page that opens share links, whose address it reads behind the "#". */
export function linkPage(location: string, response: ServerResponse) {
  if (location !== "/") return void response.writeHead(404, { "Content-Length": 0 }).end()
  response.writeHead(200, {
    "Content-Type": "text/html; charset=utf-8",
    "Content-Length": page.length,
    "Content-Security-Policy":
      "default-src 'none'; connect-src 'self'; script-src 'unsafe-inline'; style-src 'unsafe-inline'; base-uri 'none'",
    "X-Content-Type-Options": "nosniff",
  })
  response.end(page)
}
