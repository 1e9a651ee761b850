import { CloudManager, mainland } from "../cloud/CloudManager.ts"
import { fetchDevices } from "../cloud/devices.ts"
import { closeTunnel, openTunnel } from "../cloud/tunnel.ts"
import { Failure, Refused } from "../failures.ts"
import { nasBase, tunnelEnd, type NasAddress } from "../nas/address.ts"
import { APIManger } from "../nas/APIManger.ts"
import { NasClient } from "../nas/client.ts"
import { DeviceInfo, type StoredDevice } from "../nas/DeviceInfo.ts"
import { probe, resolveDomain } from "../nas/probe.ts"
import { NasSession } from "../nas/session.ts"
import { phone } from "../phone.ts"
import { AlarmInfo } from "./AlarmInfo.ts"
import { enterAccount } from "./cloudSignIn.ts"
import { closeDevice } from "./keepAlive.ts"
import { enterSession } from "./enter.ts"
import { logins, type UserData } from "./logins.ts"
import { signInNas } from "./signInNas.ts"
import { storeLanLogin } from "./storeLanLogin.ts"

/** Signs in with the login that the last session left. False when there is none, or it is refused. */
export async function tryAutoLogin(): Promise<boolean> {
  const stored = logins.last.get()
  try {
    if (stored?.logType === 1) return await IPLogin(stored)
    if (stored?.logType === 0) return await CloudLogin(stored)
  } catch (error) {
    if (!(error instanceof Failure)) throw error
  }
  return false
}

async function IPLogin(stored: Extract<UserData, { logType: 1 }>): Promise<boolean> {
  const known: NasAddress = {
    host: stored.IP,
    port: stored.PORT,
    domainName: stored.isDomainLogin ? stored.domainName : "",
  }
  const address = (known.domainName && (await resolveDomain(known.domainName))) || known
  const isThere = await probe(address).then(
    () => true,
    () => false,
  )
  const session = isThere
    ? await signInNas({ address, user: stored.username, password: stored.passwd }).catch((error) => {
        if (error instanceof Refused) throw error
        return offlineSession(address, stored)
      })
    : offlineSession(address, stored)
  if (!session) return false
  enterSession(session)
  if (!session.device.isOpen) closeDevice(session)
  storeLanLogin(session)
  AlarmInfo.load()
  return true
}

/** The NAS does not answer: the app starts with the device as it was last, and the keep-alive signs in when it is back. */
function offlineSession(address: NasAddress, { username, passwd }: { username: string; passwd: string }) {
  const device = lastDevice()
  if (!device) return null
  const client = new NasClient(nasBase(address))
  client.setCookie("", username)
  return new NasSession({ address, client, password: passwd, device })
}

function lastDevice() {
  try {
    return DeviceInfo.fromJSON(JSON.parse(String(phone.settings.get("lastDevice"))) as StoredDevice)
  } catch {
    return undefined
  }
}

/** Signs in to the cloud account and, when that works, to the device last used. */
async function CloudLogin(stored: Extract<UserData, { logType: 0 }>): Promise<boolean> {
  const { username, passwd, countryCode = mainland } = stored
  if (!username || !passwd) return false
  const cloud = await CloudManager.cloueLogin(username, passwd, countryCode)
  const devices = await fetchDevices([], cloud)
  enterAccount(cloud, devices)
  await reopenLastDevice().catch((error) => {
    if (!(error instanceof Failure)) throw error
  })
  return true
}

async function reopenLastDevice() {
  const serial = String(phone.settings.get("curDeviceSerial") ?? "")
  const device = APIManger.devices.find((one) => one.deviceSerial === serial)
  const login = logins.device(serial).get()
  if (!device || !login) return
  const tunnel = await openTunnel(serial, login.passwd)
  try {
    const { username: user, passwd: password } = login
    enterSession(await signInNas({ address: tunnelEnd(tunnel), user, password, device, tunnel }))
  } catch (error) {
    await closeTunnel(tunnel)
    throw error
  }
}
