import { reaction } from "mobx"
import { CloudManager } from "../cloud/CloudManager.ts"
import { poll } from "../clock.ts"
import type { NasSession } from "../nas/session.ts"
import { isConnected, phone } from "../phone.ts"
import { connectAgain } from "../session/connectAgain.ts"
import { gate } from "../session/gate.ts"
import { quietly } from "../failures.ts"
import { resetSession } from "../session/resetSession.ts"
import { showFailure } from "../session/showFailure.ts"
import { wake } from "../session/wake.ts"
import { S } from "../texts/S.ts"
import { haveNewVersion, versionSub } from "../ui/inputRules.ts"
import { confirm } from "../ui/overlays.tsx"
import { toast } from "../ui/toasts.ts"
import type { Home } from "./Home.ts"

/** What the home page looks after for as long as its session lasts. Nothing here keeps the user waiting. */
export function watchOver(home: Home, signal: AbortSignal) {
  const { session } = home
  if (session.isOnline) recommendFirmware(session.device.deviceVersion)
  void phone.permissions.request(phone.permissions.systemRelease < 13 ? "storage" : "photos")
  welcomeBack(home, signal)
  if (session.isTunnelled) {
    watchAccount(home, signal)
    watchConnection(session, signal)
  } else wake.refresh(session).catch(quietly)
}

/** "QV-M3701.10.15.3" and all later releases can do what this app asks of them. */
export function isOldFirmware(version: string) {
  const release = versionSub(version)
  return release !== "0" && !haveNewVersion(release, "10.15")
}

function recommendFirmware(version: string) {
  if (isOldFirmware(version)) void confirm({ text: S.updataNasVersion, ok: S.hasKnown })
}

/** The keep-alive has found a device again that was off. */
function welcomeBack(home: Home, signal: AbortSignal) {
  const { session } = home
  const greet = (isOpen: boolean) => {
    if (!isOpen || session.isUnwatched) return
    home.show("home")
    toast(S.connectSus)
  }
  reaction(() => session.device.isOpen, greet, { signal })
}

/** Every 15 seconds, but for the Me tab: does the cloud account still exist? */
function watchAccount(home: Home, signal: AbortSignal) {
  let round = new AbortController()
  const begin = (isWatched: boolean) => {
    round.abort()
    round = new AbortController()
    if (isWatched) void poll(15, () => checkAccount(home.session), AbortSignal.any([signal, round.signal]))
  }
  reaction(() => home.tab !== "me", begin, { signal, fireImmediately: true })
}

export async function checkAccount(session: NasSession) {
  if (!gate("connection")) return
  if (!CloudManager.session || !session.isConnectSus) return
  try {
    const isRegistered = await CloudManager.checkAccountRegister(CloudManager.session.account.phone)
    if (isRegistered || session.ended.aborted) return
    resetSession({ to: "signIn", toast: S.hasUnRegist, logins: "signOut" })
  } catch (error) {
    showFailure(error)
  }
}

/** Once the phone has a connection again, the tunnel may need to be built anew. */
function watchConnection(session: NasSession, signal: AbortSignal) {
  let wasConnected = isConnected()
  const stop = phone.connectivity.onChange(() => {
    if (!wasConnected && isConnected()) void connectAgain(session)
    wasConnected = isConnected()
  })
  signal.addEventListener("abort", stop)
}
