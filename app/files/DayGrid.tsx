/*
 * Draws entries as a grid in a lazy list, whose entries are whole lines of squares and not single
 * files. A line that carries a date gets a heading above it. What a square looks like is left to
 * `draw`.
 */
import { useMemo, type ReactNode } from "react"
import { LazyList, type LazyListProps } from "../ui/LazyList.tsx"
import styles from "./DayGrid.module.css"
import { dayTitle, groupByDay, toLines } from "./days.ts"
import type { Entry } from "./Entry.ts"

interface DayGridProps<Item extends Entry> extends Pick<
  LazyListProps<never>,
  "before" | "empty" | "onRefresh" | "place"
> {
  entries: readonly Item[]
  draw: (entry: Item) => ReactNode
  /** How a day such as "2024-03-08" is told. */
  titleOf?: (date: string) => string
}

const columns = 4

/** Small squares under the day of their last change, the newest day first. */
export function DayGrid<Item extends Entry>({ entries, draw, titleOf = dayTitle, ...list }: DayGridProps<Item>) {
  // Grouped again only when `entries` is another array. Each line needs at least one file, as the
  // path of its first is its key.
  const lines = useMemo(() => toLines(groupByDay(entries), columns), [entries])
  return (
    <LazyList
      {...list}
      entries={lines}
      keyOf={({ files }) => files[0]!.path}
      draw={({ date, files }) => (
        <>
          {date && <h2 className={styles.day}>{titleOf(date)}</h2>}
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
