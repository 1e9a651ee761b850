import { useEffect, useRef, useState, type FormEvent, type ReactNode } from "react"
import { S } from "../texts/S.ts"
import { Button, ButtonRow } from "./Button.tsx"
import { PasswordField, TextField } from "./fields.tsx"
import styles from "./NameDialog.module.css"
import { OverlayTitle } from "./OverlayLayer.tsx"
import { dialog } from "./overlays.tsx"

interface AskOptions {
  title: string
  /** Explains below the title what is asked for. */
  text?: ReactNode
  hint?: string
  /** What is wrong with the text, or undefined; it is shown below the field. */
  rule?: (text: string) => string | undefined
  /** The dialog stays open, with what was typed, when this gives a false value. */
  submit: (text: string) => unknown
  /** The words on the button. */
  ok?: string
  danger?: boolean
  maxLength?: number
}

export interface NameQuestion extends AskOptions {
  initial?: string
  /** A file's ending is neither selected nor cleared. */
  keepExtension?: boolean
}

/** Asks for a name. True when `submit` took one. */
export async function nameDialog(question: NameQuestion) {
  return (await dialog<boolean>((box) => <NameDialog {...question} close={box.close} />)) === true
}

/** Asks for a password before something that can't be undone. True when `submit` took it. */
export async function passwordDialog(question: AskOptions) {
  const draw = (close: Close) => <NameDialog {...question} isPassword close={close} />
  return (await dialog<boolean>((box) => draw(box.close), { tapOutside: false })) === true
}

type Close = (done?: boolean) => void

export function NameDialog({ close, isPassword, ...question }: NameQuestion & { close: Close; isPassword?: boolean }) {
  const {
    title,
    text,
    initial = "",
    hint = title,
    rule,
    submit,
    keepExtension,
    ok = S.ok,
    danger,
    maxLength,
  } = question
  const [value, setValue] = useState(initial)
  const [error, setError] = useState<string>()
  const [isSending, setSending] = useState(false)
  const input = useRef<HTMLInputElement>(null)
  const ending = keepExtension ? extensionOf(initial) : ""

  useEffect(() => input.current?.setSelectionRange(0, initial.length - ending.length), [initial, ending])

  const change = (next: string) => {
    // An empty name and one that ends in a space are still being typed.
    setError(next && !next.endsWith(" ") ? rule?.(next) : undefined)
    if (next || !ending) return setValue(next)
    setValue(ending)
    requestAnimationFrame(() => input.current?.setSelectionRange(0, 0))
  }
  const send = async (event: FormEvent) => {
    event.preventDefault()
    const fault = rule?.(value)
    setError(fault)
    if (fault || isSending) return
    setSending(true)
    try {
      if (await submit(value)) close(true)
    } finally {
      setSending(false)
    }
  }

  const Field = isPassword ? PasswordField : TextField
  return (
    <form className={styles.box} onSubmit={send} noValidate>
      <OverlayTitle>{title}</OverlayTitle>
      {text && <div className={styles.text}>{text}</div>}
      <Field
        ref={input}
        value={value}
        onChange={change}
        hint={hint}
        error={error}
        maxLength={maxLength}
        firstFocus
        {...(!isPassword && { clearable: true })}
      />
      <ButtonRow>
        <Button look="quiet" onClick={() => close()}>
          {S.cancel}
        </Button>
        <Button submit look={danger ? "danger" : "main"} busy={isSending}>
          {ok}
        </Button>
      </ButtonRow>
    </form>
  )
}

/** With its dot; a name that only begins with a dot has none. */
function extensionOf(name: string) {
  const dot = name.lastIndexOf(".")
  return dot > 0 ? name.slice(dot) : ""
}
