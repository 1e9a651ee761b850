/*
 * Plays the life of a cloud session against a demo cloud and its devices: the next start, a change
 * of account, refused tokens, removed devices and broken or late tunnels. `open` takes a device
 * from the list through its login dialog to a session. `outcome` then puts the page, the toast and
 * the number of open tunnels side by side, so that a tunnel left open fails a test just as a wrong
 * page does.
 */
import { afterEach, beforeEach, expect, test } from "vitest"
import { loginDialog, testCloud, type TestCloud } from "../../testing/testCloud.ts"
import { phones } from "../../demo/cloud/demo-data.ts"
import type { NasId } from "../../demo/machines.ts"
import { CloudManager } from "../cloud/CloudManager.ts"
import { APIManger } from "../nas/APIManger.ts"
import { toastBoard } from "../ui/toasts.ts"
import { tryAutoLogin } from "./autoLogin.ts"
import { connectAgain } from "./connectAgain.ts"
import { TimeKeepAlive } from "./keepAlive.ts"
import { openDevice } from "./openDevice.ts"
import { updateDevice } from "./refresh.ts"
import { resetSession } from "./resetSession.ts"

let cloud: TestCloud
beforeEach(async () => {
  cloud = await testCloud()
})
afterEach(() => cloud.end())

const admin = { username: "admin", passwd: "Haldor.2026" }

async function open(id: NasId) {
  // Not awaited yet: the opening itself waits for the dialog, which is answered on the next line.
  const opening = openDevice(cloud.device(id), "deviceList")
  await (await loginDialog()).send(admin)
  await opening
  return APIManger.session!
}

const power = (id: NasId, state: "on" | "off") => cloud.demo.nas[id].nas.machine.power.set(state)

/** Where the user stands, what they were told, and how many tunnels are open. */
const outcome = async () => {
  // Closing the tunnel of an ended session is started without being awaited, as in `enterSession`,
  // so it gets 20 ms to finish before the tunnels are counted.
  await new Promise((resolve) => setTimeout(resolve, 20))
  return { at: cloud.screens.open.at(-1), told: toastBoard.plain?.text, tunnels: cloud.clients.size }
}

// The country code is stored only when it is not the mainland's, and `CloudLogin` falls back to
// the mainland without one. The two rows run both ways.
test.each([
  ["the mainland", "nas1", phones.owner, "86"],
  ["another country", "nas3", phones.abroad, "44"],
] as const)("the next start brings an account of %s and its device back", async (_, id, number, country) => {
  await cloud.signIn(number, undefined, country)
  const { device } = await open(id)
  // Empties what a restart of the app would empty, while the phone's settings keep the logins. The
  // old session ends with its tunnel, so the one tunnel counted at the end is the new one.
  APIManger.enter(null)
  CloudManager.use(null)
  APIManger.setDevices([])
  expect(await tryAutoLogin()).toBe(true)
  expect(APIManger.session?.device.deviceSerial).toBe(device.deviceSerial)
  expect(await APIManger.session!.client.isAlive([2, 2])).toBe(true)
  expect((await outcome()).tunnels).toBe(1)
})

test("who signs in next on this phone finds no login of the one before", async () => {
  // Opens the dialog only to read the login it was filled with, and dismisses it so that the
  // opening can end.
  const known = async () => {
    const opening = openDevice(cloud.device("nas1"), "deviceList")
    const form = await loginDialog()
    form.dismiss()
    await opening
    return form.known
  }
  await cloud.signIn(phones.owner)
  await open("nas1")
  resetSession({ to: "cloudSignIn", logins: "signOut" })
  await cloud.signIn(phones.friend)
  expect(await known()).toBeUndefined()
  // The owner's login turns up again, so it was hidden from the friend and not deleted.
  await cloud.signIn(phones.owner)
  expect(await known()).toEqual(admin)
})

