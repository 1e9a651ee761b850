/*
 * Signs in to a test cloud, enters one of its devices and runs the account check by hand instead
 * of waiting for the poll. The same session goes through it twice, first with a registered
 * account, then with one that is not.
 */
import { expect, test } from "vitest"
import { phones } from "../../demo/cloud/demo-data.ts"
import { loginDialog, testCloud } from "../../testing/testCloud.ts"
import { CloudManager } from "../cloud/CloudManager.ts"
import { APIManger } from "../nas/APIManger.ts"
import { logins } from "../session/logins.ts"
import { openDevice } from "../session/openDevice.ts"
import { S } from "../texts/S.ts"
import { toastBoard } from "../ui/toasts.ts"
import { checkAccount } from "./watchOver.ts"

test("a cloud account that exists no more is signed out, and leaves no password", async () => {
  const cloud = await testCloud()
  try {
    await cloud.signIn()
    const opening = openDevice(cloud.device("nas1"), "deviceList")
    await (await loginDialog()).send({ username: "admin", passwd: cloud.demo.settings.nasPassword })
    await opening
    const session = APIManger.session!

    await checkAccount(session)
    expect(APIManger.session).toBe(session)

    // The check asks about the phone number of the cloud session, so another number is enough to
    // make the account unknown.
    CloudManager.setAccount({ phone: phones.free })
    await checkAccount(session)
    expect([APIManger.session, CloudManager.session, cloud.screens.open, toastBoard.plain?.text]).toEqual([
      null,
      null,
      ["loginPage"],
      S.hasUnRegist,
    ])
    // Signing out keeps the cloud record but empties its password.
    expect([logins.last.get(), logins.cloud.get()?.passwd]).toEqual([{ isDomainLogin: false }, ""])
  } finally {
    await cloud.end()
  }
})
