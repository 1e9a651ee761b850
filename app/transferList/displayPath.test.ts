/*
 * Checks `displayPath` on a test NAS, signed in first because the personal space may be derived
 * from the user's name. Some paths are near misses: "/share/administration" begins like
 * "/share/admin" but isn't within it.
 */
import { afterAll, beforeAll, expect, test } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { displayPath, findSpaces } from "./displayPath.ts"

let nas: TestNas
beforeAll(async () => {
  nas = await testNas()
  await nas.signIn()
  await findSpaces()
})
afterAll(() => nas.end())

test.each([
  ["/share/admin", "/Personal Space"],
  ["/share/admin/Photos", "/Personal Space/Photos"],
  ["/share/administration/admin", "/administration/admin"],
  ["/share/Studio/Projects", "/Team Space/Projects"],
  ["/share/admin_private", "/Private Space"],
  ["/share/admin_album/Summer", "/Album/Summer"],
  ["/share/School/Studio", "/School/Studio"],
])("%s is told as %s", (path, words) => expect(displayPath(path)).toBe(words))
