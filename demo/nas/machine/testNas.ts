/*
 * Starts a real NAS in a temporary folder and lets a test talk to it over HTTP and UDP.
 * `startTestNas` prepares settings, switches and a `start` function; `TestNas` keeps that function
 * beside the running NAS, so a restart can replace the one and keep the rest. A test should end
 * with `close`, which stops the NAS and then removes its folder.
 */
import { initialSwitches } from "../../switches.ts"
import type { Nas, NasSettings } from "../nas.ts"
import type { NasSeed } from "../seed.ts"
import { startNas } from "../start.ts"
import { createSocket } from "node:dgram"
import { mkdtemp, rm } from "node:fs/promises"
import { tmpdir } from "node:os"
import { join } from "node:path"

const localhost = "127.0.0.1"

/**
 * Shared by the three users. `ask` has no need of it, since it opens sessions directly.
 */
const password = "Secret.2026"

/**
 * Homes are laid down for nas1 alone. The machine seed of nas2 has no pool that could hold them.
 */
const smallSeed = (id: NasSettings["id"]): NasSeed => ({
  users: [
    { name: "admin", password, groups: ["administrators"] },
    { name: "amy", password },
    { name: "dora", password, deniedApps: ["VOLA"] },
  ],
  ...(id === "nas1" ? { homes: { pool: 1, folders: { amy: { "letter.txt": { text: "Dear Ben" } } } } } : {}),
})

/** A NAS with the machine data of the demo, in a folder of its own. Without other files it has admin, amy and dora. */
export async function startTestNas(id: NasSettings["id"], timeScale = 1, seed = smallSeed(id)) {
  // `mkdtemp` adds random characters to the prefix, so tests that run side by side don't share a
  // folder.
  const folder = await mkdtemp(join(tmpdir(), "nas-"))
  // Made once, outside `start`: what a test switches stays switched after `startAgain`.
  const switches = initialSwitches({ firmware: "10.15", appVersion: "1.0.0" }).nas[id]
  const settings: NasSettings = {
    id,
    model: id === "nas1" ? "QV858" : "QV854",
    name: "Haldor at home",
    serial: `HN-${id}`,
    registerCode: "ABCDEFGHIJKLMNOPQRSTUVWXY",
    seenAs: "192.168.50.11",
    port: 0,
    discoveryPort: 0,
    folder,
    cipherKey: "0123456789abcdef",
    cipherVector: "fedcba9876543210",
    timeScale,
  }
  // Each start gets the same folder, and so finds the state that the run before it left there.
  const start = () => startNas(settings, switches, seed)
  return new TestNas(await start(), start, folder)
}

type Running = Awaited<ReturnType<typeof startNas>>

export class TestNas {
  constructor(
    private running: Running,
    private readonly start: () => Promise<Running>,
    readonly folder: string,
  ) {}

  /**
   * Read it anew after `startAgain`, which brings another `Nas`.
   */
  get nas(): Nas {
    return this.running.nas
  }

  /** The process ends and starts again. */
  async startAgain() {
    // The old run has to end first, or two would work on the same folder.
    await this.running.close()
    this.running = await this.start()
  }

  async close() {
    await this.running.close()
    await rm(this.folder, { recursive: true })
  }

  /** "GET /path?query", as one of the users. Without a given session it opens one. */
  async ask(user: string, request: string, body?: object, session = this.nas.sessions.open(user)) {
    // A space within the path would cut it short: "GET /a b" asks for "/a". Such characters must
    // come encoded.
    const [method, path] = request.split(" ")
    const reply = await fetch(`http://${localhost}:${this.running.port}/nas/v1${path}`, {
      method,
      headers: {
        Cookie: `nasPassKey=${session.key};nasUser=${user};`,
        ...(body ? { "Content-Type": "application/json" } : {}),
      },
      body: body && JSON.stringify(body),
    })
    const { Response } = (await reply.json()) as {
      Response: { ResponseCode: number; ResponseString: string; Data: Record<string, unknown> }
    }
    // The HTTP status is not looked at; a test tells a refusal by `code`, which is 0 on success.
    return { code: Response.ResponseCode, text: Response.ResponseString, data: Response.Data }
  }

  /**
   * Asks for something that needs no session. A failed connection gives false, and so does any
   * code but 0.
   */
  answers() {
    return this.ask("admin", "GET /maintain/sysupdate/dev/info/nologin").then(
      ({ code }) => code === 0,
      () => false,
    )
  }

  /** Sends a packet over UDP and gives the answer, if one comes in time. */
  send(packet: string | Buffer, port: number, patience = 150) {
    const socket = createSocket("udp4")
    // The answer or the timer settles the promise, whichever comes first, and the socket is closed
    // either way.
    return new Promise<string | undefined>((resolve) => {
      const timer = setTimeout(() => resolve(undefined), patience)
      socket.on("message", (answer) => {
        clearTimeout(timer)
        resolve(answer.toString("utf8"))
      })
      socket.send(packet, port, localhost)
    }).finally(() => socket.close())
  }

  /**
   * It may differ after `startAgain`, as the settings still ask for port 0.
   */
  get port() {
    return this.running.port
  }
}
