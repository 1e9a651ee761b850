/*
 * Changes passwords on a test NAS, with a fresh stage for each test because a change alters the
 * stage's users and ends the session. Besides the outcome of `changePassword`, it checks where
 * `landing` sends a user whose password is weak or whose NAS has no pool.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { APIManger } from "../nas/APIManger.ts"
import { getErrorSring } from "../nas/errorcode.ts"
import { ResultCode } from "../nas/records.ts"
import { landing } from "../session/enter.ts"
import { logins } from "../session/logins.ts"
import { login } from "../session/signInNas.ts"
import { storeLanLogin } from "../session/storeLanLogin.ts"
import { S } from "../texts/S.ts"
import { toastBoard } from "../ui/toasts.ts"
import { changePassword } from "./changePassword.ts"

let stage: TestNas
beforeEach(async () => void (stage = await testNas()))
afterEach(() => stage.end())

const typed = { old: "Haldor2026", new: "Carl.2027", again: "Carl.2027" }
const told = () => toastBoard.plain?.text

test("a user with a weak password chooses a better one, and signs in with it", async () => {
  await stage.signIn("carl")
  // Kept from before the change, to sign in directly once the session is gone.
  const { client } = APIManger.current
  storeLanLogin(APIManger.current)
  landing(APIManger.current)
  expect(stage.screens.open).toEqual(["modifyPasswd"])

  await changePassword(typed, "nas", () => {})
  expect([APIManger.session, stage.screens.open, told()]).toEqual([null, ["loginPage"], S.modifyPasswdSus])
  // The stored password has to go too: it no longer holds.
  expect([logins.last.get(), logins.address.get()?.passwd]).toEqual([{ isDomainLogin: false }, ""])
  // The NAS itself must turn the old password down and take the new one; a toast alone would not
  // prove the change.
  await expect(login(client, "carl", typed.old)).rejects.toThrow()
  await login(client, "carl", typed.new)
})

test("a user who may not change the password stays signed in", async () => {
  await stage.signIn("dora")
  const onRefusal = vi.fn()
  // The call resolves although the NAS refuses: the user learns of it by toast, and the callback
  // runs once.
  await changePassword(typed, "nas", onRefusal)
  expect([APIManger.session?.user, told(), onRefusal.mock.calls.length]).toEqual([
    "dora",
    getErrorSring(ResultCode.noRight),
    1,
  ])
})

test.each([
  ["admin", ["loginPage", "firstCreatePoolPage"]],
  ["amy", ["homePage"]],
] as const)("on a NAS without a pool, %s stands before %j", async (user, screens) => {
  // Starting from the sign-in page shows the difference: the pool page is put on top of it, the
  // home page takes its place.
  stage.screens.start("loginPage")
  await stage.signIn(user, "nas2")
  landing(APIManger.current)
  expect(stage.screens.open).toEqual(screens)
})
