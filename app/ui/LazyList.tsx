import { useId, useLayoutEffect, useMemo, useRef, type KeyboardEvent, type ReactNode } from "react"
import { Virtuoso, type StateSnapshot, type VirtuosoHandle } from "react-virtuoso"
import styles from "./LazyList.module.css"
import { PullToRefresh } from "./PullToRefresh.tsx"

/** Where a list was left. Kept by whoever wants to find it there again. */
export interface ListPlace {
  top?: number
  /** How high its lines are: with that it stands there at once. */
  heights?: StateSnapshot["ranges"]
}

export interface LazyListProps<Entry> {
  entries: readonly Entry[]
  keyOf: (entry: Entry) => string
  draw: (entry: Entry, place: number) => ReactNode
  /** 1 for a list, 2 for the usual grid. */
  columns?: number
  /** Scrolls with the entries, above and below them. */
  before?: ReactNode
  after?: ReactNode
  /** Stands below `before` when there are no entries. */
  empty?: ReactNode
  onRefresh?: () => Promise<unknown>
  place?: ListPlace
}

/** CSS pixels. */
const lowestLine = 60

/** A list or grid that draws only what is in view. It fills the height it is given (`Screen scroll="none"`). */
export function LazyList<Entry>(props: LazyListProps<Entry>) {
  const { entries, keyOf, draw, columns = 1, before, after, empty, onRefresh, place } = props
  const lines = Math.ceil(entries.length / columns)
  const list = useRef<VirtuosoHandle>(null)
  const edges = useMemo(
    () => ({ before, after: entries.length ? after : (empty ?? after) }),
    [before, after, empty, entries],
  )

  const id = useId()
  // Drawn down to where it was left, it stands there from its first moment. Of a longer way the list takes care itself.
  const needed = Math.ceil((place?.top ?? 0) / lowestLine) + 12
  const isNear = needed < 100
  useLayoutEffect(() => {
    const area = document.getElementById(id)
    const handle = list.current
    if (!place || !area) return
    if (place.top) area.scrollTop = place.top
    return () => {
      place.top = area.scrollTop
      handle?.getState(({ ranges }) => (place.heights = ranges))
    }
  }, [id, place])

  const scroller = (
    <Virtuoso
      ref={list}
      id={id}
      className={styles.list}
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- the list's own elements are not ours to choose
      role="list"
      tabIndex={-1}
      totalCount={lines}
      increaseViewportBy={600}
      restoreStateFrom={place?.heights && { ranges: place.heights, scrollTop: 0 }}
      initialScrollTop={isNear ? undefined : place?.top}
      initialItemCount={isNear ? Math.min(lines, needed) : undefined}
      context={edges}
      components={edgeComponents}
      computeItemKey={(line) => {
        const first = entries[line * columns]
        return first === undefined ? line : keyOf(first)
      }}
      itemContent={(line) => (
        <div
          className={`${styles.line} ${columns === 1 ? styles.single : ""}`}
          style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}
        >
          {entries.slice(line * columns, (line + 1) * columns).map((entry, column) => (
            // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- as above
            <div key={keyOf(entry)} role="listitem" data-place={line * columns + column}>
              {draw(entry, line * columns + column)}
            </div>
          ))}
        </div>
      )}
      onKeyDown={(event: KeyboardEvent<HTMLElement>) => {
        const from = (event.target as Element).closest("[data-entry]")?.closest<HTMLElement>("[data-place]")
        const to = from && placeAfterKey(event.key, Number(from.dataset.place), entries.length, columns)
        if (to === undefined || to === null) return
        event.preventDefault()
        const area = event.currentTarget
        const line = Math.floor(to / columns)
        const done = () => {
          // What stands above the first line is seen with it.
          if (line === 0) list.current?.scrollTo({ top: 0 })
          area.querySelector<HTMLElement>(`[data-place="${to}"] [data-entry]`)?.focus()
        }
        list.current?.scrollIntoView({ index: line, done })
      }}
    />
  )
  return onRefresh ? <PullToRefresh onRefresh={onRefresh}>{scroller}</PullToRefresh> : scroller
}

/** Where an arrow key leads from one entry; undefined when it leads nowhere. */
export function placeAfterKey(key: string, from: number, count: number, columns: number): number | undefined {
  const steps: Record<string, number> = { ArrowUp: -columns, ArrowDown: columns, Home: -from, End: count - 1 - from }
  if (columns > 1) Object.assign(steps, { ArrowLeft: -1, ArrowRight: 1 })
  const step = steps[key]
  if (step === undefined) return undefined
  const to = from + step
  return to >= 0 && to < count ? to : undefined
}

type Edges = { before?: ReactNode; after?: ReactNode }
const edgeComponents = {
  Header: ({ context }: { context?: Edges }) => <div className={styles.before}>{context?.before}</div>,
  Footer: ({ context }: { context?: Edges }) => <div className={styles.after}>{context?.after}</div>,
}
