/*
 * Puts the sign-in page together around one LoginState, which the cloud form, the address form and
 * the consent row all read and change. Submitting hands over to the state's `next`, which checks
 * consent and input and then starts the sign-in for the form on show. The country picker is
 * reached from the service area, from the phone prefix, and on the way to the cloud form when no
 * code is stored yet.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { Logo } from "../ui/Logo.tsx"
import { page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { AddressForm } from "./AddressForm.tsx"
import { offerNewVersion } from "./appVersion.ts"
import { CloudForm } from "./CloudForm.tsx"
import { ConsentRow } from "./ConsentRow.tsx"
import styles from "./LoginPage.module.css"
import { LoginState, type LoginArgs } from "./LoginState.ts"
import { ServiceArea } from "./ServiceArea.tsx"

/** Where everybody starts who is not signed in: with the cloud account, or at the address of a NAS. */
export const LoginPage = page<LoginArgs | undefined>((args) => <Login args={args} />)

const Login = observer(function Login({ args }: { args?: LoginArgs }) {
  // Built once for the life of the page, so typed text survives redrawing; arguments that change
  // later are not taken in.
  const [state] = useState(() => new LoginState(args))
  useEffect(() => {
    // Leaving the page aborts the signal, so the version check can tell that its page is gone.
    const gone = new AbortController()
    void offerNewVersion(gone.signal)
    return () => gone.abort()
  }, [])

  const pickCountry = async () => {
    const { chooseCountry } = await import("./CountryPicker.tsx")
    const code = await chooseCountry()
    // A picker closed without a choice keeps the code chosen before.
    if (code) state.set({ countryPhoneCode: code })
  }
  const toCloud = async () => {
    // The form switches even if no country was picked. An empty code then counts as mainland for
    // the fields, but `next` stops with a message until one is chosen.
    if (!state.countryPhoneCode) await pickCountry()
    state.switchForm()
  }

  return (
    <Screen>
      <form
        className={styles.page}
        noValidate
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and reload the page, losing the
          // state.
          event.preventDefault()
          void state.next()
        }}
      >
        <ServiceArea onInternational={pickCountry} />
        <div className={styles.logo}>
          <Logo />
        </div>
        <h1>{S.welcome}</h1>
        <p className={styles.way}>{state.isCloudLogin ? S.Cloudlogin : S.IPlogin}</p>
        {state.isCloudLogin ? <CloudForm state={state} pickCountry={pickCountry} /> : <AddressForm state={state} />}
        <Button wide submit>
          {S.next}
        </Button>
        <ConsentRow isAgreed={state.isAgree} onChange={(isAgree) => state.set({ isAgree })} />
        <div className={styles.others}>
          {state.isCloudLogin ? (
            <Button look="link" onClick={() => state.switchForm()}>
              {S.IPlogin}
            </Button>
          ) : (
            <Button look="link" onClick={toCloud}>
              {S.Cirrexlogin}
            </Button>
          )}
        </div>
      </form>
    </Screen>
  )
})

declare module "../ui/routeMap.ts" {
  interface RouteMap {
    loginPage: typeof LoginPage
  }
}
