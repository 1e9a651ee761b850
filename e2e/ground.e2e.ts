/*
 * Tests what the rest of the app stands on: signing in and out, mistakes in the sign-in, a NAS
 * that goes off, and the phone around the app. Each test gets a fresh stage, so that no login or
 * setting is left from the one before. Most use the app on its own page; the last opens the
 * phone's page and reaches the app through its frame.
 */
import type { Page } from "playwright-core"
import { afterEach, beforeEach, expect, test } from "vitest"
import { setStage, type Stage } from "./harness.ts"

let stage: Stage
beforeEach(async () => {
  stage = await setStage({ timeScale: 20 })
})
afterEach(() => stage.close())

/**
 * Only what a page and a frame both offer, so that the helpers work for the app alone and inside
 * the phone.
 */
type Place = Pick<Page, "getByText" | "getByRole">
const home = (page: Place) => page.getByText("Recent Files").waitFor()
const signInPage = (page: Place) => page.getByRole("button", { name: "Next" }).waitFor()

test("a new user signs in, is back after a reload, and signs out for good", async () => {
  const page = await stage.open()
  await stage.signIn(page)
  await home(page)
  await page.reload()
  await home(page)

  await page.getByRole("navigation").getByRole("button").last().click()
  await page.getByRole("button", { name: "Log Out" }).click()
  await page.getByRole("dialog").getByRole("button", { name: "OK" }).click()
  await signInPage(page)
  // The form alone could still hide a kept login; after the reload the app would find it again.
  await page.reload()
  await signInPage(page)
})

test("a wrong port and a wrong password are told, and can be mended", async () => {
  const page = await stage.open()
  const { address, password } = stage.demo.network.signIn
  await page.getByLabel("Please enter the device address.").fill(address)
  // The address is right and only the port is wrong, so the message must come from the failed
  // connection.
  await page.getByLabel("Please enter a port number").fill("81")
  await page.getByRole("checkbox").check()
  await page.getByRole("button", { name: "Next" }).click()
  await page.getByText("Network, IP, or port error").waitFor()

  // Fills in the whole address form again, which also puts the right port in place of 81.
  await stage.signIn(page, "amy", "guess")
  await page.getByText("Incorrect username or password").waitFor()
  // Only the password is typed again; the user name must still be in its field.
  await page.getByLabel("Please enter the password.").fill(password)
  await page.keyboard.press("Enter")
  await home(page)
})

test("a NAS that goes off is shown as off, and is back by itself", async () => {
  const page = await stage.open()
  await stage.signIn(page)
  await home(page)
  const { machine } = stage.demo.nas.nas1.nas
  await machine.power.set("off")
  const wakeUp = page.getByRole("button", { name: "Turn on immediately" })
  await wakeUp.waitFor()
  await machine.power.set("on")
  // Nobody taps the button. It has to go away because the app notices by itself that the NAS is
  // back.
  await wakeUp.waitFor({ state: "detached" })
})

test("the phone around the app: its language, its connection and its back key", async () => {
  const context = await stage.browser.newContext({ locale: "en-US", reducedMotion: "reduce" })
  const phone = await context.newPage()
  // Gathers what the console reports as errors from before the page loads, and is checked at the
  // very end, so that one in any step fails the test.
  const errors: string[] = []
  phone.on("console", (message) => message.type() === "error" && errors.push(message.text()))
  await phone.goto(stage.url)
  const app = phone.frameLocator("#app")
  await signInPage(app)

  await phone.getByLabel("Language").selectOption("简体中文")
  await app.locator("html[lang=zh-Hans]").waitFor()
  // Found by its Chinese name, so it also shows that the change of language has reached the app.
  const next = app.getByRole("button", { name: "下一步" })
  await phone.getByLabel("Connection", { exact: true }).selectOption("No connection")
  await app.getByLabel("请输入设备地址").fill("192.0.2.11")
  await app.getByLabel("请输入端口").fill("80")
  await app.getByRole("checkbox").check()
  await next.click()
  await app.getByText("网络错误").waitFor()

  // Two presses of the back key leave the app; its button on the phone then opens it again at the
  // sign-in form.
  const back = phone.getByRole("button", { name: "Back key" })
  await back.click()
  await back.click()
  await phone.getByRole("button", { name: "Tessaly" }).click()
  await next.waitFor()
  expect(errors).toEqual([])
})
