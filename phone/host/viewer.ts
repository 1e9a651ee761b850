/*
 * Serves an opened file through two routes: a small HTML page around it, and its bytes. The page's
 * element loads the second route under the same key, folder and name. The kind of the file chooses
 * that element; without a known kind there is no page, but the bytes can still be had as a
 * download.
 */
import send from "@fastify/send"
import type { FastifyInstance } from "fastify"
import type { PhoneFolder } from "../contract.ts"
import type { Folders } from "./folders.ts"
import { inertHeaders, kindOf, type Kind } from "./kinds.ts"

/** What shows each kind. The file itself always comes from an address of its own, as inert bytes. */
const frames: Record<Kind, (source: string) => string> = {
  picture: (source) => `<img src="${source}" alt="">`,
  video: (source) => `<video src="${source}" controls autoplay></video>`,
  audio: (source) => `<audio src="${source}" controls autoplay></audio>`,
  // An empty sandbox attribute turns off scripts and gives the text an origin of its own.
  text: (source) => `<iframe sandbox src="${source}" title="Text"></iframe>`,
  pdf: (source) => `<iframe src="${source}" title="Document"></iframe>`,
}

/**
 * Whatever isn't listed is refused, scripts included. Inline styles are let in for the style block
 * of the page.
 */
const policy = "default-src 'none'; img-src 'self'; media-src 'self'; frame-src 'self'; style-src 'unsafe-inline'"

/** The phone's viewer: one tab for an opened file. */
export function serveViewer(app: FastifyInstance, folders: Folders) {
  app.get("/open/:key/view/:folder/*", async (request, reply) => {
    // The star holds all that follows the folder, so a name may contain slashes.
    const { folder, "*": name } = request.params as { folder: PhoneFolder; "*": string }
    const file = await folders.describe(folder, name)
    const kind = kindOf(name)?.kind
    if (!file || !kind) return reply.code(404).send()
    const title = escapeHtml(name.split("/").at(-1)!)
    // The raw address is still percent-encoded and can go back into a link as it is. Only the
    // first match is replaced: /open/k/view/f/view/a.png becomes /open/k/file/f/view/a.png.
    const source = escapeHtml(request.raw.url!.replace("/view/", "/file/"))
    reply.header("Content-Security-Policy", `${policy}; frame-ancestors 'none'`).type("text/html; charset=utf-8")
    return reply.send(page(title, source, frames[kind](source)))
  })

  app.get("/open/:key/file/:folder/*", async (request, reply) => {
    const { folder, "*": name } = request.params as { folder: PhoneFolder; "*": string }
    const file = await folders.describe(folder, name)
    if (!file) return reply.code(404).send()
    const known = kindOf(name)
    // Fastify has decoded the name and send decodes its path once more, so each part is encoded
    // again: "a/50% b.txt" goes in as "a/50%25%20b.txt". The slashes must stay bare.
    const found = await send(request.raw, name.split("/").map(encodeURIComponent).join("/"), {
      root: folders.rootOf(folder),
      dotfiles: "allow",
      cacheControl: false,
    })
    // The status passes through, so a range request of a player keeps its 206. Headers set after
    // these replace those of the same name.
    reply.code(found.statusCode).headers(found.headers).header("Cache-Control", "no-store")
    // A browser shows no PDF in a sandbox. Its own viewer keeps the document apart from the page.
    if (known?.kind !== "pdf") reply.headers(inertHeaders)
    // A file of unknown kind is saved instead of shown.
    reply.header("Content-Disposition", known ? "inline" : "attachment")
    return reply.type(known?.type ?? "application/octet-stream").send(found.stream)
  })
}

/**
 * Turns a double quote into &#34;, for instance, so the result fits both text and quoted
 * attributes. A single pass keeps the new ampersands from being escaped again.
 */
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`)

/**
 * Inserts its values as they are: title and source must come escaped.
 */
const page = (title: string, source: string, content: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>
  body { margin: 0; height: 100dvh; display: grid; grid-template-rows: auto 1fr; background: #1b2733; color: #fff;
    font: 15px system-ui, "Noto Sans", "Noto Sans CJK SC", sans-serif }
  header { display: flex; align-items: center; gap: 16px; padding: 8px 16px; min-width: 0 }
  h1 { flex: 1; margin: 0; font-size: 16px; overflow: hidden; text-overflow: ellipsis; white-space: nowrap }
  a { color: #9fd0ff; padding: 8px }
  main { min-height: 0; display: grid; place-items: center }
  img, video { max-width: 100%; max-height: 100%; min-height: 0 }
  audio { width: min(480px, 90%) }
  iframe { width: 100%; height: 100%; border: 0; background: #fff }
</style>
<header><h1>${title}</h1><a href="${source}" download="${title}">Save</a></header>
<main>${content}</main>
`
