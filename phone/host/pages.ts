/*
 * Serves the phone's two HTML pages and what they load, either from a built folder or through Vite
 * from the sources. Both ways come down to a function that loads the HTML of a file; `servePages`
 * adds the keys and the content policy to what it returns.
 */
import send from "@fastify/send"
import type { FastifyInstance } from "fastify"
import { readFile } from "node:fs/promises"
import { join } from "node:path"
import type { Keys } from "./guard.ts"

const projectRoot = join(import.meta.dirname, "../..")

/** Where the pages come from: a folder of built ones, or their sources, following each change. */
export type PageSource = { folder: string } | "sources"
export const builtPages: PageSource = { folder: join(projectRoot, "dist") }

/** Addresses and the HTML files behind them. */
const pages = { "/": "phone/panel/index.html", "/app/": "app/index.html" }

/**
 * Inline scripts are allowed for sources only, where Vite may put some into the HTML.
 */
const policy = (source: PageSource) =>
  [
    "default-src 'self'",
    `script-src 'self'${source === "sources" ? " 'unsafe-inline'" : ""}`,
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' blob: data:",
    "media-src 'self' blob:",
    "font-src 'self' data:",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'none'",
    "frame-ancestors 'self'",
  ].join("; ")

/** The phone's own pages. They alone are handed the keys. */
export async function servePages(app: FastifyInstance, keys: Keys, source: PageSource) {
  const load = source === "sources" ? await followSources(app) : serveBuilt(app, source.folder)
  const tag = `<meta name="phone-keys" content="${keys.calls} ${keys.files}" />`
  for (const [address, file] of Object.entries(pages)) {
    app.get(address, async (_request, reply) => {
      const html = await load(file)
      // Not stored, because a kept copy would hold the keys of an earlier start.
      reply.headers({ "Content-Security-Policy": policy(source), "Cache-Control": "no-store" })
      return reply.type("text/html; charset=utf-8").send(html.replace("</head>", `${tag}</head>`))
    })
  }
}

function serveBuilt(app: FastifyInstance, folder: string) {
  app.get("/assets/*", async (request, reply) => {
    const { "*": name } = request.params as { "*": string }
    // The router has decoded the name and `send` decodes it once more, so a `%` in it must be
    // encoded again.
    const found = await send(request.raw, encodeURIComponent(name), {
      root: join(folder, "assets"),
      immutable: true,
      maxAge: "1y",
    })
    return reply.code(found.statusCode).headers(found.headers).send(found.stream)
  })
  return (file: string) => readFile(join(folder, file), "utf8")
}

async function followSources(app: FastifyInstance) {
  // Loaded here only, so that built pages do without Vite.
  const { createServer } = await import("vite")
  const vite = await createServer({
    root: projectRoot,
    appType: "custom",
    server: { middlewareMode: true, hmr: { server: app.server } },
  })
  app.addHook("onClose", () => vite.close())
  // Whatever no route answers goes to Vite. `hijack` keeps Fastify from replying as well, and what
  // Vite does not know either ends as 404.
  app.setNotFoundHandler((request, reply) => {
    reply.hijack()
    vite.middlewares(request.raw, reply.raw, () => reply.raw.writeHead(404).end())
  })
  return async (file: string) => vite.transformIndexHtml(`/${file}`, await readFile(join(projectRoot, file), "utf8"))
}
