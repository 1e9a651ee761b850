/*
 * Signs a user in to a NAS that has already been found, whose address and name come as page
 * arguments. The form hands its fields to `nasLogin`, which gets a session from `signInNas`,
 * stores what later starts need and moves on to the first page. Failures pass through `inWords`,
 * which picks words that suit this moment.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { Failure, Refused, Told } from "../failures.ts"
import type { NasAddress } from "../nas/address.ts"
import { ResultCode } from "../nas/records.ts"
import { isConnected, phone } from "../phone.ts"
import { AccountFields } from "../session/AccountFields.tsx"
import { busy } from "../session/busy.ts"
import { enterSession, landing, rememberDevice } from "../session/enter.ts"
import { AlarmInfo } from "../session/AlarmInfo.ts"
import type { AccountLogin } from "../session/logins.ts"
import { signInNas } from "../session/signInNas.ts"
import { storeLanLogin } from "../session/storeLanLogin.ts"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { Logo } from "../ui/Logo.tsx"
import { page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import styles from "./LoginPage.module.css"

/** The NAS has been found; now its user signs in. */
export const realLoginPage = page<{ address: NasAddress; deviceName: string }>((args) => <NasLogin {...args} />)

const NasLogin = observer(function NasLogin({ address, deviceName }: { address: NasAddress; deviceName: string }) {
  const [login, setLogin] = useState({ username: "", passwd: "" })
  const [isChecked, setChecked] = useState(false)
  const { username } = login
  // A space in the name is reported while typing, a missing name only after the first attempt to
  // sign in. The expression can also give false, which `mistake || undefined` below turns into no
  // error.
  const mistake = username ? username.includes(" ") && S.UserLimit : isChecked && S.printUser
  return (
    <Screen title=" ">
      <form
        className={styles.account}
        noValidate
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault()
          setChecked(true)
          void nasLogin(address, login)
        }}
      >
        <div className={styles.logo}>
          <Logo />
        </div>
        <h1 className={styles.device}>{deviceName}</h1>
        <AccountFields
          login={login}
          onChange={setLogin}
          hints={{ username: S.LoginPageUser, passwd: S.LoginPagePasswd }}
          error={mistake || undefined}
          isChecked={isChecked}
        />
        <Button wide submit>
          {S.login}
        </Button>
      </form>
    </Screen>
  )
})

async function nasLogin(address: NasAddress, { username: user, passwd: password }: AccountLogin) {
  // The words are chosen inside `busy`, so what leaves the task is already meant for the user.
  // `inWords` returns `never`, so the result keeps the type of a session.
  const session = await busy(() => signInNas({ address, user, password }).catch(inWords))
  if (!session) return
  // From here on the sign-in has succeeded. A failed attempt leaves the last address and the
  // stored logins as they were.
  phone.settings.set("lastIP", address.host)
  AlarmInfo.save()
  enterSession(session)
  storeLanLogin(session)
  rememberDevice(session)
  // Comes last, when the session has been entered and stored.
  landing(session)
}

/** What fails here fails before the user has seen anything of the NAS, so the words point to the connection. */
function inWords(error: unknown): never {
  // Anything that is not a `Failure` passes unchanged and is not passed off as a connection
  // problem.
  if (!(error instanceof Failure)) throw error
  // Asked before the connection, since a refusal proves that the NAS was reached. A wrong password
  // gets words of its own; other refusals keep theirs.
  if (error instanceof Refused) throw error.code === ResultCode.wrongPassword ? new Told(S.passwdnameerror) : error
  // Has to come before the last line, which would otherwise blame address and port when the phone
  // is simply offline.
  if (!isConnected()) throw new Told(S.networkError)
  throw new Told(phone.connectivity.kind() === "mobile" ? S.phonetoIP : S.IPPorterror)
}
