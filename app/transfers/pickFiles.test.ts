/*
 * Plays the user who picks files, with made-up permissions and a made-up picker. It covers when
 * the app asks for access, what comes of agreeing, and which names pass as music.
 */
import { afterEach, beforeEach, expect, test } from "vitest"
import type { PermissionName } from "../../phone/contract.ts"
import { testPhone, type TestPhone } from "../../testing/testPhone.ts"
import { S } from "../texts/S.ts"
import { overlays } from "../ui/overlayStack.ts"
import { toastBoard } from "../ui/toasts.ts"
import { pickFiles } from "./pickFiles.ts"

let phone: TestPhone
beforeEach(() => void (phone = testPhone()))
afterEach(() => phone.end())

function allow(systemRelease: number, ...granted: PermissionName[]) {
  phone.permissions = {
    systemRelease,
    state: async (name) => (granted.includes(name) ? "granted" : "denied"),
    // Asking always succeeds: the name joins `granted`, so the next `state` finds it.
    // `openSettings` changes nothing.
    request: async (name) => granted.push(name) > 0,
    openSettings: async () => {},
  }
}

test.each([
  [12, ["storage"], false, 1],
  [12, ["photos", "videos"], true, 1],
  [13, ["photos", "videos"], false, 1],
  [13, ["photos", "storage"], true, 0],
] as [number, PermissionName[], boolean, number][])(
  "on release %i with %j: asked %j, %i picked",
  async (release, granted, isAsked, count) => {
    allow(release, ...granted)
    phone.pickers.pick = async () => [phone.file("lake.jpg", "jpg")]
    const picking = pickFiles("image")
    // Lets the pending permission answers settle, so that the question is on screen if there is
    // one.
    await new Promise((resolve) => setTimeout(resolve))
    expect(overlays.front !== undefined).toBe(isAsked)
    // Agreeing helps on release 12, where `request` grants storage. On 13 the settings open
    // without effect, so nothing is picked.
    overlays.front?.close(true)
    expect(await picking).toHaveLength(count)
    if (!count) expect(toastBoard.plain?.text).toBe(S.setPermissionfirst)
  },
)

// The pattern looks at the last letters in lower case and wants no dot, so `remixmp3` passes.
test.each([
  ["song.mp3", 1],
  ["song.MP3", 0],
  ["remixmp3", 1],
  ["song.wav", 0],
])("%s as music", async (name, count) => {
  allow(14, "photos", "videos")
  phone.pickers.pick = async () => [phone.file(name, "la")]
  expect(await pickFiles("audio")).toHaveLength(count)
})
