/*
 * Runs a real Relay in front of an echo server that plays the NAS, so bytes sent into a tunnel
 * come back. Closures over the shared object world stand for the cloud and the network; a test
 * changes its fields midway and the relay sees that at its next question. Tests call review()
 * themselves instead of waiting for the relay's timer of one second.
 */
import { createServer, connect, type AddressInfo, type Server, type Socket } from "node:net"
import { buffer } from "node:stream/consumers"
import { afterEach, beforeEach, expect, test } from "vitest"
import type { ConnectionData } from "../../app/cloud/records.ts"
import { Relay } from "./relay.ts"

const data: ConnectionData = {
  deviceUserName: "admin",
  deviceSerial: "S1",
  stunServer: "stun.example",
  publicIp: "198.51.100.1",
  natPorts: "stun_tunnel:443,",
  connectMode: 2,
}
const server = "https://cloud.example"
const description = ["token", "Haldor", "0".repeat(32), server, "admin", "S1", "stun.example", "198.51.100.1"]
/**
 * The 17 values in the order the relay expects, matching data: 443 is the number in natPorts, and
 * the 0 before the last 1 says that there is no tunnelExtendParam.
 */
const values = [...description, 443, 0, "", 0, 0, 0, 0, 0, 1]

let echo: Server
let relay: Relay
const world = { on: true, allowed: true, connectMode: 2 }
const sockets = new Set<Socket>()

beforeEach(async () => {
  // allowHalfOpen lets the echo go on sending after its caller has ended. Tunnels break by a
  // reset, which would be an uncaught error without the empty handler.
  echo = createServer({ allowHalfOpen: true }, (socket) => void socket.on("error", () => {}).pipe(socket))
  await new Promise<void>((resolve) => echo.listen(0, "127.0.0.1", resolve))
  Object.assign(world, { on: true, allowed: true, connectMode: 2 })
  relay = new Relay({
    admit: (asked, token) => (asked === server && token === "token" && world.allowed ? "account" : null),
    mayOpen: () => world.allowed,
    connection: () => ({ ...data, connectMode: world.connectMode }),
    route: () => (world.on ? { host: "127.0.0.1", port: (echo.address() as AddressInfo).port } : null),
    isOff: () => !world.on,
  })
})
afterEach(() => {
  relay.close()
  for (const socket of sockets) socket.destroy()
  echo.close()
})

/**
 * A port of -1 means that the reply carried none, 0 that the relay reported success without a
 * port.
 */
async function tunnel(mode = 2) {
  const { streamHandle } = relay.createClient(values)
  const reply = await relay.tryConnectDevice(streamHandle!, mode)
  return { streamHandle: streamHandle!, port: Number(reply.payload?.iHttpPort ?? -1), ok: reply.isSuccess }
}

function open(port: number): Promise<Socket> {
  return new Promise((resolve, reject) => {
    const socket = connect({ port, host: "127.0.0.1", allowHalfOpen: true }, () => resolve(socket))
    // Once connected, reject has no effect, but the listener still keeps a later reset from being
    // an uncaught error.
    sockets.add(socket.on("error", reject))
  })
}

test("every byte passes both ways, also after one side has said all", async () => {
  const sent = Buffer.alloc(8_000_000, "tessaly")
  const socket = await open((await tunnel()).port)
  socket.end(sent)
  expect((await buffer(socket)).equals(sent)).toBe(true)
})

// Each row replaces the value at one index. Text at index 8 already fails the check of kinds,
// while 0 there has the right kind and fails the comparison with 443.
test.each([
  ["a token that may not open the device", 0, "stolen"],
  ["another server", 3, "https://elsewhere.example"],
  ["a server without its scheme", 3, "cloud.example"],
  ["the whole port text", 8, "stun_tunnel:443,"],
  ["another port", 8, 0],
  ["another public address", 7, ""],
  ["a plain NAS password", 2, "Haldor.2026"],
  ["a flag for data that is not there", 15, 1],
])("no client for %s", (_what, index, value) => {
  expect(relay.createClient(values.with(index, value)).isSuccess).toBe(false)
})

test("values of any other shape give no client", () => {
  for (const wrong of [undefined, [], values.slice(1), values.map(String), { length: 17 }]) {
    expect(relay.createClient(wrong).isSuccess).toBe(false)
  }
})

const port = "a port"
// Columns: the device's connect mode, then the outcome of a try in mode 2 and in mode 3. The
// relay's table has no entry for 9.
test.each([
  [0, "success without a port", port],
  [1, "no way", port],
  [2, port, "no way"],
  [3, "no way", port],
  [4, "no way", port],
  [9, "no way", "no way"],
])("connect mode %i", async (connectMode, inMode2, inMode3) => {
  world.connectMode = connectMode
  const outcome = async (mode: number) => {
    const { ok, port: given } = await tunnel(mode)
    return ok ? (given > 0 ? port : "success without a port") : "no way"
  }
  expect([await outcome(2), await outcome(3)]).toEqual([inMode2, inMode3])
})

test("a tunnel breaks with the NAS and does not come back by itself", async () => {
  const { streamHandle, port } = await tunnel()
  const socket = await open(port)
  const closed = new Promise((resolve) => socket.once("close", resolve))
  socket.resume()
  world.on = false
  relay.review()
  await closed
  expect((await relay.tryConnectDevice(streamHandle, 2)).isSuccess).toBe(false)
  world.on = true
  relay.review()
  await expect(open(port)).rejects.toThrow()
  expect((await tunnel()).ok).toBe(true)
})

test("a client ends when it is deleted or its account loses the device", async () => {
  const [first, second] = [await tunnel(), await tunnel()]
  expect(relay.deleteClient(first.streamHandle).isSuccess).toBe(true)
  expect(relay.deleteClient(999).isSuccess).toBe(true)
  await expect(open(first.port)).rejects.toThrow()
  await open(second.port)
  world.allowed = false
  relay.review()
  await expect(open(second.port)).rejects.toThrow()
  world.allowed = true
  // review() deleted the client and not just its tunnel, so the old handle stays unknown once the
  // right is back.
  expect((await relay.tryConnectDevice(second.streamHandle, 2)).isSuccess).toBe(false)
})
