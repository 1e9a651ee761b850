/*
 * Takes the account and password for a cloud sign-in and offers the ways to a forgotten password
 * and a new account. What is typed lives in the LoginState, which also decides whether the account
 * counts as mainland and which errors show. That one distinction sets the hint and keyboard, and
 * sends both links either to a page of the app or to a regional page in the browser.
 */
import { observer } from "mobx-react-lite"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { PasswordField, PhoneField } from "../ui/fields.tsx"
import { navigator } from "../ui/navigator.ts"
import styles from "./LoginPage.module.css"
import type { LoginState } from "./LoginState.ts"

/** The cloud account: a phone number in the mainland, a name elsewhere. */
export const CloudForm = observer(function CloudForm({ state, pickCountry }: CloudFormProps) {
  const { isMainland } = state
  return (
    <div className={styles.fields}>
      <PhoneField
        prefix={`+${state.countryPhoneCode}`}
        onPrefix={pickCountry}
        value={state.account}
        onChange={(account) => state.set({ account })}
        hint={isMainland ? S.LoginPhone : S.printUser}
        inputMode={isMainland ? "tel" : "text"}
        error={state.accountError}
      />
      <PasswordField
        value={state.password}
        onChange={(password) => state.set({ password })}
        hint={S.LoginPagePasswd}
        error={state.passwordError}
      />
      <div className={styles.links}>
        <Button look="link" onClick={() => recover(isMainland)}>
          {S.forgetPasswd}
        </Button>
        <Button look="link" onClick={() => register(state)}>
          {S.regist}
        </Button>
      </div>
    </div>
  )
})

interface CloudFormProps {
  state: LoginState
  pickCountry: () => void
}

/** Regional accounts are looked after on the cloud's own pages. */
const openRegionalPage = (name: string) =>
  phone.browser.open(`https://${phone.app.configuration.internationalHost}/${name}`)

async function recover(isMainland: boolean) {
  if (isMainland) await navigator.openRoute("forgetPasswd")
  else await openRegionalPage("retrievePwd")
}

/**
 * Just the mainland way brings something back: the number that was registered, which goes into the
 * account field while the password is still to be typed. Leaving that page without registering
 * gives nothing, and the account typed before stays.
 */
async function register(state: LoginState) {
  if (!state.isMainland) return openRegionalPage("register")
  const account = await navigator.openRoute("logon")
  if (account) state.set({ account })
}
