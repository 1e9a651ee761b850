/*
 * Registers a mainland phone number as a new cloud account. The fields, the consent row and the
 * code button work on one Registration, which finds the first fault, sends the request and
 * remembers the number between visits. When the account stands, the page closes with the number as
 * its result, and whoever opened it can fill that in.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { CodeButton } from "../../session/CodeButton.tsx"
import { S } from "../../texts/S.ts"
import { PasswordField, PhoneField, TextField } from "../../ui/fields.tsx"
import { FormPage } from "../../ui/FormPage.tsx"
import { page } from "../../ui/page.tsx"
import { ConsentRow } from "../ConsentRow.tsx"
import styles from "./account.module.css"
import { isFree } from "./isRegistered.ts"
import { Registration } from "./Registration.ts"

/** A new cloud account for a mainland phone number. Gives the number when it stands. */
export const LogonPage = page<void, string>((_, screen) => <Logon done={screen.close} />)

const Logon = observer(function Logon({ done }: { done: (phone: string) => void }) {
  // One Registration for each opening of the page: code, password and consent start empty, while
  // the phone number comes back from the last visit.
  const [state] = useState(() => new Registration())
  return (
    <FormPage
      title={S.registerAccount}
      submit={S.complete}
      busy={state.isSending}
      onSubmit={async () => {
        // `send` reports faults and failures itself and then gives false, so the page stays open
        // with everything typed still in place. Just a true result closes it.
        if (await state.send()) done(state.phone)
      }}
      after={<ConsentRow isAgreed={state.isAgree} onChange={(isAgree) => state.set({ isAgree })} />}
    >
      <PhoneField
        prefix="+86"
        value={state.phone}
        onChange={(phone) => state.set({ phone })}
        digits={11}
        hint={S.LoginPhone}
        firstFocus
      />
      <TextField
        value={state.code}
        onChange={(code) => state.set({ code })}
        digits={6}
        hint={S.LogonVerdifycode}
        autoComplete="one-time-code"
        after={<CodeButton phone={state.phone} check={isFree} />}
      />
      <PasswordField
        value={state.password}
        onChange={(password) => state.set({ password })}
        hint={S.LoginPagePasswd}
        autoComplete="new-password"
      />
      <p className={styles.rule}>{S.passwdRule1}</p>
    </FormPage>
  )
})

/**
 * Ties the route name to the type of the page, so that opening "logon" by name is known to give a
 * string or nothing.
 */
declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    logon: typeof LogonPage
  }
}
