/*
 * Shows the frame of an app with a title button, a floating add button and a bottom tab bar, and
 * uses the tabs to switch between loading and empty states. The tab bar writes the chosen value to
 * local state, and the body is picked from that value on the next render.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { AddButton } from "../AddButton.tsx"
import { IconButton } from "../Button.tsx"
import { EmptyState } from "../EmptyState.tsx"
import * as icons from "../icons.tsx"
import { Loading } from "../Loading.tsx"
import { Screen, TitleButton } from "../Screen.tsx"
import { TabBar } from "../TabBar.tsx"
import { t } from "./samples.ts"

export const Shell = observer(function Shell() {
  const [tab, setTab] = useState("files")
  // The const assertion keeps the values and picture names as literal types instead of plain
  // strings. A new tab also needs its own branch in the body, or choosing it leaves the body
  // blank.
  const tabs = [
    { value: "home", label: "Home", picture: "home" },
    { value: "files", label: "Files", picture: "files" },
    { value: "albums", label: "Albums", picture: "albums", dot: true },
    { value: "me", label: "Me", picture: "me" },
  ] as const
  return (
    <Screen
      start={<TitleButton onClick={() => {}}>{t("Team Space", "团队空间")}</TitleButton>}
      actions={<IconButton icon={icons.Transfers} label="Transfers" />}
      bottom={<TabBar tabs={tabs} value={tab} onChange={setTab} />}
      floating={<AddButton onClick={() => {}} />}
    >
      {tab === "home" && <Loading shape="tiles" />}
      {tab === "files" && (
        <EmptyState
          text={t("No files yet", "暂无文件")}
          note={t("Tap + to send your first ones here", "点击 + 上传")}
        />
      )}
      {tab === "albums" && (
        <EmptyState
          picture="failure"
          text={t("The NAS does not answer", "请求超时")}
          action={{ label: t("Retry", "重试"), onTap: () => {} }}
        />
      )}
      {tab === "me" && <Loading />}
    </Screen>
  )
})
