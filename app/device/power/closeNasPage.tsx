import { pause } from "../../clock.ts"
import { Failure, quietly, Refused, TimedOut, Told } from "../../failures.ts"
import { APIManger, nas } from "../../nas/APIManger.ts"
import type { NasSession } from "../../nas/session.ts"
import { isConnected } from "../../phone.ts"
import { closeDevice } from "../../session/keepAlive.ts"
import { refreshDevices } from "../../session/refresh.ts"
import { resetSession } from "../../session/resetSession.ts"
import { showFailure } from "../../session/showFailure.ts"
import { S } from "../../texts/S.ts"
import { navigator } from "../../ui/navigator.ts"
import { page } from "../../ui/page.tsx"
import { toast } from "../../ui/toasts.ts"
import { PowerWait, usePowerJob } from "./PowerWait.tsx"

/** Switches the device off. Leaving the page doesn't stop that. */
export const closeNasPage = page((_, screen) => <Closing close={screen.close} />)

function Closing({ close }: { close: () => void }) {
  usePowerJob(async () => {
    if (!(await closeNas())) close()
  })
  return <PowerWait text={`${S.closing}~`} />
}

/** False when the device stays on, of which the user has been told. */
export async function closeNas() {
  const { current } = APIManger
  try {
    if (!isConnected()) throw new Told(S.networkError)
    await switchOff(current)
  } catch (error) {
    showFailure(error)
    return false
  }
  await (current.isTunnelled ? leaveDevice() : showAsOff(current))
  return true
}

/**
 * A device that doesn't answer has gone down before it could. Behind the relay an answer gets lost for other reasons
 * too, so there it is told twice.
 */
async function switchOff({ isTunnelled }: NasSession) {
  const lost = (await sendOrder()) && isTunnelled && (await sendOrder())
  if (lost && !(lost instanceof TimedOut)) throw new Told(S.operateFail)
}

/** Gives the failure that kept the answer away. */
function sendOrder() {
  const order = nas.call("POST", "/syscfg/dev/operation", { body: { operation: 0 }, timeout: [5, 5] })
  return order.then(
    () => undefined,
    (error: unknown) => {
      if (error instanceof Refused || !(error instanceof Failure)) throw error
      return error
    },
  )
}

async function showAsOff(session: NasSession) {
  await pause(8)
  if (session.ended.aborted) return
  closeDevice(session)
  navigator.popToFirst()
  toast(S.hasClose)
}

/** The cloud account stays; its user can go on with another device. */
async function leaveDevice() {
  await refreshDevices().catch(quietly)
  resetSession({ to: "deviceList", toast: S.closeNote, logins: "forget" })
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    closeNas: typeof closeNasPage
  }
}
