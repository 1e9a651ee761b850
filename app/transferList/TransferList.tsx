import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import { APIManger } from "../nas/APIManger.ts"
import { S } from "../texts/S.ts"
import { Transfer } from "../transfers/Transfer.ts"
import { transferEngine } from "../transfers/TransferEngine.ts"
import { transformList, type DownloadLine, type UploadLine } from "../transfers/TransformList.ts"
import { Button } from "../ui/Button.tsx"
import { Tabs } from "../ui/choices.tsx"
import { EmptyState } from "../ui/EmptyState.tsx"
import { LazyList } from "../ui/LazyList.tsx"
import { Screen } from "../ui/Screen.tsx"
import { Selection } from "../ui/Selection.ts"
import { SelectionHeader } from "../ui/SelectionHeader.tsx"
import { toast } from "../ui/toasts.ts"
import { findSpaces } from "./displayPath.ts"
import { FinishedRow } from "./FinishedRow.tsx"
import { Heading } from "./Heading.tsx"
import { RunningRow } from "./RunningRow.tsx"
import styles from "./TransferList.module.css"

type Finished = UploadLine | DownloadLine
type Row = "doing" | "done" | Transfer | Finished

/** Records have no mark of their own: two may say the same. */
const keys = new WeakMap<Finished, string>()
let keysSoFar = 0
function keyOf(record: Finished) {
  if (!keys.has(record)) keys.set(record, `record ${++keysSoFar}`)
  return keys.get(record)!
}

export const TransferList = observer(function TransferList({ firstTab }: { firstTab: 0 | 1 }) {
  const [tab, setTab] = useState(firstTab)
  const [folded, setFolded] = useState({ doing: false, done: false })
  const [selection] = useState(() => new Selection<Finished>(keyOf))
  const { session } = APIManger
  useEffect(() => {
    if (session?.isOnline) void findSpaces()
    else toast(S.nasOfflineRemind)
  }, [session])

  const engine = transferEngine()
  const queue = tab === 0 ? engine.uploads : engine.downloads
  const history = tab === 0 ? transformList().uploads : transformList().downloads
  const jobs = queue.jobs.slice()
  const records: readonly Finished[] = history.lines
  const rows: Row[] = ["doing", ...(folded.doing ? [] : jobs), "done", ...(folded.done ? [] : records)]

  const show = (chosen: 0 | 1) => {
    selection.clear()
    setTab(chosen)
  }

  const clear = () => {
    const gone = new Set(selection.entries)
    selection.clear()
    void history.remove(gone)
  }

  const draw = (row: Row) => {
    if (row instanceof Transfer) return <RunningRow transfer={row} onCancel={() => queue.remove(row)} />
    if (typeof row === "object") return <FinishedRow record={row} selection={selection} />
    const action = row === "done" && (
      <Button look="link" disabled={!selection.count} onClick={clear}>
        {S.clear}
      </Button>
    )
    return (
      <Heading
        title={S[row]}
        isOpen={!folded[row]}
        onToggle={() => setFolded({ ...folded, [row]: !folded[row] })}
        action={action}
      />
    )
  }

  return (
    <Screen
      title={S.TransformList}
      scroll="none"
      header={
        selection.isSelecting && (
          <SelectionHeader
            selection={selection}
            entries={records}
            title={`${S.hasselect} ${selection.count} ${S.filenum}`}
          />
        )
      }
    >
      <LazyList
        key={tab}
        entries={rows}
        keyOf={(row) => (row instanceof Transfer ? row.key : typeof row === "object" ? keyOf(row) : row)}
        draw={draw}
        before={
          <>
            <Tabs
              look="line"
              label={S.TransformList}
              tabs={[
                { value: 0, label: S.upload },
                { value: 1, label: S.download },
              ]}
              value={tab}
              onChange={show}
            />
            {engine.obstacle && jobs.length > 0 && (
              <p className={styles.obstacle}>{engine.obstacle === "offline" ? S.networkError : S.wifiNote1}</p>
            )}
          </>
        }
        after={jobs.length + records.length === 0 && <EmptyState text={S.noFile} />}
      />
    </Screen>
  )
})
