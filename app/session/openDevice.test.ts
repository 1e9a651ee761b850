/*
 * These tests run openDevice against a demo cloud, answering its login dialog by hand. The first
 * suite signs in to nas1 once and shares that session among its tests. Each failed switch to nas3
 * must leave the session as it was, so the one successful switch has to come last. The test after
 * the suite builds a cloud of its own for each row and opens three devices in turn, counting the
 * tunnels left after each.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test } from "vitest"
import { machines } from "../../demo/machines.ts"
import { loginDialog, testCloud, type TestCloud } from "../../testing/testCloud.ts"
import { CloudManager } from "../cloud/CloudManager.ts"
import { digest } from "../cloud/digest.ts"
import { APIManger } from "../nas/APIManger.ts"
import { encryptPassword } from "../nas/cipher.ts"
import { toastBoard } from "../ui/toasts.ts"
import { logins } from "./logins.ts"
import { openDevice } from "./openDevice.ts"
import { refreshDevices } from "./refresh.ts"
import { resetSession } from "./resetSession.ts"

const told = () => toastBoard.plain?.text

const admin = { username: "admin", passwd: "Haldor.2026" }
const carl = { username: "carl", passwd: "Haldor2026" }

describe("switching to another device", () => {
  let cloud: TestCloud
  beforeAll(async () => {
    cloud = await testCloud()
    await cloud.signIn()
    const opening = openDevice(cloud.device("nas1"), "deviceList")
    await (await loginDialog()).send(admin)
    expect(await opening).toBe(true)
    expect(cloud.screens.open).toEqual(["homePage"])
  })
  afterAll(() => cloud.end())
  beforeEach(() => {
    // The cases below switch the cloud to errors or nas3 off, so both are restored before each
    // test. The returned promise makes the runner wait for the power.
    cloud.demo.switches.cloud.error500 = false
    return cloud.demo.nas.nas3.nas.machine.power.set("on")
  })

  // Coming from the switch sheet with a session in use, a successful switch shows a toast and
  // leaves the user on homePage instead of landing on a screen.
  const toAnother = () => openDevice(cloud.device("nas3"), "switchSheet")

  test.each<[string, () => Promise<boolean>, string | undefined]>([
    [
      "the cloud does not answer",
      () => {
        cloud.demo.switches.cloud.error500 = true
        return toAnother()
      },
      "Request timed out. Please try again later.",
    ],
    [
      "there is no tunnel",
      async () => {
        // With nas3 off before the tunnel is opened, the toast is two texts joined by a comma, as
        // the switch sheet words it.
        await cloud.demo.nas.nas3.nas.machine.power.set("off")
        return toAnother()
      },
      "Failed to switch device.,Please check network and device status.",
    ],
    [
      "the user gives up",
      async () => {
        const opening = toAnother()
        ;(await loginDialog()).dismiss()
        return opening
      },
      undefined,
    ],
    [
      "the login is wrong and the user gives up",
      async () => {
        const opening = toAnother()
        const login = await loginDialog()
        await login.send({ username: "carl", passwd: "guess" })
        expect(login.dialog.open).toBe(true)
        login.dismiss()
        return opening
      },
      "Incorrect username or password",
    ],
    [
      "the NAS goes off before the login",
      async () => {
        const opening = toAnother()
        const login = await loginDialog()
        await cloud.demo.nas.nas3.nas.machine.power.set("off")
        await login.send(carl)
        return opening
      },
      "Device connection failed",
    ],
  ])("when %s, the old device goes on", async (_, fail, words) => {
    const { session } = APIManger
    // The toast of an earlier case would otherwise still be there, and the case that expects
    // undefined could not show that giving up is silent.
    toastBoard.plain = null
    expect(await fail()).toBe(false)
    expect(told()).toBe(words)
    expect(APIManger.session).toBe(session)
    expect(await session!.client.isAlive([2, 2])).toBe(true)
    // One key is left, that of the old session: openDevice awaits the closing of the new tunnel
    // before it gives false.
    expect([...cloud.clients.keys()]).toEqual([session!.tunnel!.streamHandle])
    expect(cloud.phone.settings.get("curDeviceSerial")).toBe(session!.device.deviceSerial)
    expect(cloud.screens.open).toEqual(["homePage"])
  })

  test("the new device takes its place, and neither learns a thing of the other", async () => {
    const old = APIManger.session!
    const opening = toAnother()
    await (await loginDialog()).send(carl)
    expect(await opening).toBe(true)
    const { session } = APIManger
    expect(told()).toBe("The device has been switched to Harbour")
    expect(session!.user).toBe("carl")
    expect([...cloud.clients.keys()]).toEqual([session!.tunnel!.streamHandle])
    expect(logins.device(session!.device.deviceSerial).get()).toEqual(carl)

    // Two strings identify a login: the key of its client and its encrypted password. Looking for
    // the latter needs encryptPassword to give the same text for the same password.
    const secrets = async ({ key }: { key: string }, { passwd }: typeof admin) => [key, await encryptPassword(passwd)]
    const heard = (id: "nas1" | "nas3") => JSON.stringify(cloud.askedOf(id))
    for (const secret of await secrets(old.client, admin))
      expect([heard("nas1"), heard("nas3")]).toEqual(only(secret, 0))
    for (const secret of await secrets(session!.client, carl))
      expect([heard("nas1"), heard("nas3")]).toEqual(only(secret, 1))
    // The relay must not hear the password of the device being left: openDevice hands openTunnel
    // only the login stored for the new device.
    expect([...cloud.clients.values()].flat()).not.toContain(digest(admin.passwd))
  })

  // Place 0 is nas1 and place 1 is nas3, so only(secret, 0) demands the secret in what nas1 heard
  // and its absence from what nas3 heard.
  const only = (secret: string, place: number) =>
    [0, 1].map((at) => (at === place ? expect.stringContaining(secret) : expect.not.stringContaining(secret)))
})

test.each([
  ["0,1,2", [0, 1, 2]],
  ["3,4,7", [3, 4]],
])(
  "connect modes %s lead to the device through one tunnel, which a sign-out ends",
  async (connectModes, working) => {
    const cloud = await testCloud({ connectModes })
    try {
      await cloud.signIn()
      // NAS 2 belongs to nobody yet.
      await CloudManager.addDevice("Birch", machines.nas2.registerCode)
      await refreshDevices()
      const opened = []
      for (const [at, id] of (["nas1", "nas2", "nas3"] as const).entries()) {
        const opening = openDevice(cloud.device(id), "deviceList")
        const mode = Number(connectModes.split(",")[at])
        // With "3,4,7", nas3 gets mode 7, which is not in the working list, so no dialog is
        // awaited and openDevice has to give false.
        if (working.includes(mode)) await (await loginDialog()).send(admin)
        if (await opening) opened.push(mode)
        // The count is polled because openDevice does not wait for the old tunnel to close. After
        // a failed opening, the one left belongs to the device opened before.
        await expect.poll(() => cloud.clients.size).toBe(1)
      }
      expect(opened).toEqual(working)
      resetSession({ to: "signIn" })
      await expect.poll(() => cloud.clients.size).toBe(0)
    } finally {
      await cloud.end()
    }
  },
  20_000,
)
