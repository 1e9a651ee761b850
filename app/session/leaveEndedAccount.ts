import { CloudCode } from "../cloud/records.ts"
import { CloudRefused } from "../failures.ts"
import { S } from "../texts/S.ts"
import { resetSession } from "./resetSession.ts"

/** When the cloud no longer accepts the account's sign-in, the user has to sign in again. True when that was it. */
export function leaveEndedAccount(error: unknown) {
  const isEnded = error instanceof CloudRefused && error.code === CloudCode.tokenRefused
  if (isEnded) resetSession({ to: "cloudSignIn", toast: S.tokenErr })
  return isEnded
}
