import { observer } from "mobx-react-lite"
import { useState } from "react"
import { createRoot } from "react-dom/client"
import { language } from "../texts/language.ts"
import { S } from "../texts/S.ts"
import "./theme.css"
import "./base.css"
import { Button, IconButton } from "./Button.tsx"
import { CodeField, PasswordField, PhoneField, SearchField, TextField } from "./fields.tsx"
import { Bell, Link, Transfers } from "./icons.tsx"
import { navigator } from "./navigator.ts"
import { Navigator } from "./NavigatorView.tsx"
import { choose, confirm, notice, wait } from "./overlays.tsx"
import { page } from "./page.tsx"
import { Card, Screen, Section } from "./Screen.tsx"
import { doneToast, toast, transferToast } from "./toasts.ts"

const zh = new URLSearchParams(location.search).has("zh")
await language.use(zh ? "zh_Hans" : "en")

const First = observer(function First() {
  const [text, setText] = useState("")
  const [code, setCode] = useState("123")
  return (
    <Screen title="Gallery" actions={<IconButton icon={Transfers} label="Transfers" dot />}>
      <SearchField hint={S.EnterKeyword} onOpen={() => navigator.open(Fields)} />
      <TextField icon={Link} hint="IP" value={text} onChange={setText} clearable />
      <PasswordField hint="Password" value={text} onChange={setText} />
      <PhoneField hint="Phone" prefix="+86" onPrefix={() => {}} value={text} onChange={setText} />
      <CodeField value={code} onChange={setCode} />
      <Section title="Overlays" action={<IconButton icon={Bell} label="Bell" tone="second" />}>
        <Card>
          <Button
            onClick={() => confirm({ text: S.makesuretodeletesharefile, danger: true }).then((x) => toast(String(x)))}
          >
            confirm
          </Button>
          <Button onClick={() => notice("Read this")}>notice</Button>
          <Button
            onClick={async () => {
              const value = await choose({
                title: "Validity",
                selected: 7,
                options: [
                  { value: 7, label: "7 days" },
                  { value: 14, label: "14 days" },
                ],
              })
              toast(String(value))
            }}
          >
            choose
          </Button>
          <Button
            onClick={() => {
              const w = wait()
              setTimeout(w.close, 2000)
            }}
          >
            wait
          </Button>
          <Button look="quiet" onClick={() => doneToast("Shared successfully.")}>
            done
          </Button>
          <Button look="quiet" onClick={() => transferToast(S.uploading, () => navigator.open(Fields))}>
            transfer
          </Button>
        </Card>
      </Section>
      <Button wide onClick={() => navigator.open(Fields)}>
        Next
      </Button>
      <Button wide busy>
        Next
      </Button>
    </Screen>
  )
})

const Home = page(() => <First />)
const Fields = page(() => (
  <Screen title="A second page with a title that is far too long for the bar">
    <Card>Text</Card>
  </Screen>
))

void navigator.replaceAll(Home)
createRoot(document.getElementById("root")!).render(<Navigator errorView={() => <p>broken</p>} />)
