/*
 * Tests the first page as a way to a folder and as the place to wake a NAS. Pictures are sent
 * through the app, but one is then deleted straight on the disk, so that the page still offers
 * something that is gone.
 */
import { rmSync } from "node:fs"
import { join } from "node:path"
import { expect, test } from "vitest"
import { recordRequests } from "../testing/recordRequests.ts"
import { page, signedIn, stage, tap, told } from "./signedIn.ts"

signedIn("for each")

test("the first page leads to a folder, and shows at once what was sent there", async () => {
  await tap("Add")
  await tap("Personal Space")
  await page.getByLabel("Select: Recipes").click()
  await tap("add")
  await tap(/^Recipes/)
  await page.getByRole("heading", { name: "Recipes" }).waitFor()

  await tap("Add")
  const picker = page.waitForEvent("filechooser")
  await tap("Image")
  const buffer = await page.screenshot()
  // The same screenshot is sent twice under two names, which makes two entries.
  await (await picker).setFiles(["One.png", "Two.png"].map((name) => ({ name, mimeType: "image/png", buffer })))
  await tap("Home")
  await expect.poll(() => page.locator("li img[data-shown]").count()).toBe(2)

  // Done behind the app's back: it learns of the loss only when the picture is tapped.
  rmSync(join(stage.demo.nas.nas1.nas.shareRoot, "admin/Recipes/Two.png"))
  await tap("Two.png")
  await told("File has been deleted.")
})

test("a NAS that is off is woken from the first page", async () => {
  const { power } = stage.demo.nas.nas1.nas.machine
  // While the NAS runs, the app learns how to wake it.
  const { requests, stop } = recordRequests()
  // Counts how often the app has asked for the network interfaces. The NAS goes off only after the
  // second time, as the app could not ask any more afterwards.
  const looks = () => requests.filter(({ path }) => path.endsWith("/network/interface")).length
  await expect.poll(looks).toBeGreaterThan(1)
  stop()
  await power.set("off")
  await tap("Turn on immediately")
  await told("Device startup successful.")
  expect(power.state).toBe("on")
  await tap("Image")
})
