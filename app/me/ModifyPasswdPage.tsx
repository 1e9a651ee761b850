/*
 * Shows the form for a new password, for the cloud account or for the NAS. What is typed stays in
 * local state until `mistakeIn` finds nothing wrong; then `changePassword` sends it and moves the
 * user on.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { CloudManager } from "../cloud/CloudManager.ts"
import { APIManger } from "../nas/APIManger.ts"
import { resetSession } from "../session/resetSession.ts"
import { S } from "../texts/S.ts"
import { PasswordField } from "../ui/fields.tsx"
import { FormPage } from "../ui/FormPage.tsx"
import { page } from "../ui/page.tsx"
import { toast } from "../ui/toasts.ts"
import { changePassword } from "./changePassword.ts"
import styles from "./ModifyPasswdPage.module.css"
import { mistakeIn, passwordKinds, type PasswordChange, type PasswordKind } from "./passwordRules.ts"

/** `forced`: the password of the NAS is too weak to go on with, so this is the only screen. */
export const ModifyPasswdPage = page<{ forced?: boolean } | undefined>((args, screen) => (
  <ModifyPasswd isForced={args?.forced === true} close={screen.close} />
))

const ModifyPasswd = observer(function ModifyPasswd({ isForced, close }: { isForced: boolean; close: () => void }) {
  const [typed, setTyped] = useState<PasswordChange>({ old: "", new: "", again: "" })
  // Settled once, at the first render: a successful change ends the session while this page may
  // still be showing, and its rules must not switch then. A forced change concerns the NAS even
  // when a cloud session exists.
  const [kind] = useState<PasswordKind>(() => (CloudManager.session && !isForced ? "cloud" : "nas"))

  const send = async () => {
    // Without a session `current` becomes "", which no typed password equals, because `mistakeIn`
    // turns an empty field away first. So nothing is sent.
    const current = kind === "cloud" ? CloudManager.session?.password : APIManger.session?.password
    const mistake = mistakeIn(typed, kind, current ?? "")
    if (mistake) return toast(mistake)
    // A refusal closes the page, except when the change is forced: then the form stays for another
    // try.
    await changePassword(typed, kind, isForced ? () => {} : close)
  }
  // Called as a function, not used as a component. A component defined in here would be a new type
  // at each render, and React would remount the input and lose the focus.
  const field = (name: keyof PasswordChange, label: string, hint: string) => (
    <PasswordField
      label={label}
      hint={hint}
      value={typed[name]}
      onChange={(value) => setTyped({ ...typed, [name]: value })}
      maxLength={passwordKinds[kind].most}
      autoComplete={name === "old" ? "current-password" : "new-password"}
      firstFocus={name === "old"}
    />
  )
  return (
    <FormPage
      title={S.modifyPasswd}
      onBack={isForced ? leaveDevice : undefined}
      intro={isForced && <span className={styles.warning}>{S.weakPasswdRemind}</span>}
      submit={S.ok}
      onSubmit={() => void send()}
    >
      {field("old", S.oldPasswd, S.printOldPasswd)}
      {field("new", S.newPasswd, S.printNewPasswd)}
      {field("again", S.surePasswd, S.printSurePasswd)}
      <p className={styles.rule}>{passwordKinds[kind].rule()}</p>
    </FormPage>
  )
})

/** The stored login stays: nothing has been changed. */
function leaveDevice() {
  // A tunnelled session goes back to the choice of devices; a local one, or none, to the sign-in.
  resetSession({ to: APIManger.session?.isTunnelled ? "deviceList" : "signIn" })
}

declare module "../ui/routeMap.ts" {
  interface RouteMap {
    modifyPasswd: typeof ModifyPasswdPage
  }
}
