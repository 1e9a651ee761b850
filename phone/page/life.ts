/*
 * Turns events of the window and document into the app's callbacks for going back, visibility and
 * leaving.
 */
import type { Life } from "../contract.ts"
import { isSystemDialogOpen } from "./dialogs.ts"

/** What the panel and the page say to one another, as events of the app's window. */
export const backEvent = "phone-back"
export const leaveEvent = "phone-leave"

export function createLife(language: string): Life {
  const listeners: (() => void)[] = []
  // An open system dialog swallows the step back. Otherwise only the newest listener hears it.
  const back = () => isSystemDialogOpen() || listeners.at(-1)?.()
  window.addEventListener(backEvent, back)
  window.addEventListener("keydown", (event) => {
    // While text is being composed, Escape belongs to the input method.
    if (event.key === "Escape" && !event.isComposing && !event.defaultPrevented) back()
  })
  return {
    languages: language ? [language] : navigator.languages,
    onBack(listener) {
      listeners.push(listener)
      return () => {
        const place = listeners.lastIndexOf(listener)
        // Without the check, a second call would get -1 and splice would remove the last listener.
        if (place >= 0) listeners.splice(place, 1)
      }
    },
    onVisible(listener) {
      const tell = () => listener(document.visibilityState === "visible")
      document.addEventListener("visibilitychange", tell)
      return () => document.removeEventListener("visibilitychange", tell)
    },
    leave() {
      // The result is false when a listener prevented the default; then the page stays.
      if (window.dispatchEvent(new Event(leaveEvent, { cancelable: true }))) location.replace("about:blank")
    },
  }
}
