import { observer } from "mobx-react-lite"
import { EntryIcon } from "../files/EntryIcon.tsx"
import { S } from "../texts/S.ts"
import { EntryRow } from "../ui/entries.tsx"
import type { Selection } from "../ui/Selection.ts"
import { displayPath } from "./displayPath.ts"
import type { Finished } from "./Finished.ts"
import { openFinished, sourceOf } from "./openFinished.ts"

interface FinishedRowProps {
  record: Finished
  selection: Selection<Finished>
}

/** A file that has arrived, and where. */
export const FinishedRow = observer(function FinishedRow({ record, selection }: FinishedRowProps) {
  const isDownload = "srcpath" in record
  const note = isDownload ? `${S.downloadto}:${record.targetPath}` : `${S.uploadto}:${displayPath(record.targetPath)}`
  return (
    <EntryRow
      picture={<EntryIcon entry={{ ...sourceOf(record), isFolder: false }} />}
      name={record.file_name}
      note={note}
      ticked={selection.has(record)}
      onTick={() => selection.toggle(record)}
      onTap={() => (selection.isSelecting ? selection.toggle(record) : void openFinished(record))}
      onHold={() => selection.toggle(record)}
    />
  )
})
