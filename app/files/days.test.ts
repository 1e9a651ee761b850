/*
 * Checks that files are grouped by local day and cut into grid lines.
 */
import { expect, test } from "vitest"
import { dayTitle, groupByDay, toLines } from "./days.ts"
import type { Entry } from "./Entry.ts"

/**
 * Entries count in seconds, Date in milliseconds.
 */
const at = (name: string, time: string) => ({ name, modified: new Date(time).getTime() / 1000 }) as Entry

test("files stand under the day of their last change, the newest day first", () => {
  const files = [
    at("before midnight", "2024-03-08T23:59"),
    at("after midnight", "2024-03-09T00:01"),
    ...[1, 2, 3, 4].map((hour) => at(`at ${hour}`, `2024-03-08T0${hour}:00`)),
  ]
  // The five files of 8 March fill lines of 4 and 1; the second has no date.
  const lines = toLines(groupByDay(files), 4)
  expect(lines.map(({ date, files }) => [date && dayTitle(date), ...files.map(({ name }) => name)])).toEqual([
    ["2024-03-09  Sat", "after midnight"],
    ["2024-03-08  Fri", "before midnight", "at 1", "at 2", "at 3"],
    [undefined, "at 4"],
  ])
})
