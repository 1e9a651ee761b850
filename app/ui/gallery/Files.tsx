/*
 * Shows a file browser over a long made-up list, as a grid or as rows, with selection by holding
 * an entry. The component owns one selection and passes it to the header, the bottom bar and each
 * drawn entry, so a hold on an entry changes what surrounds the list too. The list asks for
 * entries through its draw callback, and each one is wrapped in a component that turns taps and
 * holds into calls on the selection.
 */
import { observer } from "mobx-react-lite"
import { useMemo, useState } from "react"
import { S } from "../../texts/S.ts"
import { SelectionBar, type Action } from "../actions.tsx"
import { AddButton } from "../AddButton.tsx"
import { IconButton } from "../Button.tsx"
import { EntryRow, EntryTile } from "../entries.tsx"
import { SearchField } from "../fields.tsx"
import { FileIcon, FolderIcon, type FileKind } from "../fileIcons.tsx"
import * as icons from "../icons.tsx"
import { LazyList } from "../LazyList.tsx"
import { Screen } from "../Screen.tsx"
import { Selection } from "../Selection.ts"
import { SelectionHeader } from "../SelectionHeader.tsx"
import { Thumbnail } from "../Thumbnail.tsx"
import { toast } from "../toasts.ts"
import { soon, t } from "./samples.ts"

/**
 * A folder is told from a file by its kind alone: undefined means folder.
 */
interface Sample {
  /**
   * Serves as the key of both the list and the selection, so it must be unique among the samples.
   */
  name: string
  note: string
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
const samples: Sample[] = Array.from({ length: 65_536 }, (_, place) => ({
  name: place < sampleNames.length ? sampleNames[place]! : `File ${place}.pdf`,
  note: "05-01 10:20 · 3.2MB",
  kind: place < 2 ? undefined : ((["image", "spreadsheet", "video", "document"] as const)[place - 2] ?? "pdf"),
}))

export const Files = observer(function Files() {
  // Memoised with no dependencies, so renders share one selection and ticks aren't lost.
  const selection = useMemo(() => new Selection<Sample>((entry) => entry.name), [])
  const [isGrid, setGrid] = useState(true)
  // One object per layout, kept here because the list is remounted when its key changes with the
  // layout. Switching back hands the list the same object as before.
  const places = useMemo(() => ({ grid: {}, list: {} }), [])
  const actions: Action[] = [
    { label: t("Download", "下载"), icon: icons.Download, onTap: () => {} },
    { label: t("Share", "分享"), icon: icons.Share, onTap: () => {} },
    { label: t("Delete", "删除"), icon: icons.Delete, onTap: () => {}, danger: true },
    { label: t("Collect", "收藏"), icon: icons.Heart, onTap: () => {} },
    { label: t("More", "更多"), icon: icons.More, onTap: () => {} },
  ]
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
 * Percent-encoding keeps the quotes, spaces and angle brackets of the markup from breaking the
 * URL.
 */
const landscape = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 100"><rect width="160" height="100" fill="skyblue"/><path d="M0 100V70l40-30 40 40 30-20 50 30v10z" fill="steelblue"/></svg>',
)}`
const pictureOf = (kind: FileKind) => ({
  src: kind === "image" || kind === "video" ? landscape : undefined,
  video: kind === "video",
  fallback: <FileIcon kind={kind} size={48} />,
})

/**
 * Reads the selection in its own render, so observer tracks those reads per entry. Ticked is
 * undefined outside selecting, and true or false during it.
 */
const Ticking = observer(function Ticking(props: {
  selection: Selection<Sample>
  entry: Sample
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
