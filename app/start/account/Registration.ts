import { makeAutoObservable } from "mobx"
import { CloudManager } from "../../cloud/CloudManager.ts"
import { getCodeString } from "../../cloud/CodeMap.ts"
import { CloudCode } from "../../cloud/records.ts"
import { RequestAuthCode } from "../../session/RequestAuthCode.ts"
import { showFailure } from "../../session/showFailure.ts"
import { S } from "../../texts/S.ts"
import { isPassword } from "../../ui/inputRules.ts"
import { toast } from "../../ui/toasts.ts"

/** The number stays when the page is left to look for the message. */
let lastPhone = ""

/** What stands in the form for a new cloud account. */
export class Registration {
  phone = lastPhone
  code = ""
  password = ""
  isAgree = false
  isSending = false

  constructor() {
    makeAutoObservable(this)
  }

  set(values: Partial<Pick<Registration, "phone" | "code" | "password" | "isAgree">>) {
    Object.assign(this, values)
    lastPhone = this.phone
  }

  /** The first thing that is wrong with the form. */
  get fault() {
    const { phone, code, password, isAgree } = this
    if (!isAgree) return S.readProvicy
    if (phone.length !== 11) return S.phoneHint
    if (!code) return S.enterVerdifycode
    if (code.length !== 6) return S.verifycodeRule
    if (!password) return S.printPasswd
    if (!isPassword(password)) return S.passwdRule1
    return undefined
  }

  /** True when the account stands. */
  async send() {
    if (this.fault) {
      toast(this.fault)
      return false
    }
    this.setSending(true)
    try {
      const proof = await RequestAuthCode.verifyAuthCodeRequest(this.phone, this.code)
      await CloudManager.accountRegister(this.password, this.phone, proof)
      toast(getCodeString(CloudCode.success))
      return true
    } catch (error) {
      showFailure(error)
      return false
    } finally {
      this.setSending(false)
    }
  }

  private setSending(isSending: boolean) {
    this.isSending = isSending
  }
}
