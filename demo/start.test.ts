/*
 * Drives a whole demo over HTTP, by way of its control server, its cloud and its NAS. Most tests
 * share one demo in a temporary folder, so those that switch a NAS off also switch it on again.
 * The restart test puts a new demo into the same variable, and the helpers follow because they
 * read it at each call. The last test runs the demo as a child process with a folder of its own.
 */
import { fork, type ChildProcess } from "node:child_process"
import { once } from "node:events"
import { existsSync, mkdtempSync, rmSync, writeFileSync } from "node:fs"
import { tmpdir } from "node:os"
import { join } from "node:path"
import { afterAll, beforeAll, expect, test } from "vitest"
import { phones } from "./cloud/demo-data.ts"
import { tokenRequest } from "./cloud/testing.ts"
import { md5 } from "./cloud/vault.ts"
import { machines } from "./machines.ts"
import { resetDemo } from "./reset.ts"
import { startDemo, type Demo } from "./start.ts"

const folder = mkdtempSync(join(tmpdir(), "demo-"))
/**
 * Port 0 takes free ports, so the tests can run beside another demo; 50 shortens device waits more
 * than the default of 4.
 */
const settings = { folder, port: 0, timeScale: 50 }
let demo: Demo
beforeAll(async () => void (demo = await startDemo(settings)), 60_000)
afterAll(async () => {
  await demo.close()
  rmSync(folder, { recursive: true })
})

async function control<Answer>(path: string, body?: object): Promise<Answer> {
  const reply = await fetch(demo.link.url + path, {
    method: body ? "POST" : "GET",
    headers: { authorization: `Bearer ${demo.link.token}`, "content-type": "application/json" },
    body: body && JSON.stringify(body),
  })
  expect(reply.status).toBe(200)
  return reply.json() as Promise<Answer>
}

/**
 * Gives just the data of the reply and checks no status, so a token that is no longer known shows
 * as a missing deviceList.
 */
async function cloud(path: string, body: object, token = "") {
  const reply = await fetch(`http://127.0.0.1:${demo.cloud.port}/openapi/${path}`, {
    method: "POST",
    headers: { authorization: token },
    body: JSON.stringify(body),
  })
  return ((await reply.json()) as { data: Record<string, any> }).data
}

const signIn = async () =>
  (await cloud("user/account/token/get", tokenRequest(phones.owner, demo.settings.cloudPassword))).accessToken as string
const serial = machines.nas1.serial
const statusOf = async (token: string) =>
  (await cloud("device/list", {}, token)).deviceList.find(
    (one: { deviceSerial: string }) => one.deviceSerial === serial,
  ).status as number

/** The whole road away from home: the cloud's connection data, a client, a tunnel. */
async function openTunnel(token: string): Promise<number> {
  const [data] = (await cloud("device/network/nat/list", { deviceSerialList: [serial] }, token)).deviceList
  const extra = data.tunnelExtendParam
  const network = [data.deviceUserName, data.deviceSerial, data.stunServer, data.publicIp, 443, 0]
  const extended = [
    extra.p2pVersion,
    extra.deviceNatType,
    extra.timeToLive,
    extra.scanSymmetric,
    extra.scanPortrestricted,
  ]
  // Four values, six of the network, five extended ones and two flags make the 17 that the relay
  // asks for. It compares those from the device's user name on with the cloud's data, so 443 has
  // to be the port in natPorts, and the first 1 says that tunnelExtendParam is present.
  const values = [token, "Robin", md5(""), `https://${demo.settings.cloudHost}`, ...network, ...extended, 1, 1]
  const { streamHandle } = await control<{ streamHandle: number }>("/relay/createClient", { values })
  const reply = await control<{ payload?: { iHttpPort: number } }>("/relay/tryConnectDevice", { streamHandle, mode: 2 })
  return reply.payload?.iHttpPort ?? 0
}

const nameAt = async (port: number) => {
  const reply = await fetch(`http://127.0.0.1:${port}/nas/v1/maintain/sysupdate/dev/info/nologin`)
  return ((await reply.json()) as { Response: { Data: { dev_name: string } } }).Response.Data.dev_name
}

test("the network map leads to three NAS", async () => {
  const { hosts } = await control<Demo["network"]>("/network")
  const names = Object.values(machines).map(({ seenAs }) => nameAt(hosts[seenAs]![80]!.port))
  expect(await Promise.all(names)).toEqual(["Hearth", "Birch", "Harbour"])
})

