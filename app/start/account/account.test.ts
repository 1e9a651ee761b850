/*
 * Takes cloud accounts through registration, closing and lookup against one test cloud that all
 * tests share. Its state carries over: the first test uses up `phones.free`, the second removes
 * `phones.newcomer`, so neither can play its first role again further down. Messages are read from
 * the toast board, and verification codes from the text messages that the test cloud has sent.
 */
import { afterAll, beforeAll, expect, test } from "vitest"
import { phones } from "../../../demo/cloud/demo-data.ts"
import { testCloud, type TestCloud } from "../../../testing/testCloud.ts"
import { CloudManager } from "../../cloud/CloudManager.ts"
import { logins } from "../../session/logins.ts"
import { RequestAuthCode } from "../../session/RequestAuthCode.ts"
import { toastBoard } from "../../ui/toasts.ts"
import { isFree, isRegistered } from "./isRegistered.ts"
import { closeAccount } from "./LogoffCheckPage.tsx"
import { Registration } from "./Registration.ts"

let cloud: TestCloud
beforeAll(async () => {
  cloud = await testCloud()
})
afterAll(() => cloud.end())

/**
 * Reads the board anew at each call, so it gives the latest plain message, or undefined when there
 * is none.
 */
const told = () => toastBoard.plain?.text

test("a new account stands after the right code, and signs in", async () => {
  expect(await isFree(phones.free)).toBe(true)
  await RequestAuthCode.getAuthCodeRequest(phones.free)
  expect(RequestAuthCode.countDown).toBe(60)
  const code = await cloud.smsTo(phones.free)

  const form = new Registration()
  // The first attempt goes out with a wrong code, to show that the same form can be sent again
  // after a refusal.
  form.set({ phone: phones.free, password: "Tessaly.1", isAgree: true, code: code === "000000" ? "1" : "000000" })
  expect(await form.send()).toBe(false)
  expect(told()).toBe("Incorrect verification code.")
  // `set` changes only the fields it is given; phone, password and consent stay from before.
  form.set({ code })
  expect(await form.send()).toBe(true)
  expect(RequestAuthCode.countDown).toBe(0)

  // The number that was free at the start is now taken, which proves that the account really
  // exists in the cloud.
  expect(await isFree(phones.free)).toBe(false)
  expect(told()).toBe("The phone number has been used for signup.")
  await cloud.signIn(phones.free, "Tessaly.1")
  expect(cloud.screens.open.at(-1)).toBe("welcomePage")
})

test("an account closes with a code from its phone, unless it still has devices", async () => {
  await cloud.signIn(phones.owner)
  // The owner's account still has devices, so the check rejects instead of answering false.
  await expect(CloudManager.CheckAccountLogout()).rejects.toMatchObject({ code: 2024 })

  await cloud.signIn(phones.newcomer)
  await CloudManager.CheckAccountLogout()
  await RequestAuthCode.getAuthCodeRequest(phones.newcomer)
  await closeAccount(phones.newcomer, await cloud.smsTo(phones.newcomer))
  expect(told()).toBe("This account has been cancelled.")
  expect(cloud.screens.open).toEqual(["loginPage"])
  // The name stays for the sign-in form, while the password is emptied.
  expect(logins.cloud.get()).toEqual({ username: phones.newcomer, passwd: "" })
  expect(await isRegistered(phones.newcomer)).toBe(false)
})

// Each row spoils one field of a form that is otherwise right, so the message can have only that
// cause.
test.each([
  [{ isAgree: false }, /checkboxes/],
  [{ phone: "1234567890" }, /valid phone number/],
  [{ code: "" }, /enter the verification code/],
  [{ code: "12345" }, /6-digit/],
  [{ password: "" }, /enter password/],
  [{ password: "onlyletters" }, /6-20 characters/],
])("the form with %j says what is wrong and asks nothing of the cloud", async (part, words) => {
  const form = new Registration()
  form.set({ phone: phones.free, code: "123456", password: "Tessaly.1", isAgree: true, ...part })
  // Counted before and after sending: an equal number means that the form stopped the mistake by
  // itself.
  const asked = cloud.asked()
  expect(await form.send()).toBe(false)
  expect(told()).toMatch(words)
  expect(cloud.asked()).toBe(asked)
})

test("without a connection nobody is told that an account is missing", async () => {
  cloud.phone.connect("none")
  // Undefined, not false: false would claim that the number has no account.
  expect(await isRegistered(phones.owner)).toBeUndefined()
  expect(told()).toBe("网络未连接，请检查")
  cloud.phone.connect("wifi")
  expect(await isRegistered(phones.owner)).toBe(true)
})
