import { CloudManager, mainland } from "../cloud/CloudManager.ts"
import { fetchDevices } from "../cloud/devices.ts"
import { closeTunnel, openTunnel } from "../cloud/tunnel.ts"
import { sleep } from "../clock.ts"
import { Failure, quietly, Refused } from "../failures.ts"
import { nasBase, tunnelEnd } from "../nas/address.ts"
import { APIManger } from "../nas/APIManger.ts"
import { NasClient } from "../nas/client.ts"
import { DeviceInfo, type StoredDevice } from "../nas/DeviceInfo.ts"
import { probe, resolveDomain } from "../nas/probe.ts"
import { NasSession } from "../nas/session.ts"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { AlarmInfo } from "./AlarmInfo.ts"
import { enterAccount } from "./cloudSignIn.ts"
import { enterSession, leadToFirstPool, rememberDevice } from "./enter.ts"
import { closeDevice, unwatched } from "./keepAlive.ts"
import { logins, type UserData } from "./logins.ts"
import { resetSession } from "./resetSession.ts"
import { loadNas, login, signInNas } from "./signInNas.ts"
import { storeLanLogin } from "./storeLanLogin.ts"

/** Signs in with the login that the last session left. False when there is none, or it is refused. */
export async function tryAutoLogin(): Promise<boolean> {
  const stored = logins.last.get()
  try {
    if (stored?.logType === 1) return await IPLogin(stored)
    if (stored?.logType === 0) return await CloudLogin(stored)
  } catch (error) {
    quietly(error)
  }
  return false
}

/** Milliseconds that the user looks at an empty screen for a NAS that takes its time. */
const patience = 1500

/**
 * The first page can do without the NAS at first: it shows the device as it was last, while the sign-in goes on.
 * A device that does not answer is shown as off, and the keep-alive signs in when it is back.
 */
async function IPLogin(stored: LanLogin): Promise<boolean> {
  const device = lastDevice()
  const session = sessionOf(stored, device)
  const connecting = connect(session)
  const isThere = await (device ? Promise.race([connecting, sleep(patience)]) : connecting)
  if (!isThere && !device) return false

  enterSession(session)
  AlarmInfo.load()
  const isLate = isThere === undefined
  const settle = (isThere: boolean) => {
    if (session.ended.aborted) return
    if (!isThere) return closeDevice(session)
    storeLanLogin(session)
    rememberDevice(session)
    if (isLate) leadToFirstPool(session)
  }
  if (isLate) void unwatched(() => connecting).then(settle, (error) => leaveRefused(session, error))
  else settle(isThere)
  return true
}

type LanLogin = Extract<UserData, { logType: 1 }>

function sessionOf({ username, passwd, IP, PORT, isDomainLogin, domainName }: LanLogin, device = new DeviceInfo()) {
  const address = { host: IP, port: PORT, domainName: isDomainLogin ? domainName : "" }
  const client = new NasClient(nasBase(address))
  client.setCookie("", username)
  return new NasSession({ address, client, password: passwd, device })
}

function lastDevice() {
  try {
    const device = DeviceInfo.fromJSON(JSON.parse(String(phone.settings.get("lastDevice"))) as StoredDevice)
    device.update({ isOpen: true })
    return device
  } catch {
    return undefined
  }
}

/** False when the NAS does not answer. One that says no is thrown as `Refused`. */
async function connect(session: NasSession): Promise<boolean> {
  const opening = openAgain(session)
  session.client.opening = opening.then(ignore, ignore)
  try {
    await opening
    await loadNas(session)
    return true
  } catch (error) {
    if (error instanceof Refused || !(error instanceof Failure)) throw error
    return false
  }
}

const ignore = () => {}

async function openAgain(session: NasSession) {
  const { client, password, address } = session
  const now = session.isDomain && (await resolveDomain(address.domainName))
  if (now) session.moveTo(now)
  await probe(session.address)
  await login(client, client.user, password)
}

/** The password was changed elsewhere. */
function leaveRefused(session: NasSession, error: unknown) {
  if (!(error instanceof Refused)) throw error
  if (!session.ended.aborted) resetSession({ to: "signIn", toast: S.loginInvalid })
}

/** Signs in to the cloud account and, when that works, to the device last used. */
async function CloudLogin(stored: Extract<UserData, { logType: 0 }>): Promise<boolean> {
  const { username, passwd, countryCode = mainland } = stored
  if (!username || !passwd) return false
  const cloud = await CloudManager.cloueLogin(username, passwd, countryCode)
  const devices = await fetchDevices([], cloud)
  enterAccount(cloud, devices)
  await reopenLastDevice().catch(quietly)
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
