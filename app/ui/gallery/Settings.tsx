/*
 * Draws a sample device page out of charts and settings rows, all with fixed figures. The
 * indicator switch is the one part with state: its row shows the local flag and sends changes to
 * the setter. Pulling in real figures plays no part here, and the refresh handler just waits on a
 * timer.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { PieChart, ProgressBar, Ring } from "../charts.tsx"
import * as icons from "../icons.tsx"
import { Rows, SettingsRow } from "../rows.tsx"
import { Card, Screen, Section } from "../Screen.tsx"
import { soon, t } from "./samples.ts"

export const Settings = observer(function Settings() {
  // Lives in the component, so the switch is on again after a remount.
  const [isOn, setOn] = useState(true)
  // The refresh promise settles after 1.5 seconds without changing any figure. The rows cover
  // different sets of props: with a tap handler, with a switch, and with a value alone. The
  // storage fraction 0.41 is given to both a ring and the bar, so the two shapes can be compared.
  // The pie's slices add up to 128 and aren't percentages, while the text in its middle is fixed
  // and not worked out from them.
  return (
    <Screen title={t("Device Information", "设备信息")} onRefresh={() => soon(1500)}>
      <Card>
        <div style={{ display: "flex", justifyContent: "space-around" }}>
          <Ring fraction={0.18} label="CPU" />
          <Ring fraction={0.46} label={t("Memory", "内存")} tone="violet" />
          <Ring fraction={0.41} label={t("Storage", "存储")} tone="green" />
        </div>
      </Card>
      <Card>
        <ProgressBar fraction={0.41} label={t("Storage", "存储")} />
      </Card>
      <Section title={t("More", "更多")}>
        <Rows>
          <SettingsRow icon={icons.Info} title={t("General", "通用")} onTap={() => {}} />
          <SettingsRow icon={icons.Power} tone="red" title={t("Power", "开关机")} onTap={() => {}} />
          <SettingsRow
            icon={icons.Leaf}
            tone="green"
            title={t("Fan Mode", "风扇模式")}
            value={t("Silent", "静音模式")}
            onTap={() => {}}
          />
          <SettingsRow
            icon={icons.Light}
            tone="amber"
            title={t("Indicator", "指示灯")}
            note={t("Goes out at night, and comes back when a disk needs you", "夜间熄灭")}
            on={isOn}
            onSwitch={setOn}
          />
          <SettingsRow
            title={t("A row with a long title and a long value", "时区")}
            value="(GMT+08:00) Beijing, Chongqing, Hong Kong, Urumqi"
            onTap={() => {}}
          />
          <SettingsRow title={t("Serial number", "序列号")} value="HD4-2290-118A" />
        </Rows>
      </Section>
      <Card>
        <PieChart
          slices={[
            { name: "App", value: 8, colour: "--part-app" },
            { name: "Used", value: 40, colour: "--part-used" },
            { name: "Free", value: 80, colour: "--part-free" },
          ]}
          size={200}
        >
          <b>12.4GB</b>
        </PieChart>
      </Card>
    </Screen>
  )
})
