/*
 * Plays through albums in a real browser: making and filling one, paging through its days, and
 * looking at a shared one. Before each test the album page is opened, and waiting for the Islands
 * album makes sure that its list has come. Mouse gestures stand in for fingers: hold for a long
 * press and swipe for a drag.
 */
import { beforeEach, expect, test } from "vitest"
import { button, page, signedIn, tap, told } from "./signedIn.ts"

signedIn("for each")
beforeEach(async () => {
  await tap("Album")
  await button(/^Islands/).waitFor()
})

/**
 * The right button asks for the context menu, which a long press does on a touch screen.
 */
const hold = (name: string | RegExp) => button(name).click({ button: "right" })

/** Over the middle of the screen, as a finger does. */
async function swipe(across: number) {
  // Starts at half of the harness's screen width of 390. An `across` of 160 ends at 355, in eight
  // moves of 20 pixels rather than one jump.
  await page.mouse.move(195, 500)
  await page.mouse.down()
  await page.mouse.move(195 + across, 505, { steps: 8 })
  await page.mouse.up()
}

test("a new album is filled from the NAS, gets a cover and is found again from the first page", async () => {
  await tap("Create an album")
  // A space, "#", "%" and a character outside ASCII: a name that breaks wherever it gets into an
  // address without being encoded.
  await page.getByRole("textbox").fill("家 #1 100%")
  await tap("Created")
  await told("Created successfully")
  await tap(/^家 #1 100%/)
  await tap("Add")
  await tap("NAS")
  await tap("Personal Space")
  await tap(/^Photos/)
  await page.getByText("Select All").click()
  await tap("OK")
  await told("Copied successfully")

  await hold("Fireworks.jpg")
  await tap("More")
  await tap("set as cover")
  await told("Operation succeeded.")
  // Now it stands at the top of the page as well.
  await expect.poll(() => page.locator('img[src*="Fireworks.jpg"]').count()).toBeGreaterThan(1)

  await tap("More")
  await tap("create a homepage shortcut")
  await tap("Back")
  await tap("Home")
  await tap(/^家 #1 100%/)
  await button("Fireworks.jpg").waitFor()
})

test("the pager goes through the days of an album, plays its videos and ends at its ends", async () => {
  const title = page.locator("main h1").last()
  await tap(/^Islands/)
  await tap("Low flight.mp4")
  await tap("Play")
  // A position beyond 0.2 shows that the film really runs, not just that its slider is there.
  await expect.poll(async () => Number(await page.getByRole("slider").inputValue())).toBeGreaterThan(0.2)
  // To the right goes back. The second swipe finds nothing before the first photo, and the title
  // after a single swipe to the left shows that it moved nothing.
  await swipe(160)
  await expect.poll(() => title.textContent()).toBe("The ferry home.jpg")
  await swipe(160)
  await told("This is already the first photo.")
  await swipe(-160)
  await expect.poll(() => title.textContent()).toBe("Low flight.mp4")
})

test("one swipe away are the albums that are shared", async () => {
  await swipe(-200)
  await tap(/^Mountains/)
  await hold("Morning mist.jpg")
  // The whole list is compared, so that an action too many, such as one to delete, fails as well.
  expect(await page.getByRole("toolbar").getByRole("button").allTextContents()).toEqual(["copy", "Download", "details"])
})
