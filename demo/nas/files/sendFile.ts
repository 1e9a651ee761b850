import { once } from "node:events"
import type { IncomingMessage, ServerResponse } from "node:http"
import { type FileHandle, open } from "node:fs/promises"
import mime from "mime"

const pieceSize = 1024 * 1024

interface Range {
  start: number
  end: number
}

/** A reply of file bytes that cannot be given says so by its HTTP status. */
export function endWith(response: ServerResponse, status: 401 | 403 | 404 | 416, headers: Record<string, string> = {}) {
  response.writeHead(status, { ...headers, "Content-Length": 0 }).end()
}

/** Streams a file, or the part of it that was asked for. */
export async function sendFile(
  disk: string,
  name: string,
  request: IncomingMessage,
  response: ServerResponse,
  headers: Record<string, string> = {},
) {
  const file = await open(disk)
  try {
    await sendOpen(file, name, request, response, headers)
  } finally {
    await file.close()
  }
}

async function sendOpen(
  file: FileHandle,
  name: string,
  request: IncomingMessage,
  response: ServerResponse,
  headers: Record<string, string>,
) {
  const stats = await file.stat()
  if (!stats.isFile()) return endWith(response, 404)
  const version = `"${stats.size.toString(36)}-${Math.round(stats.mtimeMs).toString(36)}"`
  if (request.headers["if-none-match"]?.includes(version)) return void response.writeHead(304, { ETag: version }).end()
  const unchanged = (request.headers["if-range"] ?? version) === version
  const range = unchanged ? askedRange(request.headers.range, stats.size) : undefined
  if (range === "outside") return endWith(response, 416, { "Content-Range": `bytes */${stats.size}` })

  const { start, end } = range ?? { start: 0, end: stats.size - 1 }
  response.writeHead(range ? 206 : 200, {
    "Content-Type": mime.getType(name) ?? "application/octet-stream",
    "Content-Length": end - start + 1,
    "Accept-Ranges": "bytes",
    ETag: version,
    "Last-Modified": stats.mtime.toUTCString(),
    // A page stored as a file must not run with the rights of the NAS.
    "X-Content-Type-Options": "nosniff",
    "Content-Security-Policy": "sandbox",
    ...(range && { "Content-Range": `bytes ${start}-${end}/${stats.size}` }),
    ...headers,
  })
  if (request.method === "HEAD" || end < start) return void response.end()
  await pour(file, start, end + 1, response)
  response.end()
}

/** Two buffers take turns: one is read into while the other is on its way. */
async function pour(file: FileHandle, start: number, end: number, response: ServerResponse) {
  const size = Math.min(pieceSize, end - start)
  let [free, busy] = [Buffer.allocUnsafe(size), Buffer.allocUnsafe(size)]
  let sending: Promise<void> = Promise.resolve()
  const givenUp = once(response, "close").then(() => Promise.reject(new Error("The download was given up.")))
  givenUp.catch(() => {})
  for (let at = start; at < end;) {
    const { bytesRead } = await file.read(free, 0, Math.min(size, end - at), at)
    await Promise.race([sending, givenUp])
    // The file has become shorter: a reply that is cut off says so.
    if (bytesRead === 0) return void response.destroy()
    const piece = free.subarray(0, bytesRead)
    sending = new Promise((resolve, reject) => response.write(piece, (error) => (error ? reject(error) : resolve())))
    sending.catch(() => {})
    at += bytesRead
    ;[free, busy] = [busy, free]
  }
  await Promise.race([sending, givenUp])
}

/** The one range of a request; several at once are answered with the whole file. */
function askedRange(header: string | undefined, size: number): Range | "outside" | undefined {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(header ?? "") ?? []
  if (from === undefined || to === undefined || from + to === "") return undefined
  const start = from === "" ? Math.max(0, size - Number(to)) : Number(from)
  const end = from === "" || to === "" ? size - 1 : Math.min(Number(to), size - 1)
  if (from !== "" && to !== "" && Number(to) < Number(from)) return undefined
  return start >= size || end < start ? "outside" : { start, end }
}
