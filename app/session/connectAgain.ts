import { closeTunnel, openTunnel } from "../cloud/tunnel.ts"
import { quietly, Refused } from "../failures.ts"
import { nasBase, tunnelEnd } from "../nas/address.ts"
import { APIManger } from "../nas/APIManger.ts"
import { NasClient } from "../nas/client.ts"
import type { NasSession } from "../nas/session.ts"
import { S } from "../texts/S.ts"
import { wait } from "../ui/overlays.tsx"
import { resetSession } from "./resetSession.ts"
import { login } from "./signInNas.ts"

/** Checks a session behind the relay. When its tunnel has broken, the user waits for a new one, or chooses a device again. */
export async function connectAgain(session: NasSession) {
  const waiting = wait()
  try {
    const isThere = await session.client.isAlive([2, 2]).then(
      () => true,
      () => false,
    )
    if (!isThere) await renewTunnel(session)
  } catch (error) {
    quietly(error)
    if (session !== APIManger.session) return
    const isRefused = error instanceof Refused
    resetSession({ to: "deviceList", toast: isRefused ? S.connectFail1 : `${S.connectFail1},${S.stunFail}` })
  } finally {
    waiting.close()
  }
}

const underWay = new WeakMap<NasSession, Promise<void>>()

/** Gives the session a new way to the same NAS, so that the user goes on where they were. One at a time. */
export function renewTunnel(session: NasSession) {
  const renewal = underWay.get(session) ?? renew(session).finally(() => underWay.delete(session))
  underWay.set(session, renewal)
  return renewal
}

async function renew(session: NasSession) {
  if (session.ended.aborted) return
  const broken = session.tunnel
  const tunnel = await openTunnel(session.device.deviceSerial, session.password)
  const client = new NasClient(nasBase(tunnelEnd(tunnel)))
  try {
    await login(client, session.user, session.password)
  } catch (error) {
    await closeTunnel(tunnel)
    throw error
  }
  if (session.ended.aborted) return closeTunnel(tunnel)
  session.moveThrough(tunnel, client.key)
  await closeTunnel(broken)
}
