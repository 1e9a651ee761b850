/*
 * Builds one fixture from a running demo, a phone wired to it and a screen stack that begins at
 * the home page. Signing in runs the app's own sign-in against the demo and enters the result into
 * the shared manager, so a test has to call end afterwards to reset the session and remove the
 * temporary folders.
 */
import { mkdtempSync, rmSync } from "node:fs"
import { tmpdir } from "node:os"
import { join } from "node:path"
import { APIManger } from "../app/nas/APIManger.ts"
import { resetSession } from "../app/session/resetSession.ts"
import { signInNas } from "../app/session/signInNas.ts"
import { startDemo } from "../demo/main.ts"
import { machines, type NasId } from "../demo/machines.ts"
import { testPhone } from "./testPhone.ts"
import { testScreens } from "./testScreens.ts"

/** A phone in the local network of the demo's NAS. */
export async function testNas() {
  const folder = mkdtempSync(join(tmpdir(), "tessaly-nas-"))
  const demo = await startDemo({ port: 0, folder, timeScale: 20 })
  const phone = testPhone(demo)
  const screens = testScreens()
  screens.start("homePage")
  return {
    demo,
    phone,
    screens,
    async signIn(user = "admin", nas: NasId = "nas1") {
      const address = { host: machines[nas].seenAs, port: "80", domainName: "" }
      const password = user === "carl" ? demo.settings.weakNasPassword : demo.settings.nasPassword
      APIManger.enter(await signInNas({ address, user, password }))
    },
    async end() {
      // The session is reset first, while the demo and the phone are still there.
      resetSession({ to: "signIn" })
      await demo.close()
      phone.end()
      rmSync(folder, { recursive: true, force: true })
    },
  }
}

export type TestNas = Awaited<ReturnType<typeof testNas>>
