import { observer } from "mobx-react-lite"
import { getCodeString } from "../cloud/CodeMap.ts"
import { CloudCode } from "../cloud/records.ts"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { toast } from "../ui/toasts.ts"
import { RequestAuthCode } from "./RequestAuthCode.ts"
import { showFailure } from "./showFailure.ts"

export interface CodeButtonProps {
  phone: string
  /** Says no, after telling why, when this number gets no code here. */
  check?: (phone: string) => Promise<boolean>
  /** Stands alone below the fields. */
  wide?: boolean
}

/** Asks for an SMS code, then counts the seconds until another can be sent. */
export const CodeButton = observer(function CodeButton({ phone, check, wide }: CodeButtonProps) {
  const { countDown } = RequestAuthCode
  return (
    <Button look={wide ? "main" : "link"} wide={wide} onClick={() => void send(phone, check)}>
      {countDown > 0 ? `${countDown}s` : S.getVerifycode}
    </Button>
  )
})

async function send(phone: string, check: CodeButtonProps["check"]) {
  if ((check && !(await check(phone))) || RequestAuthCode.countDown > 0) return
  await sendCode(phone)
}

/** The user is told what came of it. True when a code is on its way. */
export async function sendCode(phone: string) {
  try {
    await RequestAuthCode.getAuthCodeRequest(phone)
  } catch (error) {
    showFailure(error)
    return false
  }
  toast(getCodeString(CloudCode.success))
  return true
}
