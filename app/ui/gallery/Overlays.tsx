/*
 * Lists the dialogs, sheets and toasts as rows, each of which opens one of them with sample
 * content. A single record maps a row's title to the function that runs on tap, so adding an entry
 * there adds a row. Openers that await an answer turn it into text and show it in a toast, which
 * makes the returned value visible. Work such as renaming is imitated by timers, and no data is
 * changed.
 */
import { observer } from "mobx-react-lite"
import { S } from "../../texts/S.ts"
import { actionSheet, type Action } from "../actions.tsx"
import { detailsSheet } from "../DetailsSheet.tsx"
import { FolderIcon } from "../fileIcons.tsx"
import * as icons from "../icons.tsx"
import { nameDialog, passwordDialog } from "../NameDialog.tsx"
import { navigator } from "../navigator.ts"
import { choose, confirm, notice, wait } from "../overlays.tsx"
import { page } from "../page.tsx"
import { Rows, SettingsRow } from "../rows.tsx"
import { Screen } from "../Screen.tsx"
import { doneToast, toast, transferToast } from "../toasts.ts"
import { turnWheels } from "../Wheels.tsx"
import { soon, t } from "./samples.ts"

export const Overlays = observer(function Overlays() {
  // Each number becomes an option, such as 7 to value 7 with the label "7 days" in English. The
  // choose sample preselects 7, which has to be one of these values.
  const validity = [7, 14, 30].map((value) => ({ value, label: t(`${value} days`, `${value}天`) }))
  const more: Action[] = [
    { label: t("Rename", "重命名"), icon: icons.Rename, onTap: () => toast("Rename") },
    { label: t("Move", "移动"), icon: icons.Move, onTap: () => toast("Move") },
    { label: t("Add to Shortcuts", "添加到快捷文件夹"), icon: icons.Shortcut, onTap: () => {}, disabled: true },
    { label: t("Delete", "删除"), icon: icons.Delete, onTap: () => {}, danger: true },
  ]
  const add: Action[] = [
    { label: t("Image", "图片"), icon: icons.Picture, onTap: () => {}, tone: "blue" },
    { label: t("Video", "视频"), icon: icons.Video, onTap: () => {}, tone: "orange" },
    { label: t("Document", "文档"), icon: icons.Document, onTap: () => {}, tone: "green" },
    { label: t("Audio", "音频"), icon: icons.Music, onTap: () => {}, tone: "violet" },
    { label: t("New Folder", "新建文件夹"), icon: icons.FolderPlus, onTap: () => {}, tone: "amber" },
  ]
  // Padded to two digits: "00" to "23". Item 7 is "07", so an item's index equals the number it
  // shows.
  const hours = Array.from({ length: 24 }, (_, hour) => String(hour).padStart(2, "0"))
  const minutes = Array.from({ length: 60 }, (_, minute) => String(minute).padStart(2, "0"))
  // The result type is unknown so that plain and async openers fit in one record. Rows follow the
  // order in which the keys are written.
  const samples: Record<string, () => unknown> = {
    confirm: async () => toast(String(await confirm({ text: S.makesuretodeletesharefile, danger: true }))),
    notice: () => notice(t("Only folders can be added.", "仅支持添加文件夹。")),
    choose: async () => toast(String(await choose({ title: t("Validity", "有效期"), options: validity, selected: 7 }))),
    actions: () => actionSheet({ title: "2024 Spring", actions: more }),
    tiles: () => actionSheet({ title: t("Add", "添加"), actions: add, look: "tiles" }),
    name: () =>
      nameDialog({
        title: t("Rename", "重命名"),
        initial: "IMG_2041.jpg",
        keepExtension: true,
        // Returns the message for a refused name, or undefined for an accepted one: "a/b.jpg"
        // gives the message, "b.jpg" gives undefined.
        rule: (name) => (name.includes("/") ? t("A name can't hold /", "名称不能包含 /") : undefined),
        // The timer resolves with undefined, so the added step makes the promise yield true after
        // 1.2 seconds.
        submit: () => soon(1200).then(() => true),
      }),
    password: () =>
      passwordDialog({
        title: t("Delete the device?", "删除设备？"),
        text: t("Sharing records and data of other members are deleted too.", "其他成员的共享记录和数据也将被删除。"),
        hint: t("Please enter password", "请输入密码"),
        ok: t("Delete", "删除"),
        danger: true,
        // Yields true whatever password was typed, since the argument isn't read.
        submit: () => soon(500).then(() => true),
      }),
    details: () =>
      detailsSheet({
        title: t("Details", "详情"),
        picture: <FolderIcon size={44} />,
        name: "2024 Spring",
        badge: t("Read-only", "只读"),
        rows: [
          [t("Location", "位置"), "/Photos/A long way down/Where the old pictures are/2024 Spring"],
          [t("Size", "大小"), "1.5GB"],
          [t("Modified", "修改时间"), "2024-05-01 10:20:31"],
        ],
      }),
    wheels: async () =>
      toast(
        String(
          await turnWheels({
            title: t("Time", "时间"),
            wheels: [
              { label: "Hour", items: hours, value: 7 },
              { label: "Minute", items: minutes, value: 30 },
            ],
          }),
        ),
      ),
    // The handle is kept so that this same overlay can be closed when the two seconds are over.
    wait: async () => {
      const waiting = wait()
      await soon(2000)
      waiting.close()
    },
    toast: () => toast(t("Added successfully", "添加成功")),
    done: () => doneToast(t("Shared successfully.", "共享成功")),
    // The page is built inside the callback, so a new one is made each time the callback runs, and
    // none if it doesn't.
    transfer: () =>
      transferToast(t("Uploading", "正在上传"), () =>
        navigator.open(page(() => <Screen title={t("Transfers", "传输列表")} />)),
      ),
  }
  // An async opener returns a promise; void drops it, as the row has no use for the result.
  return (
    <Screen title={t("Dialogs, sheets, toasts", "对话框")}>
      <Rows>
        {Object.entries(samples).map(([name, open]) => (
          <SettingsRow key={name} title={name} onTap={() => void open()} />
        ))}
      </Rows>
    </Screen>
  )
})
