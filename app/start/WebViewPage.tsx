import { useEffect, useState } from "react"
import { language } from "../texts/language.ts"
import { page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import styles from "./WebViewPage.module.css"

export type DocumentName = "termsofservice" | "privacypolicy"

const documents = import.meta.glob<string>("./documents/*.html", { query: "?raw", import: "default" })

/** One of the app's own documents, in the app's language. */
export const WebViewPage = page<{ name: DocumentName }>(({ name }) => <Document name={name} />)

function Document({ name }: { name: DocumentName }) {
  const [html, setHtml] = useState("")
  const file = `./documents/${name}${language.current === "en" ? "-en" : ""}.html`
  useEffect(() => void documents[file]!().then(setHtml), [file])
  return (
    <Screen title=" " scroll="none">
      {/* Nothing in a document runs; its links open in the browser. */}
      <iframe className={styles.document} title={name} sandbox="allow-popups" srcDoc={html} />
    </Screen>
  )
}
