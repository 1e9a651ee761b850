/*
 * Collects a register code and a device name, lets the cloud verify the code and then binds the
 * device. Verifying stands apart from binding because their failures are treated differently, so
 * this calls bindDevice and not addDevice, which would verify a second time. A success puts the
 * success page in place of the form. The arguments are only handed on, to that page or to the scan
 * page.
 */
import { useState } from "react"
import { CloudManager } from "../../cloud/CloudManager.ts"
import { CloudRefused, Told } from "../../failures.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { IconButton } from "../../ui/Button.tsx"
import { TextField } from "../../ui/fields.tsx"
import { FormPage } from "../../ui/FormPage.tsx"
import { Scan } from "../../ui/icons.tsx"
import { navigator } from "../../ui/navigator.ts"
import { page, type OpenScreen } from "../../ui/page.tsx"
import { routePage } from "../../ui/routeMap.ts"
import { Section } from "../../ui/Screen.tsx"
import { toast } from "../../ui/toasts.ts"
import { bindDevice } from "./addDevice.ts"
import { AddSuccessPage } from "./AddSuccessPage.tsx"
import type { AddingArgs } from "./autoFindDevicePage.tsx"

/**
 * Serves both the cut while typing and the check on submit; the two must agree, or no code could
 * pass.
 */
const codeLength = 25

/** Adds a NAS to the cloud account by the register code that stands on it. */
export const RegisterAddPage = page<AddingArgs>((args, screen) => <RegisterAdd args={args} screen={screen} />)

function RegisterAdd({ args, screen }: { args: AddingArgs; screen: OpenScreen }) {
  const [code, setCode] = useState("")
  const [name, setName] = useState("device")
  const add = async () => {
    // The field keeps only letters and digits and cuts after 25, so what stops here is a code that
    // is too short, say one of 24.
    if (code.length !== codeLength) return toast(S.registcodeRule1.trim())
    if (!name) return toast(S.registcodeRule2)
    const isAdded = await busy(async () => {
      // A mistyped code can be corrected, and a cloud that was silent can be asked again. All else leads back.
      await CloudManager.reqVerifyCode(code)
      try {
        await bindDevice(code, name)
        return true
      } catch (error) {
        // A refusal by the cloud, or a Told such as the one for a device the account already owns,
        // closes the form. Other errors leave it open with its input. Both kinds are thrown on to
        // busy.
        if (error instanceof CloudRefused || error instanceof Told) screen.close()
        throw error
      }
    })
    // Needs the true from the end of the job: after a failure that closed the form, another screen
    // may be on top, and that one would be replaced.
    if (isAdded) void navigator.replaceTop(AddSuccessPage, args)
  }
  return (
    <FormPage title={S.registAdd} submit={S.sureAdd} onSubmit={add}>
      <Section title={S.registCode}>
        <TextField
          value={code}
          onChange={(text) => setCode(text.replaceAll(/[^a-zA-Z0-9]/g, "").slice(0, codeLength))}
          hint={S.printRegistcode}
          label={S.registCode}
          firstFocus
          after={
            <IconButton
              icon={Scan}
              label={S.scanAdd}
              tone="act"
              onClick={() => void navigator.replaceTop(routePage("scanAddition"), args)}
            />
          }
        />
      </Section>
      <Section title={S.deviceName}>
        <TextField
          value={name}
          onChange={setName}
          maxLength={64}
          hint={S.printDeviceName}
          label={S.deviceName}
          clearable
        />
      </Section>
    </FormPage>
  )
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    registerAddition: typeof RegisterAddPage
  }
}
