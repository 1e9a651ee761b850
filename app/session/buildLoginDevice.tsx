/*
 * Asks for a NAS name and password in a dialog and turns them into a session through a tunnel that
 * the caller has opened. A submit goes from the form through `busy` to the sign-in, whose outcome
 * decides whether the dialog closes or stays for another try. The tunnel is not closed here after
 * a failure or when the user gives up.
 */
import { useState } from "react"
import type { Tunnel } from "../cloud/tunnel.ts"
import { Refused, TimedOut, Told, Unreachable } from "../failures.ts"
import { tunnelEnd } from "../nas/address.ts"
import type { DeviceInfo } from "../nas/DeviceInfo.ts"
import { ResultCode } from "../nas/records.ts"
import type { NasSession } from "../nas/session.ts"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { OverlayTitle } from "../ui/OverlayLayer.tsx"
import { dialog } from "../ui/overlays.tsx"
import { AccountFields } from "./AccountFields.tsx"
import { busy } from "./busy.ts"
import styles from "./buildLoginDevice.module.css"
import type { AccountLogin } from "./logins.ts"
import { signInNas } from "./signInNas.ts"

/**
 * Asks for the NAS login of a device behind a new tunnel and signs in. Gives the session, not yet in use;
 * the reason when the device could not be reached; undefined when the user gave up.
 */
export function buildLoginDevice(device: DeviceInfo, tunnel: Tunnel, known?: AccountLogin) {
  return dialog<NasSession | string>(({ close }) => (
    <LoginForm
      known={known}
      send={async (login) => {
        const outcome = await busy(() => signIn(device, tunnel, login))
        // Both a session and a reason text close the dialog. After a failure that `busy` has told,
        // or without a connection, the outcome is undefined and the form stays open with what was
        // typed.
        if (outcome) close(outcome)
      }}
    />
  ))
}

/** A refused login is told, and can be tried again. */
async function signIn(device: DeviceInfo, tunnel: Tunnel, login: AccountLogin): Promise<NasSession | string> {
  const { username: user, passwd: password } = login
  try {
    return await signInNas({ address: tunnelEnd(tunnel), user, password, device, tunnel })
  } catch (error) {
    // Another password cannot help when the device does not answer, so these two are returned as
    // text, which closes the dialog, instead of being thrown.
    if (error instanceof TimedOut) return S.requestTimeout
    if (error instanceof Unreachable) return S.loginErr
    // Thrown, so that `busy` tells it and the form stays for another try.
    if (error instanceof Refused && error.code === ResultCode.wrongPassword) throw new Told(S.passwdnameerror)
    throw error
  }
}

function LoginForm({ known, send }: { known?: AccountLogin; send: (login: AccountLogin) => Promise<void> }) {
  const [login, setLogin] = useState(known ?? { username: "", passwd: "" })
  const [isChecked, setChecked] = useState(false)
  // A name of nothing but spaces counts as empty, while a password of spaces passes the check on
  // submit.
  const isNameless = !login.username.trim()
  return (
    <form
      className={styles.form}
      noValidate
      onSubmit={(event) => {
        // Without this, the browser would submit the form itself and load the page anew.
        event.preventDefault()
        // The error for a missing name is held back until the first submit, and from then on
        // follows the typing.
        setChecked(true)
        if (!isNameless && login.passwd) void send(login)
      }}
    >
      <OverlayTitle>{S.pleaseenter}</OverlayTitle>
      <AccountFields
        login={login}
        onChange={setLogin}
        hints={{ username: S.name, passwd: S.onlypasswd }}
        error={isChecked && isNameless ? S.UserNamecantempty : undefined}
        isChecked={isChecked}
      />
      <Button wide submit>
        {S.login}
      </Button>
    </form>
  )
}
