import type { Phone } from "../phone/contract.ts"

/** The phone this app runs on. Set once, before anything else of the app runs. */
export let phone: Phone

export function runOn(current: Phone) {
  phone = current
}

/** Whether requests make sense: over Wi-Fi or mobile data. */
export function isConnected() {
  const kind = phone.connectivity.kind()
  return kind === "wifi" || kind === "mobile"
}
