import { makeAutoObservable, observableRef } from "mobx"
import { CloudManager } from "../cloud/CloudManager.ts"
import { fetchDevices } from "../cloud/devices.ts"
import { quietly } from "../failures.ts"
import { APIManger } from "../nas/APIManger.ts"
import { Relation } from "../nas/DeviceInfo.ts"
import type { NasSession } from "../nas/session.ts"
import { S } from "../texts/S.ts"
import { resetSession } from "./resetSession.ts"
import { loadNas } from "./signInNas.ts"

/** How many accounts the current device is shared with. What was counted for one session says nothing of the next. */
class ShareCount {
  private counted?: { session: NasSession; count: number }

  constructor() {
    makeAutoObservable<ShareCount, "counted">(this, { counted: observableRef })
  }

  get allShareNum() {
    return this.counted && this.counted.session === APIManger.session ? this.counted.count : 0
  }

  set(count: number, session = APIManger.current) {
    this.counted = { session, count }
  }

  /** Asks the cloud, which counts for the owner only. Without an answer the count stays. */
  async read(session: NasSession) {
    const { device } = session
    if (!CloudManager.session || device.deviceRelation !== Relation.owner) return
    const shares = await CloudManager.getAllShareRecord(device.deviceSerial).catch(quietly)
    if (shares) this.set(shares.filter((one) => one.shareType === 1).length, session)
  }
}

export const shareCount = new ShareCount()

/** Brings what the app knows of the device up to date. In a cloud session it may turn out that the device is gone. */
export async function update(session: NasSession) {
  if (!session.isOnline) return
  await loadNas(session)
  if (CloudManager.session && (await updateDevice())) {
    await shareCount.read(session)
    CloudManager.setAccount(await CloudManager.getAccount())
  }
}

/** Brings the list of the account's devices up to date, and gives it. */
export async function refreshDevices() {
  const account = CloudManager.session
  const devices = account ? await fetchDevices(APIManger.devices) : []
  if (account && CloudManager.session?.token === account.token) APIManger.setDevices(devices)
  return devices
}

/**
 * The same before a choice among the devices. False when the current one is no longer among them:
 * the user then stands before the list of the others.
 */
export async function updateDevice() {
  if (!CloudManager.session) return true
  await refreshDevices()
  const { session, devices } = APIManger
  if (!session?.isTunnelled || devices.includes(session.device)) return true
  resetSession({ to: "deviceList", toast: S.curHasDelete })
  return false
}
