/*
 * Starts a cloud inside the test's own process and gives back an object that talks to it over real
 * HTTP. `ask` wraps the raw `send` for JSON calls, and `signIn` and `proof` are built on `ask`.
 * The clock offset, the offline serials, the switches and the sent messages are shared with the
 * running cloud, so a test steers or reads them between requests. They outlive `restart`; `close`
 * comes last, as it deletes the folder.
 */
import { mkdtempSync, rmSync } from "node:fs"
import { tmpdir } from "node:os"
import { join } from "node:path"
import { request } from "undici"
import type { Sms } from "../contract.ts"
import { machines, nasIds } from "../machines.ts"
import { withDefaults } from "../settings.ts"
import { initialSwitches } from "../switches.ts"
import { firstCloudState, phones } from "./demo-data.ts"
import { startCloud } from "./start.ts"
import { md5 } from "./vault.ts"

export const hosts = {
  mainland: "cloud.cirrex.example",
  regional: "eu.cirrex.example",
  international: "world.cirrex.example",
  web: "www.cirrex.example",
}
export const serials = {
  home: machines.nas1.serial,
  fresh: machines.nas2.serial,
  office: machines.nas3.serial,
  attic: "QV85424B0099",
  camera: "DC30025A0007",
}

/** A cloud of its own in a fresh folder, its clock and its NAS in the test's hand. */
export async function testCloud() {
  const folder = mkdtempSync(join(tmpdir(), "cloud-"))
  const settings = { ...withDefaults(), folder }
  const switches = initialSwitches(settings).cloud
  const messages: Sms[] = []
  const time = { ahead: 0 }
  const off = new Set<string>()
  const live = Object.fromEntries(
    nasIds.map((id) => {
      const { serial } = machines[id]
      return [serial, { online: () => !off.has(serial), version: () => "QV-M3701.10.15.3", connectMode: 2 }]
    }),
  )
  // Port 0 lets the system pick a free port, so a restart may land on another one; `send`
  // therefore reads `running.port` for each request.
  const start = () =>
    startCloud(0, {
      settings,
      switches,
      live,
      firstState: firstCloudState,
      sendSms: (sms) => void messages.push(sms),
      now: () => Date.now() + time.ahead,
    })
  let running = await start()

  async function send(method: "GET" | "POST", path: string, host: string, token = "", body?: unknown) {
    // A string goes out as it is, so a test can send broken JSON. Without a body the text is
    // undefined and no content type is sent.
    const text = typeof body === "string" ? body : JSON.stringify(body)
    const headers = { host, authorization: token, ...(text ? { "content-type": "application/json" } : {}) }
    const reply = await request(`http://127.0.0.1:${running.port}${path}`, { method, headers, body: text || undefined })
    return { status: reply.statusCode, headers: reply.headers, text: await reply.body.text() }
  }

  const it = {
    folder,
    switches,
    messages,
    time,
    off,
    send,
    get cloud() {
      return running.cloud
    },
    async ask(path: string, body?: unknown, { token = "", host = hosts.mainland } = {}): Promise<Reply> {
      const { status, text } = await send("POST", `/openapi/${path}`, host, token, body)
      // Another status than 200 becomes a negative code with empty data: 500 gives -500.
      return status === 200 ? JSON.parse(text) : { code: -status, message: "", data: {} }
    },
    async signIn(name: string = phones.owner, password = settings.cloudPassword, host = hosts.mainland) {
      const reply = await it.ask("user/account/token/get", tokenRequest(name, password), { host })
      return { ...reply, token: reply.data.accessToken as string }
    },
    lastCode: () => /\d{6}/.exec(messages.at(-1)!.text)![0],
    async proof(phone: string) {
      await it.ask("user/account/verifycode/get", { phone })
      const body = { phone, verifyCode: it.lastCode() }
      return (await it.ask("user/account/verifycode/check", body)).data.verifyGuid as string
    },
    async restart() {
      await running.close()
      running = await start()
    },
    async close() {
      await running.close()
      rmSync(folder, { recursive: true })
    },
  }
  return it
}

export type TestCloud = Awaited<ReturnType<typeof testCloud>>
/** Tests read data of every shape. */
export type Reply = { code: number; message: string; data: any; status?: number }

export function tokenRequest(username: string, password: string) {
  // The first md5 has 32 hex digits; with its own first 8 repeated behind it, 40 characters go
  // into the second md5.
  const digest = md5(password)
  return { username, password: md5(digest + digest.slice(0, 8)), passwordVersion: 1 }
}
