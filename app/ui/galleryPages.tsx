/*
 * Holds a whole gallery of interface blocks: sample screens for controls, overlays, settings,
 * icons, files, the app frame, a form and a legal text. They are collected in one list of named
 * pages, from which the home page makes its rows; a tap hands the page to the navigator. Sample
 * data is fixed or generated here, and slow work is imitated by one timer helper. State lives in
 * the single screens and isn't shared between them. Some components refer to constants declared
 * further down, which works because they are read on render or tap, after the module has loaded.
 */
import { observer } from "mobx-react-lite"
import { useMemo, useState } from "react"
import { language } from "../texts/language.ts"
import { S } from "../texts/S.ts"
import { actionSheet, SelectionBar, type Action } from "./actions.tsx"
import { AddButton } from "./AddButton.tsx"
import { Button, IconButton } from "./Button.tsx"
import { PieChart, ProgressBar, Ring } from "./charts.tsx"
import { CheckMark, Tabs } from "./choices.tsx"
import { detailsSheet } from "./DetailsSheet.tsx"
import { EmptyState } from "./EmptyState.tsx"
import { EntryRow, EntryTile } from "./entries.tsx"
import { CodeField, PasswordField, PhoneField, SearchField, TextField } from "./fields.tsx"
import { FileIcon, FolderIcon, type FileKind, type FolderKind } from "./fileIcons.tsx"
import { FormPage } from "./FormPage.tsx"
import * as icons from "./icons.tsx"
import { LazyList } from "./LazyList.tsx"
import { LegalPage } from "./LegalPage.tsx"
import { Loading } from "./Loading.tsx"
import { nameDialog, passwordDialog } from "./NameDialog.tsx"
import { navigator } from "./navigator.ts"
import { choose, confirm, notice, wait } from "./overlays.tsx"
import { lazyPage, page } from "./page.tsx"
import { Rows, SettingsRow } from "./rows.tsx"
import { Card, Screen, Section, TitleButton } from "./Screen.tsx"
import { Selection } from "./Selection.ts"
import { SelectionHeader } from "./SelectionHeader.tsx"
import { TabBar } from "./TabBar.tsx"
import { Thumbnail } from "./Thumbnail.tsx"
import { doneToast, toast, transferToast } from "./toasts.ts"
import { turnWheels } from "./Wheels.tsx"

/** Sample words in the language of the page; the real texts are in the catalogue. */
const t = (en: string, zh: string) => (language.current === "en" ? en : zh)
/**
 * Resolves with undefined after at least the given milliseconds. It doesn't reject and can't be
 * cancelled, so callers that await it carry on even if their screen has gone.
 */
const soon = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/**
 * The labels are built during render, because t reads the current language when it is called. At
 * module level they would keep the language of the first load.
 */
