/*
 * Follows one new user through the whole way in, on the page of the phone that surrounds the app.
 * The app itself runs in the frame #app, while the text messages appear outside it, so the helpers
 * look into the frame and only the verification code is read from the outer page. The steps build
 * on one another: account, device, storage pool, and then a picture that must outlive a reload.
 */
import type { Page } from "playwright-core"
import { afterEach, beforeEach, test } from "vitest"
import { phones } from "../demo/cloud/demo-data.ts"
import { setStage, type Stage } from "./harness.ts"

const password = "Tessaly.1"

let stage: Stage
let page: Page
beforeEach(async () => {
  stage = await setStage()
  // Wider than the phone's screen, as the page shows more than the app, such as the messages.
  const window = { width: 1100, height: 940 }
  page = await stage.browser.newPage({ viewport: window, locale: "en-US", reducedMotion: "reduce" })
  page.setDefaultTimeout(15_000)
  await page.goto(stage.url)
})
// Each test has a stage of its own, and its processes and folders would stay behind if it were not
// closed.
afterEach(() => stage.close())

/** The screen or dialog in front; those behind it are still in the page. */
const front = () => page.frameLocator("#app").locator("[data-state=top], dialog")
/**
 * Several buttons may have the same name; the last one in the page is meant.
 */
const tap = (name: string | RegExp) => front().getByRole("button", { name, exact: true }).last().click()
const type = (field: string, text: string) => front().getByLabel(field, { exact: true }).fill(text)
const tick = (name: string | RegExp) => front().getByRole("checkbox", { name }).check()
const stand = (heading: string) => front().getByRole("heading", { name: heading }).waitFor()

/** A picture that has come shows itself in the list of files. */
const seePicture = async (name: string) => {
  await tap("File")
  const entry = front().getByRole("button", { name }).filter({ visible: true })
  await entry.locator("img[data-shown]").waitFor()
}

test("a new user registers, adds a NAS, keeps a picture on it through the tunnel, and is back at the next start", async () => {
  await tap("Cirrex Login")
  await tap("China +86")
  await tap("Sign Up")
  await type("Enter mobile phone number.", phones.free)
  await tap("Send Code")
  const message = await page.locator("#messages").getByText("Your verification code").textContent()
  // Takes the six digits after "code is", so "code is 123456" gives "123456". A message without
  // them stops the test here.
  await type("Enter the verification code.", /code is (\d{6})/.exec(message!)![1]!)
  await type("Please enter the password.", password)
  await tick(/agree/)
  await tap("Complete")

  await stand("Welcome to NAS")
  await type("Please enter the password.", password)
  await tick(/agree/)
  await tap("Next")
  await stand("Welcome to Tessaly")
  await tap("Add device")
  await tick(/Birch/)
  await tap("Confirm")
  await tap("Complete")

  await stand("My Devices")
  await tap(/^Birch/)
  await type("Name", stage.demo.network.signIn.user)
  await type("Password", stage.demo.network.signIn.password)
  await tap("Login")
  await type("Storage Pool Name", "pool1")
  await tick(/SATA-1/)
  await tap("Complete")

  await tap("File")
  await tap("Add")
  // The wait begins before the tap that opens the chooser, since an event that has already fired
  // would be missed. It is awaited only after the tap.
  const picker = page.waitForEvent("filechooser")
  await tap("Image")
  // A screenshot is a valid PNG at hand, so no picture file has to be kept for the test.
  await (await picker).setFiles({ name: "First.png", mimeType: "image/png", buffer: await page.screenshot() })
  await seePicture("First.png")

  // Loads the app anew without signing in again, so both the login and the picture must come from
  // what was kept.
  await page.reload()
  await front().getByRole("button", { name: "Birch" }).waitFor()
  await seePicture("First.png")
})
