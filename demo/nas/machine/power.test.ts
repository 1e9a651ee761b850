/*
 * Drives a test NAS through its power states and checks what a client notices: whether it answers
 * requests, discovery probes and wake-up packets. Requests, packets, the hand switch and schedules
 * all act on the same `Power`, and the tests poll until the change has arrived. Each test gets a
 * NAS of its own, because the tests leave it in different states.
 */
import { startTestNas, type TestNas } from "./testNas.ts"
import { afterEach, beforeEach, expect, test, vi } from "vitest"

// Down after 100 ms, up after 200 ms.
const timeScale = 100

let nas: TestNas
beforeEach(async () => {
  nas = await startTestNas("nas1", timeScale)
})
afterEach(() => nas.close())

/**
 * The 20 ms interval has to stay well below the 200 ms for which a restarting NAS is closed
 * (20,000 ms / 100), or `isDown` could miss that gap.
 */
const isUp = () => vi.waitFor(async () => expect(await nas.answers()).toBe(true), { timeout: 5000, interval: 20 })
const isDown = () => vi.waitFor(async () => expect(await nas.answers()).toBe(false), { timeout: 5000, interval: 20 })

/**
 * Six ff bytes, then the MAC 16 times: 6 + 16 * 6 = 102 bytes.
 */
function wakeUpPacket(mac: string, times = 16) {
  return Buffer.from("ff".repeat(6) + mac.replaceAll(":", "").repeat(times), "hex")
}

const probe =
  '<?xml version="1.0" encoding="UTF-8"?> <SOAP-ENV:Envelope><SOAP-ENV:Header>' +
  "<wsa:MessageID>urn:uuid:0b6d1f0e-6f2b-4a53-9a53-0d4f1f6b1c11</wsa:MessageID></SOAP-ENV:Header>" +
  "<SOAP-ENV:Body><tns:ParlenProbe><tns:Types>dn:NetworkVideoTransmitter</tns:Types></tns:ParlenProbe>" +
  "</SOAP-ENV:Body></SOAP-ENV:Envelope>"
const discover = () => nas.send(probe, nas.nas.machine.discoveryPort)

test("a restart ends sessions and comes back", async () => {
  const states: string[] = []
  nas.nas.machine.power.onChange((state) => states.push(state))
  const session = nas.nas.sessions.open("admin")
  expect(await nas.ask("admin", "POST /syscfg/dev/operation", { operation: 1 }, session)).toMatchObject({ code: 0 })
  // Has to come before `isUp`, which would pass at once: the server still answers while the state
  // is "going down".
  await isDown()
  await isUp()
  expect(await nas.ask("admin", "GET /keepalive", undefined, session)).toMatchObject({ code: 123 })
  expect(states).toEqual(["going down", "off", "starting", "on"])
})

test("after a shutdown only the right wake-up packet starts it", async () => {
  await nas.ask("admin", "POST /syscfg/dev/operation", { operation: 0 })
  expect(await discover()).toBeUndefined()
  await isDown()
  const { port } = nas
  const [card, unplugged] = nas.nas.machine.network.interfaces()
  // A foreign MAC and that of the unplugged interface. The loop adds a packet with one repetition
  // too few and plain text.
  const wrong = ["7a:3c:10:5e:99:99", unplugged!.mac_addr].map((mac) => wakeUpPacket(mac))
  for (const packet of [...wrong, wakeUpPacket(card!.mac_addr, 15), "hello"]) await nas.send(packet, port)
  expect(nas.nas.machine.power.state).toBe("off")

  await nas.send(wakeUpPacket(card!.mac_addr), port, 20)
  expect(nas.nas.machine.power.state).toBe("starting")
  expect(await discover()).toBeUndefined()
  await isUp()
  expect(await discover()).toContain("ProbeMatches")
})

test("the switch acts at once, also while the NAS goes down or starts", async () => {
  const { power } = nas.nas.machine
  const { switches } = nas.nas
  const press = async (to: "on" | "off") => {
    switches.power = to
    await power.followSwitch()
    expect(await nas.answers()).toBe(to === "on")
  }
  await press("off")
  await press("on")
  // `shutDown` has moved the switch to "off", so pressing "on" is a real change and ends the going
  // down.
  power.shutDown(true)
  await press("on")
  await press("off")
  power.start()
  await press("off")
  // Longer than the 200 ms a start takes, so a start that the switch had not cancelled would show.
  await new Promise((resolve) => setTimeout(resolve, 300))
  expect(power.state).toBe("off")
  expect(switches.power).toBe("off")
})

test("schedules switch it off and on by its own clock", async () => {
  const daily = { plan_type: 0, week_days: [], specify_day: 1, repeat_cycle: 0 }
  await nas.ask("admin", "POST /task/power", { ...daily, op_type: 0, op_time: "23:10" })
  await nas.ask("admin", "POST /task/power", { ...daily, op_type: 1, op_time: "23:20" })
  await nas.ask("admin", "POST /syscfg/time/info", { time_info: "2024-05-01 23:09:59.000", time_zone: "" })
  await isDown()
  // Set directly, since the NAS is off and takes no requests. The jump over several minutes makes
  // nothing due by itself; 23:20:00 comes one second later.
  nas.nas.machine.clock.set(Date.parse("2024-05-01T23:19:59Z"))
  await isUp()
})

test("discovery answers to the letter", async () => {
  const uuid = "[0-9a-f-]{36}"
  const scope = "onvif://www.onvif.org"
  const answer = await discover()
  expect(answer).toContain("<wsa:RelatesTo>urn:uuid:0b6d1f0e-6f2b-4a53-9a53-0d4f1f6b1c11</wsa:RelatesTo>")
  expect(answer).toMatch(new RegExp(`<wsa:Address>urn:uuid:${uuid}</wsa:Address>`))
  // The exact text counts, also the two spaces after the ActiveCode scope.
  expect(answer).toContain(
    `<tns:Scopes>${scope}/type/QV ${scope}/hardware/QV858 ${scope}/ActiveCode/ABCDEFGHIJKLMNOPQRSTUVWXY  ` +
      `${scope}/serial/HN-nas1 ${scope}/host/Haldor at home ${scope}/manufacturer/Parlen</tns:Scopes>` +
      "<tns:XAddrs>http://192.168.50.11:80/nas/v1</tns:XAddrs>",
  )
  // A probe without a message ID gets no answer.
  expect(await nas.send("<tns:ParlenProbe>", nas.nas.machine.discoveryPort)).toBeUndefined()
})

test("a NAS that nobody has touched is the same after a restart", async () => {
  const address = async () => /<wsa:Address>.*<\/wsa:Address>/.exec((await discover())!)![0]
  const alarms = async () => (await nas.ask("admin", "GET /maintain/log/msg/list?level=0&start=0&end=100")).data
  const before = [await address(), await alarms()]
  // Lets time pass, so that an address or alarm made from the time of the start would differ.
  await new Promise((resolve) => setTimeout(resolve, 1000))
  await nas.startAgain()
  expect([await address(), await alarms()]).toEqual(before)
})
