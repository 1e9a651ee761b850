/*
 * Starts a real host on a free port over a temporary folder and speaks to it from outside, by HTTP
 * and WebSocket. `start` reads both keys out of the served page, `ask` sends a bare request, and
 * `call` adds the key of calls. The host, its keys and its files are shared by the tests, and the
 * login test replaces the host and keys halfway. Tests therefore have to read `host` and `keys`
 * when they run, not keep copies.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from "node:fs"
import { createServer, request, type IncomingHttpHeaders, type RequestOptions, type Server } from "node:http"
import type { AddressInfo } from "node:net"
import { tmpdir } from "node:os"
import { join } from "node:path"
import { text } from "node:stream/consumers"
import { afterAll, beforeAll, describe, expect, test } from "vitest"
import { WebSocket } from "ws"
import { startPhoneHost } from "./host.ts"

const folder = mkdtempSync(join(tmpdir(), "tessaly-host-"))
const dataFolder = join(folder, "phone")
const pages = join(folder, "pages")

let host: Awaited<ReturnType<typeof startPhoneHost>>
let keys: { calls: string; files: string }

beforeAll(async () => {
  // Both pages need a `</head>`, since the tag with the keys is put in front of it; without it
  // `start` would find no keys.
  for (const page of ["app", "phone/panel"]) {
    mkdirSync(join(pages, page), { recursive: true })
    writeFileSync(join(pages, page, "index.html"), "<html><head></head></html>")
  }
  await start()
})
afterAll(async () => {
  await host.close()
  rmSync(folder, { recursive: true })
})

async function start() {
  host = await startPhoneHost({ port: 0, dataFolder, pages: { folder: pages } })
  // The page carries both keys in one attribute, parted by a space. They are new with each host,
  // so they are read again after each start.
  const [, calls, files] = /content="(\S+) (\S+)"/.exec((await ask("GET", "/app/")).body)!
  keys = { calls: calls!, files: files! }
}

interface Answer {
  status: number
  headers: IncomingHttpHeaders
  body: string
}
/**
 * Resolves with whatever status comes and rejects only when the connection fails. The path goes
 * out as written, with its dots, and headers such as `host` can be set freely.
 */
function ask(method: string, path: string, headers: RequestOptions["headers"] = {}, body?: unknown): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const sending = request({ host: "127.0.0.1", port: host.port, method, path, headers }, async (reply) =>
      resolve({ status: reply.statusCode!, headers: reply.headers, body: await text(reply) }),
    )
    // An empty list is truthy and goes out as `[]`; an absent body ends the request with nothing.
    sending.on("error", reject).end(body && JSON.stringify(body))
  })
}

const json = { "content-type": "application/json" }
/**
 * The values travel as one JSON list. A failed call also resolves, so a test that cares must look
 * at the failure header.
 */
const call = (name: string, ...values: unknown[]) =>
  ask("POST", `/phone/call/${name}`, { ...json, "x-phone-key": keys.calls }, values)

describe("only the phone's own pages are answered", () => {
  // A function, like each entry of the table: the table is built before `beforeAll` has set
  // `keys`.
  const own = () => ({ ...json, "x-phone-key": keys.calls })
  test.each<[string, () => Promise<Answer>]>([
    ["a call without the key", () => ask("POST", "/phone/call/start", json, [])],
    ["a call with another key", () => ask("POST", "/phone/call/start", { ...own(), "x-phone-key": keys.files }, [])],
    ["another page's call", () => ask("POST", "/phone/call/start", { ...own(), origin: "http://evil.example" }, [])],
    ["a foreign name led here", () => ask("GET", "/app/", { host: `evil.example:${host.port}` })],
    ["another page's frame", () => ask("GET", "/app/", { "sec-fetch-site": "cross-site", "sec-fetch-dest": "iframe" })],
    ["a picture without its key", () => ask("GET", "/media/nokey/1/share/a.jpg")],
    ["an opened file with the key of calls", () => ask("GET", `/open/${keys.calls}/file/documents/a.txt`)],
  ])("%s is refused", async (_, asking) => {
    const { status, body } = await asking()
    // The empty body tells the guard's refusal from an answer of a route, which may carry a
    // message.
    expect([status, body]).toEqual([403, ""])
  })

  test("nor do others hear its events", async () => {
    // The handshake carries the origin and, in its path, the key. A refused one shows as an error,
    // an accepted one is closed at once.
    const listen = (origin: string, key = keys.calls) =>
      new Promise((resolve) => {
        const socket = new WebSocket(`ws://127.0.0.1:${host.port}/events/${key}/page`, { origin })
        socket.on("error", () => resolve("refused")).on("open", () => (socket.close(), resolve("open")))
      })
    expect(await listen(`http://127.0.0.1:${host.port}`)).toBe("open")
    expect(await listen("http://evil.example")).toBe("refused")
    // The right origin is not enough: the key of files must not open the events.
    expect(await listen(`http://127.0.0.1:${host.port}`, keys.files)).toBe("refused")
  })
})

