/*
 * Draws a sample screen of form controls filled with made-up values, so their looks and states can
 * be seen side by side. Each control gets its value from local state and hands changes back
 * through the matching setter, so nothing is stored beyond the component. Some controls share one
 * state on purpose of the wiring: an edit in one of them shows up in the other on the next render.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { S } from "../../texts/S.ts"
import { Button, IconButton } from "../Button.tsx"
import { CheckMark, Tabs } from "../choices.tsx"
import { CodeField, PasswordField, PhoneField, SearchField, TextField } from "../fields.tsx"
import * as icons from "../icons.tsx"
import { Card, Screen } from "../Screen.tsx"
import { t } from "./samples.ts"

export const Controls = observer(function Controls() {
  // Bound to both the text field and the password field. The password field's error is a constant,
  // so typing doesn't clear it.
  const [text, setText] = useState("192.168.1.20")
  const [phone, setPhone] = useState("13800138000")
  const [code, setCode] = useState("123")
  const [isAgreed, setAgreed] = useState(true)
  // Drives both tab strips. The second gets only "mine" and "by", so choosing "with" in the first
  // leaves it with a value that none of its tabs has.
  const [tab, setTab] = useState("mine")
  const tabs = [
    { value: "mine", label: t("My Files", "我的文件") },
    { value: "by", label: t("Shared by Me", "我的共享") },
    { value: "with", label: t("Shared with Me", "共享给我") },
  ]
  return (
    <Screen title={t("Controls", "控件")} actions={<IconButton icon={icons.Transfers} label="Transfers" dot />}>
      <SearchField hint={S.EnterKeyword} onOpen={() => {}} />
      <Tabs tabs={tabs} value={tab} onChange={setTab} />
      <TextField
        icon={icons.Link}
        hint="IP"
        value={text}
        onChange={setText}
        clearable
        after={<Button look="link">IPv4</Button>}
      />
      <PasswordField
        hint={t("Please enter password", "请输入密码")}
        value={text}
        onChange={setText}
        error={t("Invalid password format.", "密码格式错误")}
      />
      <PhoneField
        hint={t("Phone number", "手机号")}
        prefix="+86"
        onPrefix={() => {}}
        value={phone}
        onChange={setPhone}
      />
      <CodeField value={code} onChange={setCode} />
      <Button wide>{t("Next", "下一步")}</Button>
      <Button wide busy>
        {t("Next", "下一步")}
      </Button>
      <CheckMark checked={isAgreed} onChange={setAgreed}>
        {t("I have read and agree to the service agreement and the privacy policy", "我已阅读并同意服务协议和隐私政策")}
      </CheckMark>
      <Card padded={false}>
        <Tabs look="line" tabs={tabs.slice(0, 2)} value={tab} onChange={setTab} />
      </Card>
    </Screen>
  )
})