test("a wrong login is known by the cloud's words, not by its code", async () => {
  // `cloudSignIn` compares this message exactly, with its full stop. The toast expected below has
  // none, which shows that the app's own text took its place.
  const reply = { code: 1003, message: "Incorrect username or password.", data: {} }
  cloud.phone.http.send = async () => ({ status: 200, headers: {}, body: JSON.stringify(reply) })
  await cloud.signIn()
  expect(toastBoard.plain?.text).toBe("Incorrect username or password")
})

test("a refused token leads to the sign-in of the account, from a session as from the device list", async () => {
  const refused = { at: "loginPage", told: "Token authentication failed.", tunnels: 0 }
  await cloud.signIn()
  const session = await open("nas1")
  cloud.demo.switches.cloud.refuseToken = true
  await new TimeKeepAlive(session).check()
  expect(await outcome()).toEqual(refused)

  // The token is accepted just long enough to sign in, so that the second refusal meets the device
  // list with no session open.
  cloud.demo.switches.cloud.refuseToken = false
  await cloud.signIn()
  cloud.demo.switches.cloud.refuseToken = true
  expect(await openDevice(cloud.device("nas1"), "deviceList")).toBe(false)
  expect(await outcome()).toEqual(refused)
})

test.each([
  ["a removed device", "nas1", () => CloudManager.delDevice(cloud.device("nas1").deviceSerial)],
  ["an ended share", "nas3", () => CloudManager.CancelAllShare(cloud.device("nas3").shareId)],
] as const)("%s leads to the list of the others", async (_, id, end) => {
  await cloud.signIn()
  const { device } = await open(id)
  await end()
  expect(await updateDevice()).toBe(false)
  expect(await outcome()).toEqual({
    at: "selectDevice",
    told: "The device has been deleted. Please re-select.",
    tunnels: 0,
  })
  expect(APIManger.devices.map((one) => one.deviceSerial)).not.toContain(device.deviceSerial)
  // An emptied list would pass the line above as well.
  expect(APIManger.devices.length).toBeGreaterThan(0)
})

test.each([
  ["the keep-alive", (session) => new TimeKeepAlive(session).check()],
  ["the return to the app", (session) => connectAgain(session)],
] as [string, (session: NonNullable<typeof APIManger.session>) => Promise<unknown>][])(
  "a broken tunnel is built anew by %s, and the user stays where they were",
  async (_, check) => {
    await cloud.signIn()
    const session = await open("nas1")
    await power("nas1", "off")
    await power("nas1", "on")
    // Forgets what was told so far, so that the undefined expected below means the repair itself
    // was silent.
    toastBoard.plain = null
    // Makes sure that the old tunnel is really broken; otherwise the check could pass without
    // renewing anything.
    await expect(session.client.isAlive([2, 2])).rejects.toThrow()
    await check(session)
    // The same object must go on, since `renew` moves the session to the new tunnel instead of
    // replacing it. One tunnel at the end means that the broken one was closed.
    expect(APIManger.session).toBe(session)
    expect(await session.client.isAlive([2, 2])).toBe(true)
    expect(await outcome()).toEqual({ at: "homePage", told: undefined, tunnels: 1 })
  },
)

test("a device that stays away leads back to the device list", async () => {
  await cloud.signIn()
  const session = await open("nas1")
  await power("nas1", "off")
  // One call is enough: the session does not answer, the renewal fails too, and `connectAgain`
  // resets to the device list. The text below is `S.connectFail1` and `S.stunFail` joined by a
  // comma, the choice for an error that is not a refusal.
  await connectAgain(session)
  expect(await outcome()).toEqual({
    at: "selectDevice",
    told: "Device connection failed,Please check network and device status.",
    tunnels: 0,
  })
  // Only the device is given up; the account stays signed in.
  expect(CloudManager.session).not.toBeNull()
})

test("a tunnel that comes up after the sign-out is closed again", async () => {
  await cloud.signIn()
  const opening = openDevice(cloud.device("nas1"), "deviceList")
  // The sign-out overtakes the opening, which has been started but not awaited.
  resetSession({ to: "cloudSignIn" })
  expect(await opening).toBe(false)
  expect(await outcome()).toMatchObject({ at: "loginPage", tunnels: 0 })
})
