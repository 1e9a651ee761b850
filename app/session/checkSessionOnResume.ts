/*
 * Looks after the session in use when the app returns: a tunnelled one is left to `connectAgain`,
 * while one in the local network is asked briefly and gets a full check only when it is no longer
 * known.
 */
import { TimedOut, Unreachable } from "../failures.ts"
import { APIManger } from "../nas/APIManger.ts"
import { checkIsReturn } from "./checkIsReturn.ts"
import { connectAgain } from "./connectAgain.ts"
import { closeDevice, TimeKeepAlive } from "./keepAlive.ts"

/** The app is in front again: does the NAS still know the session? */
export async function checkSessionOnResume() {
  const { session } = APIManger
  // `closeDevice` sets this to false, so a device already shown as off is left to the keep-alive.
  if (!session?.isConnectSus) return
  if (session.isTunnelled) {
    if (!(await checkIsReturn())) await connectAgain(session)
    return
  }
  try {
    const isAlive = await session.client.isAlive([0.5])
    if (!isAlive && !session.ended.aborted) await new TimeKeepAlive(session).check()
  } catch (error) {
    // A timeout shows the device as off at once; an unreachable one is left as it is for the next
    // round of the keep-alive.
    if (error instanceof TimedOut) closeDevice(session)
    else if (!(error instanceof Unreachable)) throw error
  }
}
