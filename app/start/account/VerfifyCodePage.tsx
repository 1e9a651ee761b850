/*
 * Resets a forgotten cloud password in two screens. `Code` has the typed digits verified as soon
 * as six are in, and the `verifyGuid` it gets back travels as a page argument to `NewPassword`.
 * There `resetPassword` sends it along with the new password, then brings the stored logins in
 * line and ends the session on the sign-in page. Nothing stored on the phone changes before the
 * cloud has accepted the password.
 */
import { useState } from "react"
import { CloudManager, mainland } from "../../cloud/CloudManager.ts"
import { getCodeString } from "../../cloud/CodeMap.ts"
import { CloudCode } from "../../cloud/records.ts"
import { phone } from "../../phone.ts"
import { CodeButton } from "../../session/CodeButton.tsx"
import { logins } from "../../session/logins.ts"
import { RequestAuthCode } from "../../session/RequestAuthCode.ts"
import { resetSession } from "../../session/resetSession.ts"
import { showFailure } from "../../session/showFailure.ts"
import { S } from "../../texts/S.ts"
import { CodeField, PasswordField } from "../../ui/fields.tsx"
import { FormPage } from "../../ui/FormPage.tsx"
import { isPassword } from "../../ui/inputRules.ts"
import { navigator } from "../../ui/navigator.ts"
import { page, type OpenScreen } from "../../ui/page.tsx"
import { Screen } from "../../ui/Screen.tsx"
import { toast } from "../../ui/toasts.ts"
import styles from "./account.module.css"

/** The code from the message, then the new password. */
export const VerfifyCodePage = page<{ phone: string }>(({ phone }, screen) => <Code phone={phone} screen={screen} />)

function Code({ phone, screen }: { phone: string; screen: OpenScreen }) {
  const [code, setCode] = useState("")
  const [isChecking, setChecking] = useState(false)
  // Runs at each change of the field, so no button is needed: "12345" is only stored, and the
  // sixth digit sends the request.
  const enter = async (digits: string) => {
    setCode(digits)
    // `code` is still the value of the last render here. A change event that brings the same six
    // digits again therefore asks nothing.
    if (digits.length < 6 || digits === code) return
    setChecking(true)
    try {
      const verifyGuid = await RequestAuthCode.verifyAuthCodeRequest(phone, digits)
      toast(getCodeString(CloudCode.success))
      // The user may have left while the cloud was checking, and then the page now on top must
      // stay. Replacing instead of opening means that going back from the new password doesn't
      // lead to the used code.
      if (navigator.top === screen) void navigator.replaceTop(NewPasswordPage, { phone, verifyGuid })
    } catch (error) {
      showFailure(error)
    }
    // Reached after a failure too, because the catch above doesn't throw again.
    setChecking(false)
  }
  return (
    <Screen title={S.findpasswd}>
      <div className={styles.code}>
        <p>{S.enterVerdifycode}</p>
        <CodeField value={code} onChange={enter} firstFocus />
        <CodeButton phone={phone} wide busy={isChecking} />
      </div>
    </Screen>
  )
}

/** `verifyGuid` proves that the phone is the user's. */
interface Proved {
  phone: string
  verifyGuid: string
}

/**
 * Not exported, so the way in leads through `Code`, with a `verifyGuid` from the cloud.
 */
const NewPasswordPage = page<Proved>((proved) => <NewPassword {...proved} />)

function NewPassword({ phone, verifyGuid }: Proved) {
  const [password, setPassword] = useState("")
  const [isSending, setSending] = useState(false)
  return (
    <FormPage
      title={S.modifyPasswd}
      intro={S.passwdRule1}
      submit={S.ok}
      busy={isSending}
      onSubmit={async () => {
        setSending(true)
        // `resetPassword` handles a refused password and a failed request itself and returns
        // normally. `finally` frees the form in those cases as well, so the user can try again.
        await resetPassword(phone, password, verifyGuid).finally(() => setSending(false))
      }}
    >
      <PasswordField
        value={password}
        onChange={setPassword}
        hint={S.printPasswd}
        autoComplete="new-password"
        firstFocus
      />
    </FormPage>
  )
}

async function resetPassword(number: string, password: string, verifyGuid: string) {
  if (!isPassword(password)) return toast(S.passwdRule1)
  try {
    await CloudManager.resetUserPasswd(password, number, verifyGuid)
  } catch (error) {
    // Returning here keeps the stored logins and the session as they were.
    return showFailure(error)
  }
  // The form shows this account next. Its old password is of no use any more, nor at the next start.
  logins.cloud.set({ username: number, passwd: "" })
  // The last login goes only if it belongs to this number and has `logType` 0. One with another
  // name or type still holds a valid password and stays.
  const last = logins.last.get()
  if (last?.logType === 0 && last.username === number) logins.last.remove()
  phone.settings.set("CountryPhoneCode", mainland)
  resetSession({ to: "cloudSignIn", toast: getCodeString(CloudCode.success) })
}
