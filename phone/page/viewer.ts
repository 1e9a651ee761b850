/*
 * Opens a stored file in a browser tab, or downloads it when the host answers that it can't be
 * shown. The result is false only for a missing file; someone who cancels the dialog still gets
 * true.
 */
import type { Viewer } from "../contract.ts"
import { openTab } from "./browser.ts"
import { showSystemDialog } from "./dialogs.ts"
import { call, fileKey } from "./link.ts"
import { say } from "./words.ts"

export const openInViewer: Viewer["open"] = async ({ folder, name }) => {
  const found = await call("canShow", folder, name)
  if (found === "missing") return false
  // Encoded part by part, so that slashes still separate folders: "a b/c.jpg" in gallery becomes
  // "gallery/a%20b/c.jpg".
  const path = [folder, ...name.split("/")].map(encodeURIComponent).join("/")
  if (found === "no") {
    const link = document.createElement("a")
    link.href = `/open/${fileKey}/file/${path}`
    link.download = name.split("/").at(-1)!
    link.click()
    return true
  }
  const address = `/open/${fileKey}/view/${path}`
  // A browser opens no tab long after the tap, when the file took its time to arrive.
  if (!openTab(address)) {
    const file = name.split("/").at(-1)
    const buttons = { open: say("Open", "打开"), cancel: say("Cancel", "取消") }
    const answer = await showSystemDialog(say(`${file} is ready`, `${file}已就绪`), buttons)
    if (answer === "open") openTab(address)
  }
  return true
}
