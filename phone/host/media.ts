import type { FastifyInstance } from "fastify"
import { inertHeaders, kindOf } from "./kinds.ts"
import type { Network } from "./network.ts"

export interface MediaSession {
  /** Stands in each address, so that a picture of an earlier NAS is never taken for one of this. */
  id: string
  base: string
  cookie: string
}

const passedOn = ["range", "if-range", "if-none-match", "if-modified-since"]
const passedBack = ["content-length", "content-range", "accept-ranges", "etag", "last-modified"]

/** Files of the session's NAS for `<img>` and `<video>`, which cannot send the session's cookie. */
export class Media {
  private session: MediaSession | null = null

  constructor(private readonly network: Network) {}

  useSession(session: MediaSession | null) {
    this.session = session
  }

  serve(app: FastifyInstance) {
    app.get("/media/:key/:session/*", async (request, reply) => {
      const { session } = request.params as { session: string }
      const path = plainPath(request.raw.url!)
      if (!path || this.session?.id !== session) return reply.code(404).send()
      const stop = new AbortController()
      reply.raw.once("close", () => stop.abort())
      const headers = Object.fromEntries(
        passedOn.filter((name) => request.headers[name]).map((name) => [name, String(request.headers[name])]),
      )
      const answer = await this.network.request({
        method: "GET",
        url: `${this.session.base}/filestation/download${path}`,
        headers: { ...headers, cookie: this.session.cookie },
        connectTimeout: 5,
        receiveTimeout: 30,
        signal: stop.signal,
      })
      answer.body.on("error", () => reply.raw.destroy())
      for (const name of passedBack) if (answer.headers[name]) reply.header(name, answer.headers[name])
      reply.code(answer.statusCode).headers({ ...inertHeaders, "Cache-Control": "private, no-cache" })
      return reply.type(kindOf(path)?.type ?? "application/octet-stream").send(answer.body)
    })
  }
}

/** The NAS path in an address, each name encoded anew; null when it leads anywhere but below "/share". */
function plainPath(url: string) {
  try {
    const names = url.split("?")[0]!.split("/").slice(4).map(decodeURIComponent)
    const isPlain =
      names[0] === "share" && names.length > 1 && names.every((name) => name && !/^\.\.?$|[/\0]/.test(name))
    return isPlain ? "/" + names.map(encodeURIComponent).join("/") : null
  } catch {
    return null
  }
}
