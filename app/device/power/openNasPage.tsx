/*
 * Shows the bar while a woken NAS starts, then closes itself and tells how it went. `StartWait`
 * moves the bar and asks `isUp` about the address; the page only redraws as `percent` changes.
 * Whether the address has a domain name decides the times, the note and the last of the listed
 * reasons.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { pause } from "../../clock.ts"
import type { NasAddress } from "../../nas/address.ts"
import { S } from "../../texts/S.ts"
import { notice } from "../../ui/overlays.tsx"
import { page } from "../../ui/page.tsx"
import { toast } from "../../ui/toasts.ts"
import { isUp } from "./isUp.ts"
import { PowerWait, usePowerJob } from "./PowerWait.tsx"
import { StartWait } from "./StartWait.ts"

/** A NAS has got its wake-up packets; it needs some minutes. */
export const openNasPage = page<{ address: NasAddress }>(({ address }, screen) => (
  <Starting address={address} close={screen.close} />
))

const Starting = observer(function Starting({ address, close }: { address: NasAddress; close: () => void }) {
  const isDomain = address.domainName !== ""
  // Kept in state, as a new wait on each drawing would start again at 0. Without a domain the bar
  // gains one percent every 1.8 seconds and the first look comes at about 50; with one it is 3
  // seconds and about 80.
  const [wait] = useState(() => new StartWait(isDomain ? { full: 300, look: 240 } : { full: 180, look: 90 }))

  usePowerJob(async (signal) => {
    // When `signal` aborts, this rejects, and neither the closing nor the message below happens.
    const isStarted = await wait.run(() => isUp(address), signal)
    if (isStarted) await pause(2, signal)
    close()
    if (isStarted) toast(S.openNasSus)
    else void notice(reasons(isDomain))
  })
  return <PowerWait text={S.openNasNote} note={isDomain ? S.timeNote1 : S.timeNote2} percent={wait.percent} />
})

const reasons = (isDomain: boolean) =>
  [S.openNasFail, S.openNasFail1, S.openNasFail2, S.openNasFail4, S.openNasFail5].join("") +
  (isDomain ? `;${S.openNasFail6}` : S.sympol)

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    openNas: typeof openNasPage
  }
}
