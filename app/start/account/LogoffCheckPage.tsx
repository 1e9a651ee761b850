/*
 * Closes the signed-in cloud account after a code sent to its phone has been entered. The page
 * collects the six digits and hands them with the number to `closeAccount`, which has them
 * checked, closes the account and then resets the session on this phone.
 */
import { useState } from "react"
import { CloudManager } from "../../cloud/CloudManager.ts"
import { busy } from "../../session/busy.ts"
import { CodeButton } from "../../session/CodeButton.tsx"
import { RequestAuthCode } from "../../session/RequestAuthCode.ts"
import { resetSession } from "../../session/resetSession.ts"
import { S } from "../../texts/S.ts"
import { TextField } from "../../ui/fields.tsx"
import { FormPage } from "../../ui/FormPage.tsx"
import { page } from "../../ui/page.tsx"
import { maskedNumber } from "./maskedNumber.ts"

/** The cloud account closes once its phone has proved to be the user's. */
export const LogoffCheckPage = page(() => <LogoffCheck />)

function LogoffCheck() {
  // Read once, so the number shown and the one the code is checked against stay the same while the
  // page is open, even if the session changes. Without a session it is empty.
  const [phone] = useState(() => CloudManager.session?.account.phone ?? "")
  const [code, setCode] = useState("")
  return (
    <FormPage
      title={S.logoff}
      intro={
        <>
          {S.phone} {maskedNumber(phone)}
          <br />
          {S.printVerifycode}
        </>
      }
      submit={S.sureLogoff}
      disabled={code.length < 6}
      onSubmit={() => void closeAccount(phone, code)}
    >
      <TextField
        value={code}
        onChange={setCode}
        digits={6}
        hint={S.LogonVerdifycode}
        autoComplete="one-time-code"
        after={<CodeButton phone={phone} sentText={S.hasSendVerifycode} />}
      />
    </FormPage>
  )
}

export async function closeAccount(phone: string, code: string) {
  const isClosed = await busy(async () => {
    // The order is fixed: the check of the code yields the proof that closing the account
    // requires. If it fails, the account is not touched.
    const proof = await RequestAuthCode.verifyAuthCodeRequest(phone, code)
    await CloudManager.AccountLogout(phone, proof)
    // Marks the run as complete; the reset below depends on it, so a failed attempt leaves the
    // user signed in.
    return true
  })
  if (isClosed) resetSession({ to: "signIn", toast: S.hasLogoff, logins: "signOut" })
}
