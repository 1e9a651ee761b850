import { useState } from "react"
import { sendCode } from "../../session/CodeButton.tsx"
import { S } from "../../texts/S.ts"
import { PhoneField } from "../../ui/fields.tsx"
import { FormPage } from "../../ui/FormPage.tsx"
import { navigator } from "../../ui/navigator.ts"
import { page, type OpenScreen } from "../../ui/page.tsx"
import { toast } from "../../ui/toasts.ts"
import { isRegistered } from "./isRegistered.ts"
import { VerfifyCodePage } from "./VerfifyCodePage.tsx"

/** The way to a new password for a mainland cloud account: whose is it? */
export const ForgetPasswdPage = page((_, screen) => <ForgetPasswd screen={screen} />)

function ForgetPasswd({ screen }: { screen: OpenScreen }) {
  const [phone, setPhone] = useState("")
  const [isSending, setSending] = useState(false)
  return (
    <FormPage
      title={S.findpasswd}
      intro={S.pleaseenterpasswd}
      submit={S.getVerifycode}
      busy={isSending}
      onSubmit={async () => {
        setSending(true)
        const mayGoOn = await askForCode(phone)
        setSending(false)
        if (mayGoOn && navigator.top === screen) void navigator.open(VerfifyCodePage, { phone })
      }}
    >
      <PhoneField prefix="+86" value={phone} onChange={setPhone} digits={11} hint={S.LoginPhone} firstFocus />
    </FormPage>
  )
}

/** The way goes on also without a new code: one that was sent before may still be good. */
async function askForCode(phone: string) {
  const isKnown = await isRegistered(phone)
  if (isKnown === false) toast(S.phonenoregister)
  return isKnown && sendCode(phone)
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    forgetPasswd: typeof ForgetPasswdPage
  }
}
