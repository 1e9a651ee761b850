/*
 * Turns a folder path into a lock that is held by a listening socket. The socket's name comes from
 * a hash of the path, so the same path text leads to the same lock, and the caller gets back a
 * function that releases it.
 */
import { createHash } from "node:crypto"
import { rmSync } from "node:fs"
import { connect, createServer, type Server } from "node:net"
import { tmpdir } from "node:os"
import { join } from "node:path"

/**
 * Keeps a second demo off the same folder: each would overwrite what the other has stored.
 * The system drops the lock with its process, however that ends.
 */
export async function lockFolder(folder: string): Promise<() => void> {
  const id = `tessaly-demo-${createHash("sha256").update(folder).digest("hex").slice(0, 16)}`
  const name = process.platform === "win32" ? `\\\\.\\pipe\\${id}` : join(tmpdir(), `${id}.sock`)
  // A taken name may be just a socket file whose process has ended. Only when nobody answers there
  // is the file removed and the name tried once more.
  const server =
    (await listen(name)) ?? ((await answers(name)) ? null : (rmSync(name, { force: true }), await listen(name)))
  if (!server)
    throw new Error(`A demo is running on ${folder} already. End it first, or set DEMO_FOLDER to another one.`)
  return () => void server.close()
}

function listen(name: string): Promise<Server | null> {
  return new Promise((resolve, reject) => {
    const server = createServer((socket) => socket.end())
    server.once("error", (error: NodeJS.ErrnoException) =>
      error.code === "EADDRINUSE" ? resolve(null) : reject(error),
    )
    // Without unref the lock alone would keep the process running.
    server.listen(name, () => resolve(server.unref()))
  })
}

function answers(name: string): Promise<boolean> {
  return new Promise((resolve) => {
    const socket = connect(name, () => resolve(true)).on("error", () => resolve(false))
    socket.on("connect", () => socket.destroy())
  })
}
