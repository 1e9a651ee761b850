/*
 * Starts the demo NAS in a child process and a bare file server in this one, both on the same
 * temporary folder, and times `curl` against each. Downloads come first, then uploads, then the
 * list of a folder with 65,536 entries, which is set beside `ls -l`. The NAS's memory is read at
 * rest and again after the transfers. Whatever fails, both servers are closed and the folder is
 * removed.
 */
import { execFile, fork } from "node:child_process"
import { once } from "node:events"
import { createReadStream, createWriteStream, mkdirSync, rmSync, truncateSync, writeFileSync } from "node:fs"
import { mkdtemp, rm } from "node:fs/promises"
import { createServer } from "node:http"
import type { AddressInfo } from "node:net"
import { tmpdir } from "node:os"
import { join } from "node:path"
import { pipeline } from "node:stream/promises"
import { promisify } from "node:util"
import type { DemoLink, NetworkMap } from "../demo/contract.ts"
import { Cipher } from "../demo/nas/accounts/cipher.ts"
import { compare, medians, memoryOf, tell, timed } from "./report.ts"

export const title = "The demo NAS alone: curl on a large file, and the list of a full folder"

const gigabytes = 3
const entries = 65_536

const run = promisify(execFile)
/**
 * With `--fail` an HTTP error makes the run reject, so a quick error reply can't pass for a fast
 * transfer.
 */
const curl = (...options: string[]) => timed(() => run("curl", ["--silent", "--fail", ...options]))

export async function measure() {
  const folder = await mkdtemp(join(tmpdir(), "bench-"))
  const nas = await startNas(folder)
  const plain = await startPlainServer(folder)
  try {
    const home = join(folder, "nas1/share/admin")
    const large = join(folder, "large.bin")
    for (const file of [large, join(home, "large.bin")]) {
      writeFileSync(file, "")
      // Sets the length without writing 3 GB of data; what is read back is zeros.
      truncateSync(file, gigabytes * 1e9)
    }
    // Milliseconds to MB/s: 3 GB in 6000 ms is 3,000,000 / 6000 = 500.
    const speed = (time: number) => (gigabytes * 1e6) / time
    // Has to be read before the first transfer, as it is what the peak below is measured from.
    const atRest = memoryOf(nas.id, "VmRSS")

    const down = await medians(
      3,
      () => curl("--cookie", nas.cookie, "--output", "/dev/null", `${nas.url}/download/share/admin/large.bin`),
      () => curl("--output", "/dev/null", `${plain.url}/large.bin`),
    )
    compare(`${gigabytes} GB from the NAS`, speed(down[0]), "MB/s", "a plain file server", speed(down[1]))

    const up = await medians(
      3,
      async () => {
        // Each run starts without the copy from the run before. The first one removes the file
        // that the downloads used, so uploads can't come before them.
        rmSync(join(home, "large.bin"), { force: true })
        return curl("--cookie", nas.cookie, "--form", `files=@${large}`, `${nas.url}/upload?dir_path=/share/admin`)
      },
      async () => {
        rmSync(join(folder, "copy.bin"), { force: true })
        return curl("--upload-file", large, `${plain.url}/copy.bin`)
      },
    )
    compare("the same to the NAS", speed(up[0]), "MB/s", "a plain file server", speed(up[1]))
    // The peak covers the process's whole life up to now, so it is read before the long list is
    // asked for.
    tell("more memory than at rest, at most", memoryOf(nas.id, "VmHWM") - atRest, "MB")

    const full = join(home, "Full")
    mkdirSync(full)
    for (let number = 0; number < entries; number++) writeFileSync(join(full, `Picture ${number}.jpg`), "")
    const list = await medians(
      5,
      () => curl("--cookie", nas.cookie, "--output", "/dev/null", `${nas.url}/file/list?dir_path=/share/admin/Full`),
      () => timed(() => run("ls", ["-l", full], { maxBuffer: 2 ** 26 })),
    )
    compare(`a list of ${entries} files`, list[0], "ms", "ls -l", list[1])
  } finally {
    plain.close()
    await nas.close()
    await rm(folder, { recursive: true })
  }
}

/** The demo in a process of its own, so that its memory can be told. */
async function startNas(folder: string) {
  const env = { ...process.env, DEMO_FOLDER: folder, DEMO_PORT: "0" }
  const demo = fork(join(import.meta.dirname, "../demo/main.ts"), { execArgv: ["--import", "tsx"], env })
  // The demo's first message brings its address and the token for `/network`, which in turn tells
  // the real port behind the sign-in address and the key for the password.
  const [link] = (await once(demo, "message")) as [DemoLink]
  const headers = { authorization: `Bearer ${link.token}` }
  const map = (await (await fetch(`${link.url}/network`, { headers })).json()) as NetworkMap
  const { signIn, configuration, hosts } = map
  const base = `http://127.0.0.1:${hosts[signIn.address]![signIn.port]!.port}/nas/v1`
  const nasPasswd = new Cipher(configuration.nasCipherKey, configuration.nasCipherVector).encrypt(signIn.password)
  const login = await fetch(`${base}/login`, {
    method: "POST",
    body: JSON.stringify({ nasUser: signIn.user, nasPasswd }),
  })
  const { Response } = (await login.json()) as { Response: { Data: { nasPassKey: string } } }
  return {
    url: `${base}/filestation`,
    cookie: `nasPassKey=${Response.Data.nasPassKey};nasUser=${signIn.user};`,
    id: demo.pid!,
    async close() {
      demo.kill()
      // The folder is deleted right after this, so the process must be gone and no longer writing
      // there.
      await once(demo, "exit")
    },
  }
}

/** Gives and takes files as simply as can be. */
async function startPlainServer(folder: string) {
  const server = createServer(async (request, response) => {
    const file = join(folder, request.url!)
    // Both directions stream in pieces of up to 1 MiB, so a file of 3 GB is never whole in memory.
    if (request.method === "GET") return pipeline(createReadStream(file, { highWaterMark: 2 ** 20 }), response)
    await pipeline(request, createWriteStream(file, { highWaterMark: 2 ** 20 }))
    response.end()
  })
  // Port 0 lets the system choose a free one, which is read back from `server.address()`.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve))
  return { url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`, close: () => server.close() }
}
