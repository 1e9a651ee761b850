import type { NasAddress } from "../../nas/address.ts"
import { APIManger } from "../../nas/APIManger.ts"
import { probe, resolveDomain } from "../../nas/probe.ts"
import { gate } from "../../session/gate.ts"
import { TimeKeepAlive } from "../../session/keepAlive.ts"

/** With a session, a device that is back is signed in to at once. Else it only has to answer. */
export async function isUp(address: NasAddress) {
  const { session } = APIManger
  if (session) {
    await new TimeKeepAlive(session).check()
    return session.device.isOpen
  }
  if (!gate("connection")) return false
  const now = (address.domainName && (await resolveDomain(address.domainName))) || address
  return probe(now).then(
    (info) => info.connect_status === 0,
    () => false,
  )
}
