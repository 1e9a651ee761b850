/*
 * Checks the texts for reply codes and weekdays, including the fallbacks: a code given as a string
 * is unknown, and days 0 and 8 are empty.
 */
import { expect, test } from "vitest"
import { getCodeString, getWeekdayString } from "./CodeMap.ts"

test.each([
  [200, "Operation succeeded."],
  [1001, "Token authentication failed."],
  [1004, "Unknown Error"],
  ["1001", "Unknown Error"],
  [undefined, "Unknown Error"],
])("code %j reads %s", (code, text) => expect(getCodeString(code)).toBe(text))

test("weekdays count from Monday", () => {
  expect([0, 1, 7, 8].map(getWeekdayString)).toEqual(["", "Mon", "Sun", ""])
})