describe("files", () => {
  // Lies beside the phone's data folder, so it is two steps up from `documents`.
  const secret = join(folder, "secret.txt")
  beforeAll(async () => {
    writeFileSync(secret, "secret")
    // Leaves a real folder `sub`, through which one of the names below climbs out.
    await call("writeText", "documents", "sub/a note.txt", "mine")
    symlinkSync(secret, join(dataFolder, "documents/link.txt"))
    symlinkSync(folder, join(dataFolder, "documents/way"))
  })

  // Seen from `phone/documents`, `../../secret.txt` is the secret itself, and the second name gets
  // there through `sub`. Then come an absolute path, a link to the file, a link to the folder
  // above, a null character, and two names that mean the folder itself.
  const outside = ["../../secret.txt", "sub/../../../secret.txt", secret, "link.txt", "way/secret.txt", "a\0b", "", "."]
  test.each(outside)("the name %j reaches nothing outside the phone's folders", async (name) => {
    // The list starts all five calls before the first is awaited, so they run side by side on the
    // same name.
    for (const asking of [
      call("readText", "documents", name),
      call("writeText", "documents", name, "changed"),
      call("appendText", "documents", name, "changed"),
      call("removeFile", "documents", name),
      call("readText", "..", name),
    ])
      expect((await asking).headers["x-phone-failure"]).toBeDefined()
    // Each name is encoded by itself, so slashes still part the path and `..` stays as it is.
    const path = name.split("/").map(encodeURIComponent).join("/")
    expect((await ask("GET", `/open/${keys.files}/file/documents/${path}`)).body).not.toContain("secret")
    // Reading the file directly shows that the writing, appending and removing calls did not reach
    // it through a link either.
    expect(readFileSync(secret, "utf8")).toBe("secret")
  })

  test("an opened page of HTML is saved, never run", async () => {
    await call("writeText", "documents", "page.html", "<script>alert(1)</script>")
    const { status, headers } = await ask("GET", `/open/${keys.files}/file/documents/page.html`)
    expect(status).toBe(200)
    expect(headers["content-disposition"]).toBe("attachment")
    expect(headers["content-type"]).toBe("application/octet-stream")
    expect(headers["content-security-policy"]).toContain("sandbox")
  })
})

test("logins survive a restart and are never written in the clear", async () => {
  await call("changeCredentials", [["nas", "Haldor.2026 秘密"]])
  await call("changeSettings", [["language", "zh_Hans"]])
  // Closed before the folder is read; `start` below then opens a second host over the same files,
  // which `afterAll` closes.
  await host.close()
  // `isFile` is false for folders and for the symbolic links that the tests above left here, so
  // the secret outside is not read.
  const written = readdirSync(dataFolder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => readFileSync(join(entry.parentPath, entry.name), "utf8"))
  // Only the ASCII part is looked for, as it would read the same even if the other characters were
  // written escaped.
  expect(written.filter((content) => content.includes("Haldor.2026"))).toEqual([])
  await start()
  const { credentials, settings } = JSON.parse((await call("start")).body)
  expect(credentials).toEqual([["nas", "Haldor.2026 秘密"]])
  expect(settings).toEqual([["language", "zh_Hans"]])
})

describe("pictures of the NAS", () => {
  let nas: Server
  const asked: { url?: string; cookie?: string; range?: string }[] = []
  // A function, because the port is known only once the server listens.
  const base = () => `http://127.0.0.1:${(nas.address() as AddressInfo).port}/nas/v1`
  beforeAll(async () => {
    nas = createServer(({ url, headers }, reply) => {
      asked.push({ url, cookie: headers.cookie, range: headers.range })
      // The type and the cookie are ones that must not reach the page: the test expects a type
      // taken from the file's ending and no `set-cookie`.
      reply.writeHead(206, { "content-range": "bytes 0-3/9", "content-type": "text/html", "set-cookie": "a=b" })
      reply.end("<b>!")
    })
    await new Promise<void>((listening) => nas.listen(0, "127.0.0.1", listening))
    await call("useMedia", { id: "now", base: base(), cookie: "sid=1" })
  })
  afterAll(() => nas.close())

  test("come with the session's cookie, part by part, and never as a page", async () => {
    // Encoded, the name is `a%20%231%3F%25.jpg`. The host decodes and encodes it anew, so the NAS
    // must see just that; a `?` left bare would cut the path short.
    const path = `/media/${keys.files}/now/share/${encodeURIComponent("a #1?%.jpg")}`
    const { status, headers } = await ask("GET", path, { range: "bytes=0-3" })
    expect(asked.splice(0)).toEqual([
      { url: "/nas/v1/filestation/download/share/a%20%231%3F%25.jpg", cookie: "sid=1", range: "bytes=0-3" },
    ])
    expect([status, headers["content-range"], headers["content-type"]]).toEqual([206, "bytes 0-3/9", "image/jpeg"])
    expect(headers["set-cookie"]).toBeUndefined()
  })

  // In turn: the id of another session, an encoded slash within a name, encoded dots, a path not
  // below `share`, and a `%` that cannot be decoded.
  test.each(["before/share/a.jpg", "now/share/..%2F..%2Flogin", "now/share/%2e%2e/login", "now/etc/passwd", "now/%"])(
    "%s asks the NAS for nothing",
    async (path) => {
      // Any status from 400 up will do, since a malformed address may be turned down before the
      // media route sees it.
      expect((await ask("GET", `/media/${keys.files}/${path}`)).status).toBeGreaterThanOrEqual(400)
      expect(asked).toEqual([])
    },
  )
})
