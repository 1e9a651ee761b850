import { APIManger } from "../nas/APIManger.ts"
import { isConnected, phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { toast } from "../ui/toasts.ts"
import { globalSetting } from "./globalSetting.ts"

/** What must hold before a control acts, with the words for when it doesn't. */
const conditions = {
  connection: { holds: isConnected, text: () => S.networkError },
  wifi: { holds: () => phone.connectivity.kind() === "wifi", text: () => S.pleaseCheckWIFI },
  privacy: { holds: () => globalSetting.openPrivacy, text: () => S.modifyPrivacy },
  device: { holds: () => APIManger.session?.isOnline === true, text: () => S.nasOfflineRemind },
}

/** True when all conditions hold; else the first that fails is told. */
export function gate(...names: (keyof typeof conditions)[]) {
  const failed = names.find((name) => !conditions[name].holds())
  if (failed) toast(conditions[failed].text())
  return !failed
}
