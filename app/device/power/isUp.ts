import type { NasAddress } from "../../nas/address.ts"
import { APIManger } from "../../nas/APIManger.ts"
import { probe, resolveDomain } from "../../nas/probe.ts"
import { isConnected } from "../../phone.ts"
import { TimeKeepAlive } from "../../session/keepAlive.ts"
import { S } from "../../texts/S.ts"
import { toast } from "../../ui/toasts.ts"

/** With a session, a device that is back is signed in to at once. Else it only has to answer. */
export async function isUp(address: NasAddress) {
  const { session } = APIManger
  if (session) {
    await new TimeKeepAlive(session).check()
    return session.device.isOpen
  }
  if (!isConnected()) toast(S.networkError)
  const now = (address.domainName && (await resolveDomain(address.domainName))) || address
  return probe(now).then(
    (info) => info.connect_status === 0,
    () => false,
  )
}
