import { CloudManager } from "../../cloud/CloudManager.ts"
import { isConnected } from "../../phone.ts"
import { showFailure } from "../../session/showFailure.ts"
import { S } from "../../texts/S.ts"
import { isMobileNumber } from "../../ui/inputRules.ts"
import { toast } from "../../ui/toasts.ts"

/** Whether a phone number has an account; undefined when that can't be told, and the user knows why. */
export async function isRegistered(phone: string): Promise<boolean | undefined> {
  if (!isMobileNumber(phone)) return void toast(S.printRightPasswd)
  if (!isConnected()) return void toast("网络未连接，请检查")
  try {
    return await CloudManager.checkAccountRegister(phone)
  } catch (error) {
    showFailure(error)
  }
}

/** For a new account the number must be free. */
export async function isFree(phone: string) {
  const isTaken = await isRegistered(phone)
  if (isTaken) toast(S.hasusedPhone)
  return isTaken === false
}
