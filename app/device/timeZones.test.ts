/*
 * Guards the order and the uniqueness of the `timeZones` table.
 */
import { expect, test } from "vitest"
import { timeZones } from "./timeZones.ts"

const minutes = (title: string) => {
  const [, sign, hours, rest] = /^\(GMT([+-])(\d\d):(\d\d)\) \S/.exec(title)!
  // The sign counts for hours and minutes together: "(GMT-03:30)" gives -210, not -150.
  return (sign === "-" ? -1 : 1) * (Number(hours) * 60 + Number(rest))
}

test("time zones run from west to east, each only once", () => {
  const offsets = timeZones.map(({ title }) => minutes(title))
  expect(offsets).toEqual(offsets.toSorted((one, other) => one - other))
  expect(new Set(timeZones.map(({ value }) => value)).size).toBe(timeZones.length)
})