const Controls = observer(function Controls() {
  // Shared by the text field and the password field, so the address typed in one is also the
  // content of the other. The password field's error is a fixed text and stays whatever is typed.
  const [text, setText] = useState("192.168.1.20")
  const [phone, setPhone] = useState("13800138000")
  const [code, setCode] = useState("123")
  const [isAgreed, setAgreed] = useState(true)
  // Both tab strips read and write this value. The lower strip is cut to the first two tabs, so
  // "with", chosen in the upper one, matches no tab there.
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

/**
 * Each row runs one opener from the samples record. Those that await an answer pass it through
 * String before the toast, so undefined or an object can be shown too.
 */
const Overlays = observer(function Overlays() {
  // Value and label come from the same number, so they can't drift apart: 14 gives value 14 and
  // "14 days" in English. The preselected 7 in the choose sample must stay in this list.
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
  // Twenty-four strings from "00" to "23". The wheel starts with value 7, and item 7 is "07", so
  // index and shown hour agree.
  const hours = Array.from({ length: 24 }, (_, hour) => String(hour).padStart(2, "0"))
  // Sixty strings from "00" to "59", with the same match of index and number: item 30 is "30".
  const minutes = Array.from({ length: 60 }, (_, minute) => String(minute).padStart(2, "0"))
  // The key is both the React key and the title of the row, and the rows keep the order written
  // here. Values may be plain or async functions, hence the unknown result.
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
        // A returned text is the reason for refusal and undefined means the name passes.
        // "2024/05.jpg" gives the text, "2024-05.jpg" gives undefined.
        rule: (name) => (name.includes("/") ? t("A name can't hold /", "名称不能包含 /") : undefined),
        // Ignores the new name and stays pending for 1.2 seconds, long enough to see the dialog
        // while work is under way.
        submit: () => soon(1200),
      }),
    password: () =>
      passwordDialog({
        title: t("Delete the device?", "删除设备？"),
        text: t("Sharing records and data of other members are deleted too.", "其他成员的共享记录和数据也将被删除。"),
        hint: t("Please enter password", "请输入密码"),
        ok: t("Delete", "删除"),
        danger: true,
        // Stays pending for half a second and doesn't read the password.
        submit: () => soon(500),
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
    // The outer toast waits for the wheels to settle, then shows their result as text.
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
    // Opening, waiting and closing must run in this order: the handle from the first step is what
    // the last one closes, two seconds later.
    wait: async () => {
      const waiting = wait()
      await soon(2000)
      waiting.close()
    },
    toast: () => toast(t("Added successfully", "添加成功")),
    done: () => doneToast(t("Shared successfully.", "共享成功")),
    // The list of pages is declared further down. Reading it inside the callback puts the access
    // off until after the module has loaded; reading it while the module loads would throw. The
    // first entry is opened, so reordering the list changes where this leads.
    transfer: () => transferToast(t("Uploading", "正在上传"), () => navigator.open(galleryPages[0]!.page)),
  }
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

/**
 * Fixed figures in charts and rows, with one working switch. The refresh handler returns a promise
 * that settles after 1.5 seconds, and no figure changes.
 */
const Settings = observer(function Settings() {
  // Passed to the indicator row as its state, with the setter as its switch handler. The other
  // rows have a tap handler that does nothing, or none at all.
  const [isOn, setOn] = useState(true)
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

/**
 * The type rejects an unknown kind but doesn't notice a missing one, so a new kind has to be added
 * here by hand to be drawn.
 */
const kinds: FileKind[] = [
  "image",
  "video",
  "music",
  "document",
  "spreadsheet",
  "presentation",
  "pdf",
  "text",
  "archive",
  "unknown",
]
const folders: FolderKind[] = ["plain", "favourites", "shared", "readOnly", "locked", "team", "private"]

/**
 * The file kinds are drawn at 56 and again at 32. Their keys repeat without a clash, since React
 * compares keys within one array and each map makes its own. The second card walks over the
 * exports of the icons module, so each export has to be a component that takes a size. The capital
 * in Icon matters: JSX would read a lowercase name as an HTML tag.
 */
const Icons = () => (
  <Screen title="Icons">
    <Card>
      <div style={{ display: "flex", flexWrap: "wrap", gap: 18 }}>
        {kinds.map((kind) => (
          <FileIcon key={kind} kind={kind} size={56} />
        ))}
        {folders.map((kind) => (
          <FolderIcon key={kind} kind={kind} size={56} />
        ))}
        {kinds.map((kind) => (
          <FileIcon key={kind} kind={kind} size={32} />
        ))}
      </div>
    </Card>
    <Card>
      <div style={{ display: "flex", flexWrap: "wrap", gap: 14 }}>
        {Object.entries(icons).map(([name, Icon]) => (
          <span key={name} title={name}>
            <Icon size={24} />
          </span>
        ))}
      </div>
    </Card>
  </Screen>
)

/**
 * One entry of the made-up file list.
 */
interface Sample {
  /**
   * Identifies the entry for the list and for the selection; two entries with one name would be
   * taken for the same.
   */
  name: string
  note: string
  /**
   * Undefined marks a folder, which gets the folder icon instead of a thumbnail.
   */
  kind: FileKind | undefined
}
const sampleNames = [
  "2024 Spring",
  "Contracts",
  "IMG_2041.jpg",
  "预算表 2024 年第一季度（最终版）.xlsx",
  "Holiday film.mp4",
  "A very long name of a document that nobody will ever read to its end.docx",
]
/**
 * A list of 65,536 entries puts the lazy list under a real load. The first six take the names
 * above, and later ones are numbered by place, such as "File 6.pdf", which keeps the names
 * distinct. The kinds are shifted by two for the folders: place 4 reads item 2, "video", and from
 * place 6 on the lookup gives undefined and becomes "pdf".
 */
const samples: Sample[] = Array.from({ length: 65_536 }, (_, place) => ({
  name: place < sampleNames.length ? sampleNames[place]! : `File ${place}.pdf`,
  note: "05-01 10:20 · 3.2MB",
  kind: place < 2 ? undefined : ((["image", "spreadsheet", "video", "document"] as const)[place - 2] ?? "pdf"),
}))

/**
 * The selection decides the frame around the list: while selecting, the header and bottom bar
 * appear and the add button goes away.
 */
const Files = observer(function Files() {
  // Created once per mounted screen. A new one on each render would forget the ticks and whether
  // selecting is on.
  const selection = useMemo(() => new Selection<Sample>((entry) => entry.name), [])
  const [isGrid, setGrid] = useState(true)
  // The list is keyed by layout, so a switch throws the old list away and mounts a new one. These
  // two objects outlive it, and each layout gets its own back on return.
  const places = useMemo(() => ({ grid: {}, list: {} }), [])
  const actions: Action[] = [
    { label: t("Download", "下载"), icon: icons.Download, onTap: () => {} },
    { label: t("Share", "分享"), icon: icons.Share, onTap: () => {} },
    { label: t("Delete", "删除"), icon: icons.Delete, onTap: () => {}, danger: true },
    { label: t("Collect", "收藏"), icon: icons.Heart, onTap: () => {} },
    { label: t("More", "更多"), icon: icons.More, onTap: () => {} },
  ]
  // Picks the component for all entries at once. Tiles go with two columns and rows with one, so
  // both choices hang on the same flag. The layout button shows the icon of the other layout, the
  // one a tap leads to.
  const Entry = isGrid ? EntryTile : EntryRow
  return (
    <Screen
      scroll="none"
      title={t("My Files", "我的文件")}
      actions={<IconButton icon={isGrid ? icons.List : icons.Grid} label="Layout" onClick={() => setGrid(!isGrid)} />}
      header={selection.isSelecting ? <SelectionHeader selection={selection} entries={samples} /> : undefined}
      bottom={selection.isSelecting ? <SelectionBar actions={actions} /> : undefined}
      floating={!selection.isSelecting && <AddButton onClick={() => {}} />}
    >
      <LazyList
        key={String(isGrid)}
        place={isGrid ? places.grid : places.list}
        entries={samples}
        keyOf={(entry) => entry.name}
        columns={isGrid ? 2 : 1}
        onRefresh={() => soon(1000)}
        before={
          <div style={{ paddingBottom: 14 }}>
            <SearchField hint={S.EnterKeyword} onOpen={() => {}} />
          </div>
        }
        draw={(entry) => <Ticking selection={selection} entry={entry} Entry={Entry} />}
      />
    </Screen>
  )
})

/**
 * An inline picture, so thumbnails need no network request. The markup is percent-encoded because
 * its quotes, spaces and angle brackets don't belong in a URL.
 */
const landscape = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 100"><rect width="160" height="100" fill="skyblue"/><path d="M0 100V70l40-30 40 40 30-20 50 30v10z" fill="steelblue"/></svg>',
)}`
/**
 * Images and videos share the landscape, and only videos set the video flag. A "pdf" gets no
 * source, just the file icon as fallback, which is passed for each kind.
 */
const pictureOf = (kind: FileKind) => ({
  src: kind === "image" || kind === "video" ? landscape : undefined,
  video: kind === "video",
  fallback: <FileIcon kind={kind} size={48} />,
})

/**
 * Joins one entry to the selection. A hold calls start with the entry; a tap toggles it while
 * selecting and otherwise shows its name in a toast. The selection is read in this render, so
 * observer tracks it for each entry apart from the screen.
 */
const Ticking = observer(function Ticking(props: {
  selection: Selection<Sample>
  entry: Sample
  /**
   * The tile is passed here too, so it has to accept the same props as the row.
   */
  Entry: typeof EntryRow
}) {
  const { selection, entry, Entry } = props
  return (
    <Entry
      picture={entry.kind ? <Thumbnail {...pictureOf(entry.kind)} /> : <FolderIcon size={48} />}
      name={entry.name}
      note={entry.note}
      ticked={selection.isSelecting ? selection.has(entry) : undefined}
      onTap={() => (selection.isSelecting ? selection.toggle(entry) : toast(entry.name))}
      onHold={() => selection.start(entry)}
    />
  )
})

/**
 * The chosen tab picks the body, and with it one of four states: loading tiles, an empty folder, a
 * failure with a retry button, or plain loading.
 */
const Shell = observer(function Shell() {
  // Starts on "files", so the empty state is what one sees first.
  const [tab, setTab] = useState("files")
  // Literal types are kept by the const assertion. Each value here is matched by one branch below;
  // a value without a branch would leave the body blank.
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

/**
 * One state backs both password fields, so they show the same text, and submitting puts it in a
 * toast.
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
 * Objects with a heading and plain strings are mixed in one list, and their order is the order of
 * the text.
 */
const legal = [
  { heading: "1. What this is about" },
  "A paragraph that goes on for a while, so that one can see how it reads.",
  "Another one.",
  { heading: "2. The rest" },
  "It ends here.",
]

/**
 * Must come after the components it wraps only in use, not in time: each function creates its
 * element when the page is drawn. The form goes through a loader that waits 300 ms; the comma
 * expression then discards the timer's result and returns the page.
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
 * Rows come straight from the list, with the name as key and title, so names must be unique. The
 * page taken from each entry hides the imported function of that name inside the map, and void
 * drops the navigator's result.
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
