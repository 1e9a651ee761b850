/*
 * Flattens both parts of one direction into a single list of rows, headings included, so that
 * `LazyList` can draw them all. Jobs and records come through `useCalm`, which limits how often
 * the list is rebuilt; each running row still follows its own transfer.
 */
import { observer } from "mobx-react-lite"
import type { ReactNode } from "react"
import { S } from "../texts/S.ts"
import type { JsonLinesStore } from "../transfers/JsonLinesStore.ts"
import { Transfer } from "../transfers/Transfer.ts"
import type { TransferQueue } from "../transfers/TransferQueue.ts"
import { Button } from "../ui/Button.tsx"
import { EmptyState } from "../ui/EmptyState.tsx"
import { LazyList } from "../ui/LazyList.tsx"
import type { Selection } from "../ui/Selection.ts"
import { keyOf, type Finished } from "./Finished.ts"
import { FinishedRow } from "./FinishedRow.tsx"
import { Heading } from "./Heading.tsx"
import { RunningRow } from "./RunningRow.tsx"
import { useCalm } from "./useCalm.ts"

/**
 * The two strings stand for headings and double as keys into `S` and `Folded`.
 */
type Row = "doing" | "done" | Transfer | Finished

export interface Direction {
  queue: TransferQueue
  history: Pick<JsonLinesStore<Finished>, "lines" | "remove">
}

/** Which parts show nothing but their heading, in both directions. */
interface Folded {
  doing: boolean
  done: boolean
}

interface TransferRowsProps extends Direction {
  selection: Selection<Finished>
  folded: Folded
  onFold: (folded: Folded) => void
  before: ReactNode
}

/** Everything that goes in one direction: what is on its way, then what has arrived. */
export const TransferRows = observer(function TransferRows(props: TransferRowsProps) {
  const { queue, history, selection, folded, onFold, before } = props
  // The queue changes its `jobs` in place, so a copy is taken. Reading the live array while
  // rendering would make this observer follow every change at once, past the delay. `lines` is
  // replaced as a whole and needs no copy.
  const { jobs, records } = useCalm(() => ({ jobs: queue.jobs.slice(), records: history.lines }))
  // With "doing" folded and two records, the rows are "doing", "done" and the two records.
  const rows: Row[] = ["doing", ...(folded.doing ? [] : jobs), "done", ...(folded.done ? [] : records)]

  const clear = () => {
    // Collected before the selection is emptied. The history finds its lines by identity, not by
    // key.
    const gone = new Set(selection.entries)
    selection.clear()
    void history.remove(gone)
  }

  const draw = (row: Row) => {
    // Must come before the test for an object, which a Transfer would pass too.
    if (row instanceof Transfer) return <RunningRow transfer={row} queue={queue} />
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
        onToggle={() => onFold({ ...folded, [row]: !folded[row] })}
        action={action}
      />
    )
  }

  // The empty state goes by jobs and records, not rows, so folding both parts doesn't bring it up.
  return (
    <LazyList
      entries={rows}
      keyOf={(row) => (row instanceof Transfer ? row.key : typeof row === "object" ? keyOf(row) : row)}
      draw={draw}
      before={before}
      after={jobs.length + records.length === 0 && <EmptyState text={S.noFile} />}
    />
  )
})
