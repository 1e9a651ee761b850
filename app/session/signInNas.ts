import { runInAction } from "mobx"
import { Refused } from "../failures.ts"
import { nasBase, type NasAddress } from "../nas/address.ts"
import { encryptPassword } from "../nas/cipher.ts"
import { NasClient } from "../nas/client.ts"
import { DeviceInfo } from "../nas/DeviceInfo.ts"
import { ResultCode } from "../nas/records.ts"
import { NasSession, type SessionStart } from "../nas/session.ts"
import { logins } from "./logins.ts"
import { showFailure } from "./showFailure.ts"

interface SignIn {
  address: NasAddress
  user: string
  password: string
  /** For a device of the cloud account, which keeps the login as soon as the NAS has taken it. */
  device?: DeviceInfo
  tunnel?: SessionStart["tunnel"]
}

/**
 * Signs in to a NAS and reads what the app needs to know of it. The session that it gives is complete
 * and not yet in use, so a failure on the way leaves the one in use as it was.
 */
export async function signInNas({ address, user, password, device, tunnel }: SignIn): Promise<NasSession> {
  const client = new NasClient(nasBase(address))
  await login(client, user, password)
  if (device) logins.device(device.deviceSerial).set({ username: user, passwd: password })
  // Histories of a device behind the relay go by its serial: its address is this phone's own.
  const historyDevice = tunnel && ((await client.call("GET", "/cloud/info")).serial_no || device?.deviceSerial)
  const session = new NasSession(
    { address, client, password, tunnel, device: device ?? new DeviceInfo() },
    historyDevice ?? address.host,
  )
  const refusal = await loadNas(session)
  if (refusal) showFailure(refusal)
  return session
}

/** Opens a session on the NAS. A wrong name or password is thrown as `Refused`. */
export async function login(client: NasClient, user: string, password: string) {
  const reply = await new NasClient(client.base).call("POST", "/login", {
    body: { nasUser: user, nasPasswd: await encryptPassword(password) },
    timeout: [5, 10],
  })
  if (!reply.nasPassKey) throw new Refused(ResultCode.wrongPassword, "", reply)
  client.setCookie(reply.nasPassKey, reply.nasUser)
}

/**
 * Reads the device, its pools, and what its user may do.
 * Some firmware keeps the last two to itself: the app can do without them, and the refusal is given back.
 */
export async function loadNas(session: NasSession) {
  const { client } = session
  const account = { account_type: 1, account_name: client.user }
  const [, info, groups, pools, apps] = await Promise.all([
    client.call("GET", "/maintain/dashboard/info", { query: { page_no: 1, page_nr: 65535 } }),
    client.call("GET", "/maintain/sysupdate/dev/info"),
    client.call("GET", "/account/relation", { query: account }),
    client.call("GET", "/storage/pool/pools").catch(asRefusal),
    client.call("GET", "/account/app", { query: account }).catch(asRefusal),
  ])
  runInAction(() => {
    const { device } = session
    device.update({ deviceModel: info.dev_type, deviceVersion: info.soft_version, isOpen: true })
    // A device of the cloud account keeps the name that the account gave it.
    if (!device.deviceSerial) device.update({ deviceName: info.dev_name })
    if (!(pools instanceof Refused)) session.setPools(pools.pool_info_list)
    session.isAdministrator = groups.accounts.some((one) => one.account_name === "administrators" && one.join !== 0)
    if (!(apps instanceof Refused)) session.appPermission = apps.apps
  })
  return [pools, apps].find((reply) => reply instanceof Refused)
}

function asRefusal(error: unknown) {
  if (error instanceof Refused) return error
  throw error
}
