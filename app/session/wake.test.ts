/*
 * These tests check what wake learns from a NAS about waking it, and the packet it builds. Made-up
 * replies go through wake.refresh, and wake.read then gives what was kept for that address. Ports
 * are told apart by their place in the list, which is also the last digit of their hardware
 * address.
 */
import { afterAll, expect, test } from "vitest"
import { testPhone } from "../../testing/testPhone.ts"
import type { NasSession } from "../nas/session.ts"
import { magicPacket, wake } from "./wake.ts"

const phone = testPhone()
afterAll(() => phone.end())

/** [connected, can be woken, address] */
type Port = [isconnection: number, status: number, ipv4_addr: string]
/**
 * Connected, but it cannot be woken and has another address than the NAS. It still counts among
 * the connected ports when none has the NAS's address.
 */
const other: Port = [1, 0, "10.0.0.9"]
const mac = (at: number) => `0a:00:00:00:00:0${at}`

/** Asks a NAS with these ports, and a router with these mappings, how it can be woken. */
async function learn(ports: Port[], router?: { ddns_type?: number; map_ports?: [in_port: number, mapped: number][] }) {
  const replies: Record<string, object> = {
    "/network/interface": {
      effect_count: ports.length,
      netinterface_list: ports.map(([isconnection, status, ipv4_addr], at) => ({
        isconnection,
        status,
        ipv4_addr,
        mac_addr: mac(at),
      })),
    },
    "/cloud/dev/vaddns": { ddns_type: router?.ddns_type ?? 2, enable: 1 },
    "/cloud/upnp": { enable: 1, map_ports: router?.map_ports?.map(([in_port, mapped]) => ({ in_port, mapped })) ?? [] },
  }
  // Passing a router, even an empty one, makes this an address with a domain name, which stands
  // for access from outside.
  const address = { host: "10.0.0.5", port: "80", domainName: router ? "home" : "" }
  const client = { call: async (_: string, path: string) => replies[path] }
  const ended = new AbortController().signal
  // The cast lets four fields pass for a session, so refresh can be tested without signing in.
  await wake.refresh({ isOnline: true, address, client, ended } as unknown as NasSession)
  return wake.read(address)
}

test.each<[string, Port[], Parameters<typeof learn>[1], boolean, number[]]>([
  ["the port that has its address, though it is not connected", [other, [0, 1, "10.0.0.5"]], undefined, true, [1]],
  ["all connected ports when none has its address", [other, [1, 1, ""], [0, 1, ""]], undefined, true, [0, 1]],
  [
    "its connected ports from outside",
    [
      [0, 1, "10.0.0.5"],
      [1, 1, ""],
    ],
    {},
    true,
    [1],
  ],
  ["no port without dynamic DNS", [[1, 1, ""]], { ddns_type: 1 }, false, [0]],
  ["no port when the router maps port 80 elsewhere", [[1, 1, ""]], { map_ports: [[80, 0]] }, false, [0]],
  ["its port when the router maps only others", [[1, 1, ""]], { map_ports: [[443, 0]] }, true, [0]],
])("a NAS is woken by %s", async (_, ports, router, isCanWake, macs) => {
  // The hardware addresses are expected even where isCanWake is false.
  expect(await learn(ports, router)).toMatchObject({ isCanWake, mac: macs.map(mac), port: "80" })
})

test("what is known of one NAS stays when another is asked", async () => {
  phone.settings.set("awaitWake", JSON.stringify({ "10.0.0.7": { port: "80", mac: [mac(7)], isCanWake: true } }))
  await learn([other])
  expect(wake.read({ host: "10.0.0.7", domainName: "" })?.mac).toEqual([mac(7)])
})

test("a packet is six bytes FF and the address sixteen times", () => {
  // The mixed case of the input must not matter. The whole is 6 + 16 × 6 = 102 bytes.
  const bytes = Buffer.from(magicPacket("0a:1B:2c:3d:4e:5f")!, "base64").toString("hex")
  expect(bytes).toBe("ff".repeat(6) + "0a1b2c3d4e5f".repeat(16))
  expect(magicPacket("0a:1b")).toBeUndefined()
})
