import { makeAutoObservable } from "mobx"
import { mainland } from "../cloud/CloudManager.ts"
import { cloudSignIn } from "../session/cloudSignIn.ts"
import { gate } from "../session/gate.ts"
import { logins } from "../session/logins.ts"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { toast } from "../ui/toasts.ts"
import { AddressKind } from "./addressKind.ts"
import { discover, type FoundDevice } from "../nas/discovery.ts"
import { openAddress } from "./openAddress.ts"

export interface LoginArgs {
  /** Shows the cloud form (true) or the address form (false), whatever was used last. */
  isCloudLogin?: boolean
  /** The last session was opened by domain name. */
  isDomainLogin?: boolean
}

/** What stands in the forms of the sign-in page. */
export class LoginState {
  isCloudLogin: boolean
  IPType: AddressKind = AddressKind.ipv4
  /** Phone number, or the name of a regional account. */
  account = ""
  password = ""
  address = ""
  port = ""
  /** Without the plus sign; "" until one is chosen. */
  countryPhoneCode: string
  isAgree = false
  isSearching = false
  found: FoundDevice[] = []
  /** Once the user has tried to go on, fields say what is wrong with them. */
  isChecked = false

  constructor(private readonly args: LoginArgs = {}) {
    makeAutoObservable<LoginState, "args">(this, { args: false })
    this.isCloudLogin = args.isCloudLogin ?? false
    if (args.isCloudLogin === undefined && args.isDomainLogin) this.IPType = AddressKind.domain
    this.countryPhoneCode = String(phone.settings.get("CountryPhoneCode") ?? "")
    if (this.isCloudLogin) this.fillAccount()
    else this.fillAddress()
  }

  get isMainland() {
    return this.countryPhoneCode === mainland || this.countryPhoneCode === ""
  }

  get accountError() {
    const isWrong = this.isChecked && this.isMainland && this.account.trim().length !== 11
    return isWrong ? S.phoneHint : undefined
  }

  get passwordError() {
    return this.isChecked && this.isMainland && !this.password ? S.printPasswd : undefined
  }

  /** The found device whose address stands in the fields. */
  get chosen() {
    return this.found.find((one) => this.isTyped(one))
  }

  set(values: Partial<Pick<LoginState, "account" | "password" | "address" | "port" | "isAgree" | "countryPhoneCode">>) {
    Object.assign(this, values)
  }

  switchForm() {
    this.isCloudLogin = !this.isCloudLogin
    this.isChecked = false
    if (this.isCloudLogin) return this.fillAccount()
    this.fillAddress()
    if (!this.isMainland) this.port ||= "80"
  }

  setIPType(kind: AddressKind) {
    this.IPType = kind
    this.fillAddress()
  }

  /** Devices answer from their IPv4 address, whichever kind the user was about to type. */
  choose({ ip, port }: Pick<FoundDevice, "ip" | "port">) {
    this.IPType = AddressKind.ipv4
    this.address = ip
    this.port = port
  }

  /** Looks for devices nearby and takes the first; the others can then be chosen instead. */
  async search() {
    if (this.isSearching) return
    if (!gate("wifi")) return
    this.searched(true, [])
    const found = await discover().catch(() => [])
    found.sort((one, other) => Number(this.isTyped(other)) - Number(this.isTyped(one)))
    this.searched(false, found)
    if (found[0]) this.choose(found[0])
    else toast(S.notSearch + S.pleaseCheckWIFI)
  }

  async next() {
    if (!this.isAgree) return toast(S.readProvicy, "bottom")
    this.isChecked = true
    phone.settings.set("CountryPhoneCode", this.countryPhoneCode)
    if (!this.isCloudLogin) return openAddress(this)
    if (!this.countryPhoneCode) return toast(S.CountryCode, "bottom")
    if (!this.accountError && !this.passwordError)
      await cloudSignIn(this.account.trim(), this.password, this.countryPhoneCode)
  }

  private isTyped({ ip, port }: FoundDevice) {
    return ip === this.address && port === this.port
  }

  private searched(isSearching: boolean, found: FoundDevice[]) {
    this.isSearching = isSearching
    this.found = found
  }

  /** Each form remembers its own login. */
  private fillAccount() {
    const stored = logins.cloud.get()
    this.account = stored?.username ?? String(phone.settings.get("lastPhone") ?? "")
    this.password = stored?.passwd ?? ""
  }

  private fillAddress() {
    const { IP = "", PORT = "", domainName = "" } = logins.address.get() ?? {}
    if (this.IPType === AddressKind.domain) return this.setAddress(domainName, "")
    // After a sign-in by name, the stored address is only where the name led that day.
    if (this.args.isDomainLogin) this.setAddress("", "")
    else this.setAddress(IP, PORT)
  }

  private setAddress(address: string, port: string) {
    this.address = address
    this.port = port
  }
}
