import type { NasAddress } from "../nas/address.ts"
import { S } from "../texts/S.ts"
import { navigator } from "../ui/navigator.ts"
import { toast } from "../ui/toasts.ts"
import { busy } from "./busy.ts"
import { wake } from "./wake.ts"

/** Wakes a NAS that is off and shows how it starts, until the user is back. False when there is no way to wake it. */
export async function startNas(address: NasAddress) {
  if (!wake.read(address)?.isCanWake) {
    toast(address.domainName ? S.notSupportOpen2 : S.notSupportOpen1)
    return false
  }
  const isSent = await busy(async () => {
    await wake.send(address)
    return true
  })
  if (isSent) await navigator.openRoute("openNas", { address })
  return isSent === true
}
