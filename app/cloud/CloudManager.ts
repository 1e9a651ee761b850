/*
 * Sends the requests of the cloud account service and keeps the session that they draw on. The
 * public methods name a path and a body; `call` fills in host and token from the session unless
 * told otherwise, `post` sends, and `call` then checks the code in the reply. Signing in takes two
 * steps: `cloueLogin` builds a session without storing it, and `use` puts it in force.
 * Registering, resetting a password and the other requests with a `verifyGuid` need the value that
 * `verifyAuthCode` returns.
 */
import { makeAutoObservable, observableRef } from "mobx"
import { CloudRefused, Told, Unreachable } from "../failures.ts"
import { answered } from "../nas/client.ts"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { digest, signInDigest } from "./digest.ts"
import {
  CloudCode,
  type CloudAccount,
  type CloudDevice,
  type CloudReply,
  type ConnectionData,
  type DeviceShare,
} from "./records.ts"

/**
 * Compared as a string with the session's `countryCode`. It decides which host a sign-in and the
 * keep-alive go to, and the form of the host that the relay gets.
 */
export const mainland = "86"

/** A signed-in cloud account: its token, and the host that keeps it. */
export interface CloudSession {
  token: string
  countryCode: string
  /** Without a scheme. */
  host: string
  /** What the user typed to sign in. */
  username: string
  /** Kept in memory only: pages ask for it before they remove a device. */
  password: string
  account: CloudAccount
}

/**
 * What a request may override. A host or token left out falls back to the session, but an empty
 * token counts as given and sends none.
 */
interface Sending {
  host?: string
  token?: string
  body?: object
  /** The reply's own words, where only they tell success. */
  message?: string
}

/** The only client of the cloud account service. Throws `CloudRefused`, `TimedOut` or `Unreachable`. */
class Cloud {
  /** Null while the app works without the cloud. */
  session: CloudSession | null = null

  constructor() {
    // The session is tracked by reference only: observers notice a new object in `session`, not a
    // change inside the one that is there.
    makeAutoObservable(this, { session: observableRef })
  }

  use(session: CloudSession | null) {
    this.session = session
  }

  setAccount(changes: Partial<CloudAccount>) {
    // Copies both levels instead of writing into them, since only a new session object reaches
    // observers. Without a session the changes are dropped.
    if (this.session) this.session = { ...this.session, account: { ...this.session.account, ...changes } }
  }

  /** Signs in and gives the new session; the one in use stays until `use`. */
  async cloueLogin(username: string, password: string, countryCode: string): Promise<CloudSession> {
    // The same body serves both the regional lookup and the token request.
    const body = { username, password: signInDigest(password), passwordVersion: 1 }
    const host = countryCode === mainland ? this.mainHost : await this.regionalHost(body)
    // The empty token keeps that of a session still in use out of this request.
    const { accessToken } = await this.call<{ accessToken: string }>("/openapi/user/account/token/get", {
      host,
      token: "",
      body,
    })
    if (!accessToken) throw new Told(S.accountOrPasswdErr)
    // Host and token are passed explicitly because the new session is not in use yet; otherwise
    // the request would go out with the old one. Only a refusal turns into a message for the user,
    // other failures pass unchanged.
    const account = await this.getAccount({ host, token: accessToken }).catch((error) => {
      throw error instanceof CloudRefused ? new Told(S.getAccountFail) : error
    })
    return { token: accessToken, countryCode, host, username, password, account }
  }

  getAccount(of?: Sending) {
    return this.call<CloudAccount>("/openapi/user/account/get", of)
  }

  /** The check of the keep-alive; refused when the token has ended. */
  getAccountStatus() {
    // Only the host is chosen here, the token still comes from the session. With no session the
    // country code is undefined, so the international host is asked.
    const host = this.session?.countryCode === mainland ? this.mainHost : phone.app.configuration.internationalHost
    return this.call("/openapi/user/organization/sub/query", { host, body: { pageStart: 0, pageSize: 100 } })
  }

