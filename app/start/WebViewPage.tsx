import { observer } from "mobx-react-lite"
import { language } from "../texts/language.ts"
import { LegalPage } from "../ui/LegalPage.tsx"
import { page } from "../ui/page.tsx"
import { documents, type Documents } from "./documents/index.ts"

/** One of the app's own documents, in the app's language. */
export const WebViewPage = page<{ name: keyof Documents }>(({ name }) => <Document name={name} />)

const Document = observer(function Document({ name }: { name: keyof Documents }) {
  return <LegalPage {...documents[language.current][name]} />
})
