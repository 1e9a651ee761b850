/*
 * Draws the contents of two dialogs: a question with two answers and a notice with one button.
 * Both leave their words to the same message part and keep no state. The outcome goes out only
 * through the callback they are given, so closing is up to the caller.
 */
import { S } from "../texts/S.ts"
import { Button, ButtonRow } from "./Button.tsx"
import styles from "./ConfirmDialog.module.css"
import { OverlayTitle } from "./OverlayLayer.tsx"

export interface Question {
  text: string
  title?: string
  /** The words on the two buttons. */
  ok?: string
  cancel?: string
  /** Something is lost for good by saying yes. */
  danger?: boolean
}

/**
 * With `danger`, neither button asks for the first focus, so agreeing takes a deliberate choice.
 */
export function ConfirmDialog({ answer, ...question }: Question & { answer: (agreed: boolean) => void }) {
  const { text, title, ok = S.ok, cancel = S.cancel, danger } = question
  return (
    <div className={styles.box}>
      <Message text={text} title={title} />
      <ButtonRow>
        <Button look="quiet" onClick={() => answer(false)}>
          {cancel}
        </Button>
        <Button look={danger ? "danger" : "main"} onClick={() => answer(true)} firstFocus={!danger}>
          {ok}
        </Button>
      </ButtonRow>
    </div>
  )
}

export function NoticeDialog({ text, title, close }: { text: string; title?: string; close: () => void }) {
  return (
    <div className={styles.box}>
      <Message text={text} title={title} />
      <Button wide onClick={close} firstFocus>
        {S.ok}
      </Button>
    </div>
  )
}

function Message({ text, title }: { text: string; title?: string }) {
  // Without a title the text itself becomes the overlay's title, so there is one either way.
  if (!title) return <OverlayTitle className={styles.text}>{text}</OverlayTitle>
  return (
    <div>
      <OverlayTitle>{title}</OverlayTitle>
      <p className={styles.detail}>{text}</p>
    </div>
  )
}
