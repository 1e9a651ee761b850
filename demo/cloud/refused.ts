import { CloudCode } from "../../app/cloud/records.ts"

/** Every code the cloud answers with, and the sentence that goes with it. */
const refusals = {
  serverError: [1000, "Server error."],
  tokenRefused: [CloudCode.tokenRefused, "The token is not valid."],
  badParameter: [1003, "Invalid parameter."],
  noSuchAccount: [1003, "There is no such account."],
  boundToOther: [1008, "The device is bound to another account."],
  noSuchDevice: [1009, "There is no such device or share."],
  endsBeforeNow: [1010, "The end time lies before now."],
  noRight: [1012, "Only the owner can do this."],
  phoneInUse: [2001, "The phone number is in use."],
  wrongCode: [2003, "The verification code is wrong."],
  wrongPassword: [CloudCode.wrongPassword, "Incorrect username or password."],
  samePassword: [2012, "The new password equals the old one."],
  sharedWithSelf: [2016, "A device cannot be shared with its owner."],
  notYourDevice: [2019, "The device is not yours."],
  notRegistered: [2020, "The phone number is not registered."],
  tooManyWrongCodes: [2022, "Too many wrong codes. Ask for a new one."],
  hasDevices: [2024, "The account still has devices."],
  proofInvalid: [2027, "The phone number was not verified."],
  hasShares: [2029, "The account still has shared devices."],
  locked: [2031, "The account is locked for 15 minutes."],
  badUserName: [2035, "Invalid user name."],
  oldPasswordWrong: [2049, "The old password is wrong."],
  tooManyCodes: [2053, "Too many codes. Wait 15 minutes."],
  tooManyOperations: [2054, "Too many tries. Wait 15 minutes."],
  noSuchRegisterCode: [2300, "The register code does not exist."],
} as const satisfies Record<string, readonly [number, string]>

export type Reason = keyof typeof refusals

/** Ends a request with this code. */
export class Refused extends Error {
  readonly code: number

  constructor(readonly reason: Reason) {
    const [code, text] = refusals[reason]
    super(text)
    this.code = code
  }
}

export function codeOf(reason: Reason): number {
  return refusals[reason][0]
}
