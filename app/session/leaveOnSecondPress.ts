import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { toast } from "../ui/toasts.ts"

let lastPress = -Infinity

/** The back key at the very first screen: a second press within a second ends the app. */
export function leaveOnSecondPress() {
  const now = performance.now()
  if (now - lastPress <= 1000) return phone.life.leave()
  lastPress = now
  toast(S.clickagain, "bottom", 1)
}
