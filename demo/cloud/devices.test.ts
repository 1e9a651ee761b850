/*
 * Checks the requests about devices and shares as seen by three accounts: an owner, a friend who
 * receives a share, and a newcomer whose share has ended. Before each test all three sign in to a
 * new test cloud, and `ask` sends a request under the token of one of them. Most tests change
 * something as one account and then read the lists of another, since a share has to show on both
 * sides.
 */
import { afterEach, beforeEach, expect, test } from "vitest"
import { machines } from "../machines.ts"
import { phones } from "./demo-data.ts"
import { hosts, serials, testCloud, type TestCloud } from "./testing.ts"

let it: TestCloud
/**
 * Outlives the single test, but the hook below overwrites all three tokens for each new cloud.
 */
const tokens: Record<string, string> = {}
beforeEach(async () => {
  it = await testCloud()
  for (const who of ["owner", "friend", "newcomer"] as const) tokens[who] = (await it.signIn(phones[who])).token
})
afterEach(() => it.close())

const ask = (who: string, path: string, body: object) => it.ask(path, body, { token: tokens[who] })
const pages = { pageNo: 1, pageSize: 100 }
const list = async (who: string) => (await ask(who, "device/list", pages)).data.deviceList

test("the list holds own and shared devices, with the state of this moment", async () => {
  // Own devices come first, in the order of the first state, and shared ones after them.
  const [home, attic, camera, office] = await list("owner")
  // `toEqual` allows no further fields. The version differs from the stored one, QV-M3701.8.20.1,
  // so it must come from the running NAS.
  expect(home).toEqual({
    deviceSerial: serials.home,
    deviceName: "Hearth",
    deviceModel: "QV858",
    deviceVersion: "QV-M3701.10.15.3",
    status: 1,
    isShared: 0,
  })
  // Attic and camera have their stored state: the first state puts only the camera online.
  expect(attic).toMatchObject({ deviceSerial: serials.attic, status: 0, isShared: 0 })
  expect(camera).toMatchObject({ deviceSerial: serials.camera, status: 1, deviceModel: "DC300" })
  expect(office).toMatchObject({ deviceSerial: serials.office, isShared: 2 })
  // The newcomer's only share ended a week ago, so it must not show.
  expect(await list("newcomer")).toEqual([])

  // Switched off, the NAS still reports its version; only the status turns to 0.
  it.off.add(serials.home)
  expect((await list("owner"))[0].status).toBe(0)
  expect(await ask("friend", "device/get", { deviceSerial: serials.home })).toMatchObject({
    status: 0,
    data: { deviceModel: "QV858", deviceSerial: serials.home, deviceVersion: "QV-M3701.10.15.3", status: 0 },
  })
})

/**
 * The one NAS that belongs to nobody at the start, so the newcomer can add it.
 */
const { registerCode } = machines.nas2
// The refusals depend on who asks: a stranger gets 1009, as if the device did not exist, and a
// receiver of a share 1012, since he knows it but has no right. A device of another owner cannot
// be added by its code (1008), while adding one's own again does no harm. Codes must match in
// upper and lower case.
test.each([
  ["registercode/check", "newcomer", "device/registercode/check", { registerCode }, 200],
  ["unknown code", "newcomer", "device/registercode/check", { registerCode: "NONE" }, 2300],
  [
    "code in other letters",
    "newcomer",
    "device/registercode/check",
    { registerCode: registerCode.toLowerCase() },
    2300,
  ],
  ["serial/get", "newcomer", "app/device/serial/get", { registerCode }, 200],
  ["add", "newcomer", "device/add", { registerCode, deviceName: "Mine" }, 200],
  ["add one's own again", "owner", "device/add", { registerCode: machines.nas1.registerCode, deviceName: "x" }, 200],
  ["add another's", "newcomer", "device/add", { registerCode: machines.nas1.registerCode, deviceName: "x" }, 1008],
  ["add without a name", "newcomer", "device/add", { registerCode }, 1003],
  ["look at a stranger's", "newcomer", "device/get", { deviceSerial: serials.home }, 1009],
  ["delete a shared one", "friend", "device/delete", { deviceSerial: serials.home }, 1012],
  ["delete a stranger's", "newcomer", "device/delete", { deviceSerial: serials.home }, 1009],
  [
    "rename a shared one for all",
    "friend",
    "device/name/update",
    { deviceSerial: serials.home, deviceName: "x" },
    1012,
  ],
  [
    "rename without a share",
    "owner",
    "device/shared/name/update",
    { deviceSerial: serials.home, deviceName: "x" },
    1009,
  ],
  ["the way to a stranger's", "newcomer", "device/network/nat/list", { deviceSerialList: [serials.home] }, 1009],
  ["serials that are none", "newcomer", "device/network/nat/list", { deviceSerialList: "all" }, 1003],
])("%s", async (_what, who, path, body, code) => {
  const reply = await ask(who, path, body)
  expect(reply.code).toBe(code)
  if (path.endsWith("serial/get")) expect(reply.data.deviceSerial).toBe(serials.fresh)
  // Meant for the one row in which the newcomer really gains a device; the owner's repeated "add"
  // also answers 200 but is left out.
  if (path === "device/add" && who === "newcomer" && code === 200) {
    expect(await list("newcomer")).toMatchObject([{ deviceSerial: serials.fresh, deviceName: "Mine", isShared: 0 }])
  }
})