  async getDeviceList(of?: Sending) {
    // `of` lets a caller ask on behalf of an account that is not in use. The body comes after the
    // spread, so it wins over one in `of`. A reply without a list counts as no devices.
    const { deviceList = [] } = await this.call<{ deviceList?: CloudDevice[] }>("/openapi/device/list", {
      ...of,
      body: { pageNo: 1, pageSize: 100 },
    })
    return deviceList
  }

  /** Devices that others share with this account. */
  async getAllSharedRecord(of?: Sending) {
    const { deviceList = [] } = await this.call<{ deviceList?: DeviceShare[] }>("/openapi/user/device/shared/list", {
      ...of,
      body: { pageStart: 0, pageSize: 100 },
    })
    return deviceList
  }

  /** Accounts with which a device of this account is shared. */
  async getAllShareRecord(deviceSerial: string) {
    const { deviceList = [] } = await this.call<{ deviceList?: DeviceShare[] }>("/openapi/user/device/share/list", {
      body: { shareResourceType: 1, deviceSerial, pageStart: 0, pageSize: 100 },
    })
    return deviceList
  }

  AllShare(deviceList: object[]) {
    return this.call<{ shareResultList: { code: number }[] }>("/openapi/user/device/share/batch/create", {
      body: { deviceList },
    })
  }

  CancelAllShare(shareId: string) {
    return this.call("/openapi/user/device/share/delete", { body: { shareId, shareType: 1 } })
  }

  async getDevNATInfo(deviceSerial: string) {
    const { deviceList = [] } = await this.call<{ deviceList?: ConnectionData[] }>("/openapi/device/network/nat/list", {
      body: { deviceSerialList: [deviceSerial] },
    })
    // Undefined when the cloud lists nothing for the serial; `openTunnel` turns that into
    // `NoTunnel`.
    return deviceList[0]
  }

  getDevice(deviceSerial: string) {
    return this.call<Pick<CloudDevice, "deviceSerial" | "deviceModel" | "deviceVersion" | "status">>(
      "/openapi/device/get",
      {
        body: { deviceSerial },
      },
    )
  }

  addDevice(deviceName: string, registerCode: string) {
    return this.call("/openapi/device/add", { body: { registerCode, deviceName } })
  }

  delDevice(deviceSerial: string) {
    return this.call("/openapi/device/delete", { body: { deviceSerial } })
  }

  reqVerifyCode(registerCode: string) {
    return this.call("/openapi/device/registercode/check", { body: { registerCode } })
  }

  async reqGetSerial(registerCode: string) {
    const data = await this.call<{ deviceSerial: string }>("/openapi/app/device/serial/get", { body: { registerCode } })
    return data.deviceSerial
  }

  setDeviceName(deviceName: string, deviceSerial: string) {
    return this.call("/openapi/device/name/update", { body: { deviceSerial, deviceName, isSync: 0 } })
  }

  /** The name under which this account sees a device of someone else. */
  setSharedDeviceName(deviceName: string, deviceSerial: string) {
    return this.call("/openapi/device/shared/name/update", {
      body: { deviceSerial, deviceName, shareType: 1, isSync: 0 },
    })
  }

  modifyNickname(userName: string) {
    return this.call("/openapi/user/account/update", { body: { userName } })
  }

  /**
   * Both passwords go as the plain `digest`, not in the `signInDigest` form that `cloueLogin`
   * sends.
   */
  modifyUserPasswd(newPassword: string, oldPassword: string) {
    return this.call("/openapi/user/account/password/update", {
      body: { oldPassword: digest(oldPassword), newPassword: digest(newPassword) },
    })
  }

  changePhone(verifyGuid: string, newPhone: string) {
    return this.call("/openapi/user/account/phone/update", { body: { phone: newPhone, verifyGuid } })
  }

  async checkAccountRegister(number: string) {
    const data = await this.call<{ isRegistered: number }>("/openapi/user/account/register/check", {
      host: this.mainHost,
      body: { phone: number },
    })
    // Anything but 0 counts as registered, even a reply that lacks the field.
    return data.isRegistered !== 0
  }

