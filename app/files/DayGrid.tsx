import { useMemo, type ReactNode } from "react"
import { LazyList, type LazyListProps } from "../ui/LazyList.tsx"
import styles from "./DayGrid.module.css"
import { dayTitle, groupByDay, toLines } from "./days.ts"
import type { Entry } from "./Entry.ts"

export interface DayGridProps<Item extends Entry> extends Pick<
  LazyListProps<never>,
  "before" | "empty" | "onRefresh" | "place"
> {
  entries: readonly Item[]
  draw: (entry: Item) => ReactNode
}

const columns = 4

/** Small squares under the day of their last change, the newest day first. */
export function DayGrid<Item extends Entry>({ entries, draw, ...list }: DayGridProps<Item>) {
  const lines = useMemo(() => toLines(groupByDay(entries), columns), [entries])
  return (
    <LazyList
      {...list}
      entries={lines}
      keyOf={({ files }) => files[0]!.path}
      draw={({ date, files }) => (
        <>
          {date && <h2 className={styles.day}>{dayTitle(date)}</h2>}
          <div className={styles.line} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
            {files.map((file) => (
              <div key={file.path}>{draw(file)}</div>
            ))}
          </div>
        </>
      )}
    />
  )
}
