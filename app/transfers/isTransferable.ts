import { phone } from "../phone.ts"
import { globalSetting } from "../session/globalSetting.ts"
import { S } from "../texts/S.ts"
import { toast } from "../ui/toasts.ts"

/** Whether transfers can be taken on now, be it to wait for Wi-Fi. The user is told what that means. */
export function isTransferable() {
  const connection = phone.connectivity.kind()
  if (connection === "none") {
    toast(S.networkError)
    return false
  }
  if (connection === "mobile") toast(globalSetting.allowFlow ? S.wifiNote2 : S.wifiNote1)
  return true
}
