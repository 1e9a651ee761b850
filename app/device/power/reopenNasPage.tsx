/*
 * Waits for a NAS that is restarting and tells whether it came back. The kind of connection
 * decides the times, the note and the way of looking. A directly reached device is signed in to
 * again by `isUp`, and the page just closes. A tunnelled one is only tried for a new tunnel;
 * whatever comes of it, the session is reset and the user lands on the device list.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { closeTunnel, openTunnel } from "../../cloud/tunnel.ts"
import { quietly } from "../../failures.ts"
import { APIManger } from "../../nas/APIManger.ts"
import type { NasSession } from "../../nas/session.ts"
import { closeDevice } from "../../session/keepAlive.ts"
import { refreshDevices } from "../../session/refresh.ts"
import { resetSession } from "../../session/resetSession.ts"
import { S } from "../../texts/S.ts"
import { page } from "../../ui/page.tsx"
import { toast } from "../../ui/toasts.ts"
import { isUp } from "./isUp.ts"
import { PowerWait, usePowerJob } from "./PowerWait.tsx"
import { StartWait } from "./StartWait.ts"

/** The device has accepted to restart. */
export const reopenNasPage = page((_, screen) => <Restarting close={screen.close} />)

/**
 * The notes are functions, so their texts are read when the page is drawn and not when the module
 * loads. Between the first look and the full bar lie 30, 60 and 25 seconds.
 */
const kinds = {
  tunnelled: { times: { full: 230, look: 200 }, note: () => S.timeNote2 },
  domain: { times: { full: 300, look: 240 }, note: () => S.timeNote1 },
  address: { times: { full: 140, look: 115 }, note: () => S.timeNote },
}

const Restarting = observer(function Restarting({ close }: { close: () => void }) {
  // Held from the first drawing on, so the job and the notes keep to the device that restarts even
  // if `APIManger.current` changes.
  const [session] = useState(() => APIManger.current)
  const { times, note } = kinds[session.isTunnelled ? "tunnelled" : session.isDomain ? "domain" : "address"]
  const [wait] = useState(() => new StartWait(times))

  usePowerJob(async (signal) => {
    closeDevice(session)
    const isStarted = await wait.run(() => (session.isTunnelled ? isReachable(session) : isUp(session.address)), signal)
    if (session.isTunnelled) {
      await refreshDevices().catch(quietly)
      // Returns before `close()`: here the reset decides which screen comes next.
      return resetSession({ to: "deviceList", toast: isStarted ? S.pleaseLoginAgain : S.serverErr1, logins: "forget" })
    }
    // A device that takes longer shows as off, and the keep-alive goes on looking for it.
    close()
    toast(isStarted ? S.reopenSus : S.serverErr1)
  })
  return <PowerWait text={S.reopenNote} note={note()} percent={wait.percent} />
})

async function isReachable({ device, password }: NasSession) {
  try {
    // The tunnel is only a trial and is closed at once. If either step fails, the device counts as
    // not back yet.
    await closeTunnel(await openTunnel(device.deviceSerial, password))
    return true
  } catch (error) {
    // Throws on whatever is no `Failure`, so a mistake in the app ends the wait instead of passing
    // for a silent device.
    quietly(error)
    return false
  }
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    reopenNas: typeof reopenNasPage
  }
}
