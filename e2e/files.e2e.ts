/*
 * Takes one file through copying, renaming and deleting, starting each test at the file list. The
 * picker opens over that list and shows folders of the same names, so walkTo looks only inside the
 * dialog.
 */
import { beforeEach, test } from "vitest"
import { page, signedIn, tap, tick, told } from "./signedIn.ts"

signedIn("for each")
beforeEach(() => tap("File"))

/** In the picker, not in the list behind it. */
const walkTo = (name: RegExp) => page.getByRole("dialog").getByRole("button", { name }).click()

test("a file is copied into a folder that is made for it, renamed there and deleted", async () => {
  await tap("Add")
  await tap("New Folder")
  await page.getByRole("textbox").fill("100% #1")
  await tap("OK")
  await told("100% #1 Created success")

  await tick("House.svg")
  await tap("More")
  await tap("copy")
  await walkTo(/^Recipes/)
  // In the picker, Escape goes up from Recipes to the folder above, where the new one is.
  await page.keyboard.press("Escape")
  await walkTo(/^100% #1/)
  await tap("Copy Here")
  await told("Copied successfully")

  await tap("100% #1")
  await tick("House.svg")
  await tap("More")
  await tap("Rename")
  await page.getByRole("textbox").fill("a/b.svg")
  await tap("OK")
  await told("Cannot include/:'")
  // The wide "？" is another character than "?", and is allowed in a name.
  await page.getByRole("textbox").fill("家 & Haus？.svg")
  await tap("OK")

  await tick("家 & Haus？.svg")
  await tap("Delete")
  await tap("OK")
  await told("Deleted successfully")
  await told("No File")
})
