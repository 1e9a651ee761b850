/*
 * Tests the home page's model without drawing it: the tabs and the way back, waking a device that
 * is off, the welcome when it returns, and the firmware check. Each test signs in to a made-up
 * session on a test phone and then drives home() directly.
 */
import { runInAction } from "mobx"
import { afterEach, beforeEach, expect, test } from "vitest"
import { testPhone, type TestPhone } from "../../testing/testPhone.ts"
import { testScreens } from "../../testing/testScreens.ts"
import { filesNav } from "../files/FilesNav.ts"
import { personSpace } from "../files/spaces.ts"
import { APIManger } from "../nas/APIManger.ts"
import { NasClient } from "../nas/client.ts"
import { DeviceInfo } from "../nas/DeviceInfo.ts"
import { NasSession } from "../nas/session.ts"
import { S } from "../texts/S.ts"
import { navigator } from "../ui/navigator.ts"
import { overlays } from "../ui/overlayStack.ts"
import { toastBoard } from "../ui/toasts.ts"
import { home } from "./Home.ts"
import { isOldFirmware, watchOver } from "./watchOver.ts"

const address = { host: "192.0.2.1", port: "80", domainName: "" }

/**
 * Every call enters a new session, so calling it twice in a test stands for signing in again.
 */
function signIn() {
  const session = new NasSession({
    address,
    client: new NasClient("http://192.0.2.1:80/nas/v1"),
    password: "",
    device: new DeviceInfo({ deviceVersion: "QV-M3701.10.15.3" }),
  })
  runInAction(() => APIManger.enter(session))
  return session
}

let phone: TestPhone
let screens: ReturnType<typeof testScreens>
beforeEach(() => {
  phone = testPhone()
  screens = testScreens()
  screens.start("homePage")
})
// Leaves the session before the phone ends, so that the next test starts signed out.
afterEach(() => {
  APIManger.enter(null)
  phone.end()
})

const told = () => toastBoard.plain?.text
/**
 * Lets promise callbacks that are already waiting run before the test goes on.
 */
const soon = () => new Promise((resolve) => setTimeout(resolve))

test("the back key walks out of the folder of the Files tab, whichever tab is shown", () => {
  signIn()
  home().openFolder(personSpace, "/share/lena/2024/May")
  expect(home().tab).toBe("files")
  home().show("me")
  expect([home().goBack(), filesNav().path]).toEqual([true, "/share/lena/2024"])
  // One more folder can be left; after that false says that there is nothing to walk out of.
  expect([home().goBack(), home().goBack()]).toEqual([true, false])
})

test("the tabs make room for what can be done with selected entries", () => {
  signIn()
  filesNav().selection.start()
  // The selection runs in the Files tab, but the Home tab is shown, so the tabs stay.
  expect(home().hasTabBar).toBe(true)
  home().show("files")
  expect(home().hasTabBar).toBe(false)
  // Going back ends the selection, and the tab stays "files".
  home().goBack()
  expect(home().hasTabBar).toBe(true)
})

test("another session has a home of its own", () => {
  signIn()
  const before = home()
  before.show("me")
  signIn()
  expect([home().tab, home().key === before.key]).toEqual(["home", false])
})

test("a device that is off can be woken from another tab; the way back leads to the Home tab", async () => {
  signIn().device.update({ isOpen: false })
  const entry = { port: "80", mac: ["02:00:00:00:00:01"], isCanWake: true }
  phone.settings.set("awaitWake", JSON.stringify({ [address.host]: entry }))
  const sent: string[] = []
  phone.udp.send = async ({ host }) => void sent.push(host)

  // Not awaited yet: choose waits for the answer to its question, which the next line gives.
  const choosing = home().choose("files")
  overlays.front!.close(true)
  await soon()
  expect({ sent, at: screens.open.at(-1), tab: home().tab }).toEqual({
    sent: [address.host],
    at: "openNas",
    tab: "files",
  })
  // Leaving the waiting page lets startNas finish, and only then does choose go on to the Home
  // tab.
  navigator.back()
  await choosing
  expect(home().tab).toBe("home")
})

test("the user is welcomed back to a device that was off, unless a page sees to that itself", () => {
  const session = signIn()
  const gone = new AbortController()
  watchOver(home(), gone.signal)
  // Clears the old toast and leaves the Home tab first, so that whatever is returned comes from
  // this round alone.
  const comesBack = () => {
    toastBoard.plain = null
    home().show("files")
    session.device.update({ isOpen: false })
    session.device.update({ isOpen: true })
    return [home().tab, told()]
  }
  expect(comesBack()).toEqual(["home", S.connectSus])
  session.isUnwatched = true
  expect(comesBack()).toEqual(["files", undefined])
  gone.abort()
})

// The parts count as numbers: 9.30.1 is older than 10.15.3, though as text it would sort after it.
// An empty version isn't called old.
test.each([
  ["QV-M3701.10.15.3", false],
  ["QV-M3701.10.20.1", false],
  ["QV-M3701.11.2.1", false],
  ["QV-M3701.10.14.9", true],
  ["QV-M3701.9.30.1", true],
  ["QV-M3701.8.1", true],
  ["QV-M3701.10.1", false],
  ["", false],
])("firmware %j is too old: %s", (version, isOld) => expect(isOldFirmware(version)).toBe(isOld))
