import { CloudManager } from "../cloud/CloudManager.ts"
import { Failure, Refused } from "../failures.ts"
import { APIManger } from "../nas/APIManger.ts"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { confirm } from "../ui/overlays.tsx"
import { busy } from "./busy.ts"
import { gate } from "./gate.ts"
import { unwatched } from "./keepAlive.ts"
import { resetSession } from "./resetSession.ts"

/** Ends the session at the user's wish. Only a NAS that says no keeps them signed in. */
export async function logOut() {
  if (!gate("privacy") || !(await confirm({ text: S.logRemind, danger: true }))) return
  if (CloudManager.session) return resetSession({ to: "cloudSignIn", logins: "signOut" })
  const isRefused = await unwatched(tellNas)
  if (!isRefused) resetSession({ to: "signIn", logins: "signOut" })
}

/** A NAS that can't be reached is left without a word. True when it says no. */
async function tellNas(): Promise<boolean> {
  const { client, isDomain } = APIManger.current
  if (!gate("connection")) return false
  // Over mobile data, an address of the home network leads nowhere.
  if (!isDomain && phone.connectivity.kind() === "mobile") return false
  const isDone = await busy(() =>
    client.call("GET", "/logout", { timeout: [3, 3] }).catch((error) => {
      if (error instanceof Refused || !(error instanceof Failure)) throw error
      return true
    }),
  )
  return !isDone
}
