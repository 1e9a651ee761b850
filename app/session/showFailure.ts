import { getCodeString } from "../cloud/CodeMap.ts"
import { Cancelled, CloudRefused, Failure, Refused, Told, Unreachable } from "../failures.ts"
import { getErrorSring } from "../nas/errorcode.ts"
import { isConnected } from "../phone.ts"
import { S } from "../texts/S.ts"
import { toast } from "../ui/toasts.ts"

/** The only place where a failure becomes words. */
export function failureText(failure: Failure) {
  if (failure instanceof Told) return failure.message
  if (failure instanceof Refused) return getErrorSring(failure.code)
  if (failure instanceof CloudRefused) return getCodeString(failure.code)
  return failure instanceof Unreachable && !isConnected() ? S.networkError : S.requestTimeout
}

/** Shows a failure to the user. Anything else is a mistake in the app and goes on as such. */
export function showFailure(error: unknown) {
  if (!(error instanceof Failure)) throw error
  if (!(error instanceof Cancelled)) toast(failureText(error))
}
