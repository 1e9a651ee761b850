import { getWeekdayString } from "../cloud/CodeMap.ts"
import { formatDay } from "../ui/format.ts"
import type { Entry } from "./Entry.ts"

/** The files last changed on one day, in the order in which they came. */
interface DayGroup<Item extends Entry = Entry> {
  /** 2024-03-08, where the phone is. */
  date: string
  files: Item[]
}

/** The newest day first. */
export function groupByDay<Item extends Entry>(entries: readonly Item[]): DayGroup<Item>[] {
  const groups = new Map<string, DayGroup<Item>>()
  for (const entry of entries) {
    const date = formatDay(entry.modified)
    const group = groups.get(date)
    if (group) group.files.push(entry)
    else groups.set(date, { date, files: [entry] })
  }
  return [...groups.values()].sort((one, other) => (one.date < other.date ? 1 : -1))
}

/** 2024-03-08  Fri */
export function dayTitle(date: string) {
  // Noon, so that no time zone and no clock change makes it another day.
  const weekday = new Date(`${date}T12:00`).getDay()
  return `${date}  ${getWeekdayString(weekday || 7)}`
}

/** The days as lines of a grid. The first line of each names it. */
export const toLines = <Item extends Entry>(groups: readonly DayGroup<Item>[], columns: number) =>
  groups.flatMap(({ date, files }) =>
    Array.from({ length: Math.ceil(files.length / columns) }, (_, line) => ({
      date: line === 0 ? date : undefined,
      files: files.slice(line * columns, (line + 1) * columns),
    })),
  )