test("a NAS is reached through the cloud until it is switched off", async () => {
  const token = await signIn()
  expect(await statusOf(token)).toBe(1)
  // By default the first NAS has connect mode 2, in which a try in mode 2 yields a port.
  const port = await openTunnel(token)
  expect(await nameAt(port)).toBe("Hearth")

  await control("/switches", { nas: { nas1: { power: "off" } } })
  expect(await statusOf(token)).toBe(0)
  await expect(nameAt(port)).rejects.toThrow()
  expect(await openTunnel(token)).toBe(0)

  await control("/switches", { nas: { nas1: { power: "on" } } })
  expect(await statusOf(token)).toBe(1)
  // The relay dropped the old tunnel when the power went, so its port stays closed until a new try
  // opens another.
  await expect(nameAt(port)).rejects.toThrow()
  expect(await nameAt(await openTunnel(token))).toBe("Hearth")
})

test("the answer to a shutdown comes through the tunnel, then the tunnel breaks", async () => {
  const base = `http://127.0.0.1:${await openTunnel(await signIn())}/nas/v1`
  const post = async (path: string, body: object, cookie = "") => {
    const reply = await fetch(base + path, { method: "POST", headers: { cookie }, body: JSON.stringify(body) })
    return ((await reply.json()) as { Response: { ResponseCode: number; Data: { nasPassKey: string } } }).Response
  }
  const nasPasswd = demo.nas.nas1.nas.cipher.encrypt(demo.settings.nasPassword)
  const { nasPassKey } = (await post("/login", { nasUser: "admin", nasPasswd })).Data
  const cookie = `nasPassKey=${nasPassKey};nasUser=admin;`
  // The relay does not count a NAS that is going down as off, which keeps the tunnel open for this
  // reply.
  expect((await post("/syscfg/dev/operation", { operation: 0 }, cookie)).ResponseCode).toBe(0)
  // Repeated until the connection itself fails; an answer from the NAS, even a refusal, is not yet
  // the end.
  await expect.poll(() => post("/login", {}).catch(() => "broken")).toBe("broken")
  await control("/switches", { nas: { nas1: { power: "on" } } })
})

test("a second demo on the same folder is refused, and a reset while one runs too", async () => {
  // The lock is taken before anything is started, so the refused start leaves the running demo
  // alone.
  await expect(startDemo(settings)).rejects.toThrow("running")
  await expect(resetDemo(settings)).rejects.toThrow("running")
})

test("a restart keeps all, a reset brings the first data back and touches nothing else", async () => {
  const token = await signIn()
  const owned = async () => (await cloud("device/list", {}, token)).deviceList?.length as number | undefined
  await cloud("device/delete", { deviceSerial: serial }, token)
  // Counted after the deletion, so the same number later shows that both the change and the token
  // outlived the restart.
  const kept = await owned()
  const letter = join(folder, "letter.txt")
  writeFileSync(letter, "mine")

  await demo.close()
  demo = await startDemo(settings)
  expect(await owned()).toBe(kept)

  await demo.close()
  await resetDemo(settings)
  demo = await startDemo(settings)
  // The old token went with the cloud's state. A new sign-in finds the deleted device again, hence
  // one more than before.
  expect(await owned()).toBeUndefined()
  expect((await cloud("device/list", {}, await signIn())).deviceList).toHaveLength(kept! + 1)
  expect(existsSync(letter)).toBe(true)
}, 60_000)

test("as a program it hands its parent the link, ends on a signal, and starts again after a hard end", async () => {
  const own = mkdtempSync(join(tmpdir(), "demo-"))
  const main = join(import.meta.dirname, "main.ts")
  const start = async () => {
    const env = { ...process.env, DEMO_FOLDER: own, DEMO_PORT: "0" }
    const child = fork(main, { execArgv: ["--import", "tsx"], env })
    const [link] = (await once(child, "message")) as [Demo["link"]]
    expect((await fetch(`${link.url}/network`, { headers: { authorization: `Bearer ${link.token}` } })).status).toBe(
      200,
    )
    return child
  }
  const end = async (child: ChildProcess, signal: NodeJS.Signals) => {
    child.kill(signal)
    // The exit is reported in a later turn of the event loop, so listening after the kill misses
    // nothing.
    return (await once(child, "exit")) as [number | null, string | null]
  }
  // SIGKILL gives the program no chance to release its folder; the next start has to succeed all
  // the same.
  expect(await end(await start(), "SIGKILL")).toEqual([null, "SIGKILL"])
  expect(await end(await start(), "SIGINT")).toEqual([0, null])
  rmSync(own, { recursive: true })
}, 60_000)
