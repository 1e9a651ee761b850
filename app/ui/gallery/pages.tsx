/*
 * Gathers the sample screens into a list of named pages and builds a home page with one row for
 * each. Tapping a row passes its page to the navigator. The list is the single source for the
 * rows, so a page added to it can be reached without touching the home page.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { S } from "../../texts/S.ts"
import { PasswordField } from "../fields.tsx"
import { FormPage } from "../FormPage.tsx"
import { LegalPage } from "../LegalPage.tsx"
import { navigator } from "../navigator.ts"
import { lazyPage, page } from "../page.tsx"
import { Rows, SettingsRow } from "../rows.tsx"
import { Screen } from "../Screen.tsx"
import { toast } from "../toasts.ts"
import { soon, t } from "./samples.ts"
import { Controls } from "./Controls.tsx"
import { Files } from "./Files.tsx"
import { Icons } from "./Icons.tsx"
import { Overlays } from "./Overlays.tsx"
import { Settings } from "./Settings.tsx"
import { Shell } from "./Shell.tsx"

/**
 * Both fields are bound to the same state, so typing in one fills the other, and submitting shows
 * that text in a toast.
 */
const Form = observer(function Form() {
  const [name, setName] = useState("")
  return (
    <FormPage
      title={t("Change Password", "修改密码")}
      intro={t("It needs a letter and a digit.", "需包含字母和数字。")}
      submit={S.ok}
      onSubmit={() => toast(name)}
    >
      <PasswordField hint={t("Old password", "旧密码")} value={name} onChange={setName} firstFocus />
      <PasswordField hint={t("New password", "新密码")} value={name} onChange={setName} />
    </FormPage>
  )
})

/**
 * Headings are objects and paragraphs are plain strings, in reading order.
 */
const legal = [
  { heading: "1. What this is about" },
  "A paragraph that goes on for a while, so that one can see how it reads.",
  "Another one.",
  { heading: "2. The rest" },
  "It ends here.",
]

/**
 * Components are wrapped in functions, so they are created when a page is drawn and not at import.
 * The form's loader waits 300 ms, then the comma expression drops the timer's result and returns
 * the page.
 */
export const galleryPages = [
  { name: "controls", page: page(() => <Controls />) },
  { name: "overlays", page: page(() => <Overlays />) },
  { name: "settings", page: page(() => <Settings />) },
  { name: "icons", page: page(() => <Icons />) },
  { name: "files", page: page(() => <Files />) },
  { name: "shell", page: page(() => <Shell />) },
  { name: "form", page: lazyPage(async () => (await soon(300), page(() => <Form />))) },
  { name: "legal", page: page(() => <LegalPage title="Terms" texts={legal} />) },
]

/**
 * Inside the map, page is the entry's page and hides the imported function of that name.
 */
export const HomePage = page(() => (
  <Screen title="Blocks">
    <Rows>
      {galleryPages.map(({ name, page }) => (
        <SettingsRow key={name} title={name} onTap={() => void navigator.open(page)} />
      ))}
    </Rows>
  </Screen>
))
