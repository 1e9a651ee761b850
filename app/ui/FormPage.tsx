import type { ReactNode } from "react"
import { Button } from "./Button.tsx"
import styles from "./FormPage.module.css"
import { Screen } from "./Screen.tsx"

interface FormPageProps {
  title: string
  /** As on a `Screen`. */
  onBack?: () => void
  /** A word before the fields. */
  intro?: ReactNode
  /** The words on the button, which Enter presses too. */
  submit: string
  onSubmit: () => void
  busy?: boolean
  disabled?: boolean
  /** Below the button: another way, or what happens next. */
  after?: ReactNode
  children: ReactNode
}

/** A page of fields with one button that sends them. */
export function FormPage(props: FormPageProps) {
  const { title, onBack, intro, submit, onSubmit, busy, disabled, after, children } = props
  return (
    <Screen title={title} onBack={onBack}>
      <form
        className={styles.form}
        noValidate
        onSubmit={(event) => {
          event.preventDefault()
          if (!busy && !disabled) onSubmit()
        }}
      >
        {intro && <p className={styles.intro}>{intro}</p>}
        {children}
        <div className={styles.submit}>
          <Button submit wide busy={busy} disabled={disabled}>
            {submit}
          </Button>
        </div>
        {after}
      </form>
    </Screen>
  )
}
