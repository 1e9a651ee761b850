import { observer } from "mobx-react-lite"
import { useState } from "react"
import { getCodeString } from "../cloud/CodeMap.ts"
import { CloudCode } from "../cloud/records.ts"
import { CloudRefused } from "../failures.ts"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { toast } from "../ui/toasts.ts"
import { RequestAuthCode } from "./RequestAuthCode.ts"
import { showFailure } from "./showFailure.ts"

interface CodeButtonProps {
  phone: string
  /** Says no, after telling why, when this number gets no code here. */
  check?: (phone: string) => Promise<boolean>
  /** What the user is told when a code is on its way. */
  sentText?: string
  /** Stands alone below the fields. */
  wide?: boolean
  /** Its page is busy with a code. */
  busy?: boolean
}

/** Asks for an SMS code, then counts the seconds until another can be sent. */
export const CodeButton = observer(function CodeButton({ phone, check, sentText, wide, busy }: CodeButtonProps) {
  const { countDown } = RequestAuthCode
  const [isSending, setSending] = useState(false)
  const send = async () => {
    setSending(true)
    try {
      const isAllowed = !check || (await check(phone))
      if (isAllowed && RequestAuthCode.countDown === 0) await sendCode(phone, sentText)
    } finally {
      setSending(false)
    }
  }
  return (
    <Button
      look={wide ? "main" : "link"}
      wide={wide}
      busy={busy || isSending}
      disabled={wide && countDown > 0}
      onClick={send}
    >
      {countDown > 0 ? `${countDown}s` : S.getVerifycode}
    </Button>
  )
})

/** The user is told what came of it. False when the cloud did not answer. */
export async function sendCode(phone: string, sentText = getCodeString(CloudCode.success)) {
  try {
    await RequestAuthCode.getAuthCodeRequest(phone)
  } catch (error) {
    showFailure(error)
    return error instanceof CloudRefused
  }
  toast(sentText)
  return true
}
