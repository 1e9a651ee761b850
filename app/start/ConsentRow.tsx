/*
 * Draws the consent check mark with links to the two documents; whether it is ticked belongs to
 * the caller, which gets each change through `onChange` and has to refuse to go on itself.
 */
import { observer } from "mobx-react-lite"
import { language } from "../texts/language.ts"
import { S } from "../texts/S.ts"
import { CheckMark } from "../ui/choices.tsx"
import { navigator } from "../ui/navigator.ts"
import { lazyPage } from "../ui/page.tsx"
import type { Documents } from "./documents/index.ts"
import styles from "./LoginPage.module.css"

/**
 * The import runs on demand, so the document texts do not weigh on the start of the sign-in page.
 */
const WebViewPage = lazyPage(async () => (await import("./WebViewPage.tsx")).WebViewPage)

/** Nobody signs in or registers without having agreed to the terms. */
export const ConsentRow = observer(function ConsentRow({ isAgreed, onChange }: ConsentRowProps) {
  // Gives back a handler instead of opening at once, so that calling it while drawing has no
  // effect until the press.
  const read = (name: keyof Documents) => () => void navigator.open(WebViewPage, { name })
  return (
    <div className={styles.consent}>
      <CheckMark checked={isAgreed} onChange={onChange} label={S.agree} />
      <p>
        {S.agree}{" "}
        <button type="button" onClick={read("termsofservice")}>
          {S.SerProtocal}
        </button>{" "}
        {language.current === "zh_Hans" && S.and}{" "}
        <button type="button" onClick={read("privacypolicy")}>
          {S.privacy}
        </button>
      </p>
    </div>
  )
})

interface ConsentRowProps {
  isAgreed: boolean
  onChange: (isAgreed: boolean) => void
}
