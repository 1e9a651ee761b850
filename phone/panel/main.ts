/*
 * Starts the panel. The screen comes first because the controls act on it, and `listen` comes
 * last, when the controls and messages have registered their handlers.
 */
import { listen } from "../page/link.ts"
import { showDevices } from "./devices.ts"
import { showMessages } from "./messages.ts"
import { showPhoneControls } from "./controls.ts"
import { runScreen } from "./screen.ts"

const screen = runScreen()
showPhoneControls(screen)
showMessages()
void showDevices()

const handle = document.querySelector<HTMLButtonElement>("#handle")!
handle.addEventListener("click", () => {
  handle.ariaExpanded = String(handle.ariaExpanded !== "true")
})

listen()
