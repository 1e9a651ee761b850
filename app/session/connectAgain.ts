import { closeTunnel, openTunnel } from "../cloud/tunnel.ts"
import { Failure, Refused } from "../failures.ts"
import { nasBase } from "../nas/address.ts"
import { APIManger } from "../nas/APIManger.ts"
import { NasClient } from "../nas/client.ts"
import type { NasSession } from "../nas/session.ts"
import { S } from "../texts/S.ts"
import { wait } from "../ui/overlays.tsx"
import { resetSession } from "./resetSession.ts"
import { login } from "./signInNas.ts"

let underWay: Promise<void> | undefined

/** Checks a session behind the relay, and builds its tunnel anew when it has broken. One check at a time. */
export function connectAgain(session: NasSession) {
  return (underWay ??= check(session).finally(() => (underWay = undefined)))
}

async function check(session: NasSession) {
  const waiting = wait()
  try {
    const isThere = await session.client.isAlive([2, 2]).then(
      () => true,
      () => false,
    )
    if (!isThere && session === APIManger.session) await renewTunnel(session)
  } catch (error) {
    if (!(error instanceof Failure)) throw error
    if (session !== APIManger.session) return
    const isRefused = error instanceof Refused
    resetSession({ to: "deviceList", toast: isRefused ? S.connectFail1 : `${S.connectFail1},${S.stunFail}` })
  } finally {
    waiting.close()
  }
}

/** The user goes on where they were: only the way to the NAS is new. */
async function renewTunnel(session: NasSession) {
  const broken = session.tunnel
  const tunnel = await openTunnel(session.device.deviceSerial, session.password)
  const client = new NasClient(nasBase({ host: "127.0.0.1", port: String(tunnel.port) }))
  try {
    await login(client, session.user, session.password)
  } catch (error) {
    await closeTunnel(tunnel)
    throw error
  }
  if (session === APIManger.session) session.moveThrough(tunnel, client.key)
  await closeTunnel(session === APIManger.session ? broken : tunnel)
}