test("owner and receiver name a device each for themselves", async () => {
  const body = (deviceName: string) => ({ deviceSerial: serials.home, deviceName, isSync: 0 })
  expect((await ask("owner", "device/name/update", body("Home"))).code).toBe(200)
  expect((await ask("friend", "device/shared/name/update", { ...body("Robin's"), shareType: 1 })).code).toBe(200)
  expect((await list("owner"))[0].deviceName).toBe("Home")
  // The friend's own device stands first, so the shared one is at index 1.
  expect((await list("friend"))[1].deviceName).toBe("Robin's")
})

test("a device that its owner deletes leaves all lists", async () => {
  expect((await ask("owner", "device/delete", { deviceSerial: serials.home })).code).toBe(200)
  // Only serials are compared. The friend deleted nothing, yet loses the device with its share and
  // keeps just his own.
  const left = async (who: string) => (await list(who)).map((device: { deviceSerial: string }) => device.deviceSerial)
  expect([await left("owner"), await left("friend")]).toEqual([
    [serials.attic, serials.camera, serials.office],
    [serials.office],
  ])
})

const month = 30 * 86_400
/**
 * Seconds, as shares use them; this is the real clock, which `it.time.ahead` does not move.
 */
const now = () => Date.now() / 1000
const shareList = (who: string, deviceSerial: string = serials.home) =>
  ask(who, "user/device/share/list", { shareResourceType: 1, deviceSerial, pageStart: 0, pageSize: 100 })
const received = async (who: string) =>
  (await ask(who, "user/device/shared/list", { pageStart: 0, pageSize: 100 })).data.deviceList

test("a share in force stands in the lists of both sides, one past its end in none", async () => {
  const { data } = await shareList("owner")
  // The first state holds two shares of this device, but the newcomer's has ended, so the total is
  // 1.
  expect(data).toMatchObject({
    total: 1,
    deviceList: [{ shareType: 1, shareTo: phones.friend, description: "Holiday pictures", deviceSerial: serials.home }],
  })
  expect(await received("friend")).toEqual(data.deviceList)
  expect(await received("newcomer")).toEqual([])
  // The friend may open the device, but only its owner may see with whom it is shared.
  expect((await shareList("friend")).code).toBe(1012)
  expect((await shareList("owner", serials.attic)).data).toEqual({ total: 0, deviceList: [] })
})

test("sharing answers for each record, and replaces a share with the same account", async () => {
  // The start is always a month before the end, so a record with an end in the past is a share
  // that is already over.
  const record = (deviceSerial: string, shareTo: string, endTime = now() + month) => ({
    deviceSerial,
    deviceUserName: "admin",
    startTime: endTime - month,
    endTime,
    shareTo,
    description: "new",
  })
  const create = (...deviceList: object[]) => ask("owner", "user/device/share/batch/create", { deviceList })
  const reply = await create(
    record(serials.home, phones.friend),
    record(serials.home, `44${phones.abroad}`),
    record(serials.home, phones.owner),
    record(serials.office, phones.newcomer),
    record("unknown", phones.newcomer),
    record(serials.home, phones.newcomer, now() - 60),
  )
  // In the order of the records: replaced, new, shared with oneself, not one's own device, unknown
  // serial, already ended. A refused record does not stop the others.
  expect(reply.data.shareResultList.map((one: { code: number }) => one.code)).toEqual([
    200, 200, 2016, 2019, 1009, 1010,
  ])
  // Two and not three: the friend's new share took the place of the old one. The empty object
  // matches any second entry.
  expect((await shareList("owner")).data).toMatchObject({ total: 2, deviceList: [{ description: "new" }, {}] })

  const { token } = await it.signIn(`44${phones.abroad}`, undefined, hosts.regional)
  const abroad = await it.ask("device/list", pages, { token, host: hosts.regional })
  // The device shared just now and the one that the friend shared from the start.
  expect(abroad.data.deviceList).toHaveLength(2)

  // `phones.free` has no account, and that refuses the whole batch: the newcomer's record, good by
  // itself, is not carried out either.
  expect((await create(record(serials.home, phones.newcomer), record(serials.home, phones.free))).code).toBe(1003)
  expect(await received("newcomer")).toEqual([])
})

test("a share ends by itself", async () => {
  const times = { startTime: now() - 60, endTime: now() + 60 }
  const share = { deviceSerial: serials.attic, deviceUserName: "admin", shareTo: phones.newcomer, ...times }
  await ask("owner", "user/device/share/batch/create", { deviceList: [share] })
  // The record had no description, and an empty one is listed for it.
  expect([await received("newcomer"), await list("newcomer")]).toMatchObject([[{ description: "" }], [{ isShared: 2 }]])
  // One second past the end, which lies 60 seconds ahead. No request ends the share; the clock
  // alone does.
  it.time.ahead = 61_000
  expect([await received("newcomer"), await list("newcomer")]).toEqual([[], []])
})

test.each([
  ["owner", 200],
  ["friend", 200],
  ["newcomer", 1009],
])("%s ends the share", async (who, code) => {
  // The id is read before the deletion, while the friend still has the share. The newcomer is
  // given a valid id too, so his 1009 comes from who he is, and the share must survive it.
  const [{ shareId }] = await received("friend")
  expect((await ask(who, "user/device/share/delete", { shareId, shareType: 1 })).code).toBe(code)
  expect(await received("friend")).toHaveLength(code === 200 ? 0 : 1)
})