  /**
   * Call `requestAuthCode` and `verifyAuthCode` first, since the latter gives the `verifyGuid`.
   * The nickname keeps the first three digits: a number that begins with 138 becomes "138***".
   */
  accountRegister(password: string, number: string, verifyGuid: string) {
    return this.call("/openapi/user/account/register", {
      host: this.mainHost,
      body: {
        phone: number,
        verifyGuid,
        regionCode: "CN",
        password: digest(password),
        nickName: `${number.slice(0, 3)}***`,
        subscribeService: 1,
      },
    })
  }

  /**
   * Here the success code is not enough: the reply must also read exactly "Success.", or `call`
   * throws `CloudRefused`.
   */
  resetUserPasswd(password: string, number: string, verifyGuid: string) {
    return this.call("/openapi/user/account/password/reset", {
      host: this.mainHost,
      body: { phone: number, password: digest(password), verifyGuid },
      message: "Success.",
    })
  }

  /** Asks for an SMS code. */
  requestAuthCode(number: string) {
    return this.call("/openapi/user/account/verifycode/get", { host: this.mainHost, body: { phone: number } })
  }

  /** Gives the proof that the phone is the user's, for the request that needs it. */
  async verifyAuthCode(number: string, verifyCode: string) {
    const data = await this.call<{ verifyGuid: string }>("/openapi/user/account/verifycode/check", {
      host: this.mainHost,
      body: { phone: number, verifyCode },
    })
    return data.verifyGuid
  }

  CheckAccountLogout() {
    return this.call("/openapi/user/account/unregister/check")
  }

  AccountLogout(number: string, verifyGuid: string) {
    return this.call("/openapi/user/account/unregister", { host: this.mainHost, body: { phone: number, verifyGuid } })
  }

  private get mainHost() {
    return phone.app.configuration.cloudHost
  }

  /** An account outside the mainland lives on a host of its own, which the international login names. */
  private async regionalHost(body: object) {
    // Goes through `post`, not `call`, because this reply has another shape: the host is under
    // `Data.ServerAddress`, and no code is checked.
    const reply = await this.post(`https://${phone.app.configuration.internationalHost}/API/v1/Login`, "", body)
    const address = (reply as { Data?: { ServerAddress?: string } }).Data?.ServerAddress
    if (!address) throw new Unreachable("the international login names no host")
    return address
  }

  /**
   * The host is the one given, else the session's, else the main host. The token is the one given,
   * else the session's, else none.
   */
  private async call<Data = object>(path: string, { host, token, body, message }: Sending = {}): Promise<Data> {
    const session = this.session
    const reply = (await this.post(
      `https://${host ?? session?.host ?? this.mainHost}${path}`,
      token ?? session?.token ?? "",
      body,
    )) as CloudReply<Data>
    // The code travels with the error, so that callers can tell a refused token from other
    // refusals, as `openTunnel` does.
    if (reply.code !== CloudCode.success || (message && reply.message !== message))
      throw new CloudRefused(reply.code, reply.message)
    // An empty object stands in for absent data, so the list methods can destructure the result
    // and fall back to their empty lists.
    return reply.data ?? ({} as Data)
  }

  /**
   * An empty token adds no `Authorization` header, and without a body none is sent. Text that is
   * not JSON counts as `Unreachable`, not as a refusal.
   */
  private async post(url: string, token: string, body?: object): Promise<unknown> {
    const reply = await answered(
      phone.http.send({
        method: "POST",
        url,
        headers: { "Content-Type": "application/json", ...(token && { Authorization: token }) },
        body: body && JSON.stringify(body),
        connectTimeout: 5,
        receiveTimeout: 10,
      }),
    )
    try {
      return JSON.parse(reply.body)
    } catch {
      throw new Unreachable("not a reply of the cloud")
    }
  }
}

/**
 * One instance for the whole app, so `use` changes the session for every caller at once.
 */
export const CloudManager = new Cloud()
