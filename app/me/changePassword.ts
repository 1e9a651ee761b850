/*
 * Changes the password of the cloud account or of the NAS user, then resets the session so that
 * the user signs in anew. Refusals reach the caller through `onRefusal`. The typed values must
 * have passed `mistakeIn` before, as nothing is checked here.
 */
import { CloudManager } from "../cloud/CloudManager.ts"
import { CloudRefused, Failure, Refused } from "../failures.ts"
import { APIManger, nas } from "../nas/APIManger.ts"
import { encryptPassword } from "../nas/cipher.ts"
import { getErrorSring } from "../nas/errorcode.ts"
import { busy } from "../session/busy.ts"
import { unwatched } from "../session/keepAlive.ts"
import { logins } from "../session/logins.ts"
import { resetSession } from "../session/resetSession.ts"
import { S } from "../texts/S.ts"
import type { PasswordChange, PasswordKind } from "./passwordRules.ts"

/** Sends the new password. The user then has to sign in with it. */
export async function changePassword(typed: PasswordChange, kind: PasswordKind, onRefusal: () => void) {
  const change = kind === "cloud" ? changeCloudPassword : changeNasPassword
  // Only a refusal by the NAS or the cloud runs the callback; after other failures the form stays
  // open. The error is thrown on in either case, so that `busy` gets it too.
  const tellRefusal = (error: unknown) => {
    if (error instanceof Refused || error instanceof CloudRefused) onRefusal()
    throw error
  }
  await unwatched(() => busy(() => change(typed).catch(tellRefusal)))
}

async function changeCloudPassword(typed: PasswordChange) {
  await CloudManager.modifyUserPasswd(typed.new, typed.old)
  resetSession({ to: "cloudSignIn", toast: S.modifyPasswdSus, logins: "signOut" })
}

async function changeNasPassword({ new: password }: PasswordChange) {
  // Read before the first request, while the session is sure to be the one whose password changes.
  const { user, device, isTunnelled } = APIManger.current
  await nas.call("PUT", "/account/user/passwd", { body: { usr_name: user, passwd: await encryptPassword(password) } })
  // The password holds from here on, whatever becomes of the old session on the NAS.
  const toast = await nas.call("GET", "/logout").then(() => S.modifyPasswdSus, textOf)
  // Behind a tunnel the cloud login still holds, so only this device's stored password is
  // replaced. A local login is signed out instead.
  if (isTunnelled) {
    logins.device(device.deviceSerial).set({ username: user, passwd: password })
    resetSession({ to: "deviceList", toast })
  } else resetSession({ to: "signIn", toast, logins: "signOut" })
}

function textOf(error: unknown) {
  // Errors other than a Failure are thrown on, and the session is then not reset. A refused logout
  // shows its own text; other failures still count as success, since the password has already
  // changed.
  if (!(error instanceof Failure)) throw error
  return error instanceof Refused ? getErrorSring(error.code) : S.modifyPasswdSus
}
