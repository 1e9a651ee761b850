/*
 * Runs the control server on a free port and talks to it over HTTP, with a relay and a `switched`
 * that only note how they were called. `beforeEach` makes a new server and fresh switches and
 * empties `calls`, while `messages` is one object for all tests. Where a change is asked for, the
 * tests look at the shared `switches` as well as at the reply.
 */
import { afterEach, beforeEach, expect, test } from "vitest"
import { request } from "undici"
import type { NetworkMap } from "./contract.ts"
import { Messages, startControl } from "./control.ts"
import { initialSwitches } from "./switches.ts"

const network = { signIn: { user: "admin" } } as NetworkMap
const messages = new Messages()
const calls: unknown[][] = []
const noted =
  (name: string) =>
  (...values: unknown[]) => {
    calls.push([name, ...values])
    return { isSuccess: true }
  }
let switches = initialSwitches({ firmware: "10.15", appVersion: "1.0.0" })
let control: Awaited<ReturnType<typeof startControl>>

beforeEach(async () => {
  calls.length = 0
  switches = initialSwitches({ firmware: "10.15", appVersion: "1.0.0" })
  const relay = {
    createClient: noted("createClient"),
    tryConnectDevice: async (...values: unknown[]) => noted("tryConnectDevice")(...values),
    deleteClient: noted("deleteClient"),
  }
  control = await startControl({
    port: 0,
    network,
    switches,
    switched: () => void noted("switched")(),
    messages,
    relay,
  })
})
afterEach(() => control.close())

/**
 * Without a body this is a GET. The caller's headers are spread last, so a test can replace the
 * right token or host.
 */
function ask(path: string, body?: unknown, headers: Record<string, string> = {}) {
  return request(control.link.url + path, {
    method: body === undefined ? "GET" : "POST",
    headers: { authorization: `Bearer ${control.link.token}`, "content-type": "application/json", ...headers },
    body: body === undefined ? undefined : JSON.stringify(body),
  })
}

test("only the holder of the token is answered, under this machine's own address", async () => {
  const status = async (headers: Record<string, string>) => (await ask("/network", undefined, headers)).statusCode
  expect(await status({})).toBe(200)
  expect(await status({ authorization: "" })).toBe(403)
  // The bare token is refused too, because the whole header is compared, `Bearer ` included.
  expect(await status({ authorization: control.link.token })).toBe(403)
  expect(await status({ host: "attacker.example" })).toBe(403)
  expect((await ask("/switches", { cloud: { silent: true } }, { authorization: "Bearer x" })).statusCode).toBe(403)
  expect(switches.cloud.silent).toBe(false)
})

test("messages arrive as they are sent, those before the first listener too", async () => {
  // Nobody listens yet, so this message waits in `messages` until the request below opens the
  // stream.
  messages.send({ phone: "1", text: "early" })
  const { body } = await ask("/messages")
  messages.send({ phone: "1", text: "later" })
  const lines: string[] = []
  for await (const chunk of body) {
    // One chunk may carry both lines, hence the split. The stream does not end by itself, so the
    // loop has to break at two.
    lines.push(...String(chunk).trim().split("\n"))
    if (lines.length === 2) break
  }
  expect(lines.map((line) => JSON.parse(line).text)).toEqual(["early", "later"])
})

test("a part of the switches changes just these", async () => {
  const reply = await ask("/switches", { nas: { nas2: { power: "off", delay: 200 } }, cloud: { appVersion: "2.0" } })
  const expected = initialSwitches({ firmware: "10.15", appVersion: "2.0" })
  Object.assign(expected.nas.nas2, { power: "off", delay: 200 })
  expect(await reply.body.json()).toEqual(expected)
  // Three values changed, yet `switched` is called just once, after the whole change.
  expect([switches, calls]).toEqual([expected, [["switched"]]])
})

// Two cases put a valid `delay: 100` before the bad value and fail if that delay sticks: a change
// is taken whole or not at all. `constructor` is a name that plain objects inherit, so a lookup
// that sees inherited names would take it for a switch.
test.each<object>([
  { nas: { nas4: { power: "off" } } },
  { nas: { nas1: { delay: 100, power: "away" } } },
  { nas: { nas1: { delay: 100, silent: 1 } } },
  { nas: { nas1: { delay: -1 } } },
  { cloud: { appVersion: "new" } },
  { cloud: null },
  { constructor: {} },
])("an unknown switch or value changes nothing: %j", async (part) => {
  expect((await ask("/switches", part)).statusCode).toBe(400)
  expect([switches, calls]).toEqual([initialSwitches({ firmware: "10.15", appVersion: "1.0.0" }), []])
})

test("the demo starts with the switches of its settings", () => {
  const start = (switches: string) => initialSwitches({ firmware: "8.4", appVersion: "1.0.0", switches })
  const { nas, cloud } = start('{"nas":{"nas1":{"fullPool":true}},"cloud":{"silent":true}}')
  expect([nas.nas1.fullPool, nas.nas2.fullPool, cloud.silent]).toEqual([true, false, true])
  expect(() => start("fullPool")).toThrow("DEMO_SWITCHES")
  expect(() => start('{"nas4":{}}')).toThrow('no switch "nas4"')
})

test("the relay's calls are passed on", async () => {
  await ask("/relay/createClient", { values: ["token", 1] })
  await ask("/relay/tryConnectDevice", { streamHandle: 4, mode: 2 })
  const reply = await ask("/relay/deleteClient", { streamHandle: 4 })
  expect(await reply.body.json()).toEqual({ isSuccess: true })
  // `values` reaches the relay as one array, the members of the other bodies as separate
  // arguments.
  expect(calls).toEqual([
    ["createClient", ["token", 1]],
    ["tryConnectDevice", 4, 2],
    ["deleteClient", 4],
  ])
})
