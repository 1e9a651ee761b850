/*
 * Unlocks the private space on a demo NAS, then locks it there behind the app's back and waits for
 * the app to notice.
 */
import { expect, test } from "vitest"
import { testNas } from "../../testing/testNas.ts"
import { nas } from "../nas/APIManger.ts"
import { encryptPassword } from "../nas/cipher.ts"
import { privateLock } from "./privateLock.ts"

test("a private space that the NAS has locked is locked here, too, within some seconds", async () => {
  const stage = await testNas()
  try {
    await stage.signIn()
    const key = await encryptPassword(stage.demo.settings.privatePassword)
    await nas.call("POST", "/filestation/space/PrivateDir/unlock", { body: { key } })
    const lock = privateLock()
    lock.set(true)
    // While the NAS still has the space open, a look must not lock it.
    await lock.look()
    expect(lock.isUnlocked).toBe(true)
    await nas.call("POST", "/filestation/space/PrivateDir/lock")
    // Nothing calls look here, so the lock's own polling has to find the change.
    await expect.poll(() => lock.isUnlocked, { timeout: 5000 }).toBe(false)
  } finally {
    await stage.end()
  }
})
