/*
 * Checks `isDue` for each kind of plan, on days that fit and days that don't, and at the edges of
 * the time span.
 */
import { asUtc } from "./clock.ts"
import { isDue } from "./schedules.ts"
import { expect, test } from "vitest"

const daily = { plan_type: 0, week_days: [], specify_day: 1, repeat_cycle: 0 }
/**
 * Wednesday and Sunday, as days count from Sunday = 0.
 */
const weekly = { ...daily, plan_type: 1, week_days: [3, 0] }
const monthly = { ...daily, plan_type: 2, specify_day: 15 }
const everyThreeMonths = { ...monthly, repeat_cycle: 1 }

// The 1st of May 2024 was a Wednesday. Monthly schedules count from that May on.
test.each([
  ["daily", daily, "2024-05-02", true],
  ["weekly on its day", weekly, "2024-05-01", true],
  ["weekly on a Sunday", weekly, "2024-05-05", true],
  ["weekly on another day", weekly, "2024-05-02", false],
  ["monthly", monthly, "2024-06-15", true],
  ["monthly on another day", monthly, "2024-06-16", false],
  ["every three months, in the first", everyThreeMonths, "2024-05-15", true],
  ["every three months, in the second", everyThreeMonths, "2024-06-15", false],
  ["every three months, over the new year", everyThreeMonths, "2025-02-15", true],
  ["disabled", { ...daily, status: 0 }, "2024-05-02", false],
])("%s", (_, plan, day, due) => {
  const record = { task_id: 1, power_op: 1, status: 1, op_time: "07:05:00", ...plan }
  // May is month 4, counted from 0. February 2025 is 9 months later, and 9 % 3 = 0; June 2024 is 1
  // month later.
  const schedule = { record, firstMonth: 2024 * 12 + 4 }
  const at = (time: string) => asUtc(`${day} ${time}`)
  // The end of the span belongs to it, its start does not, so adjoining spans carry a schedule out
  // once.
  expect(isDue(at("07:04:59"), at("07:05:00"))(schedule)).toBe(due)
  expect(isDue(at("07:05:00"), at("07:05:01"))(schedule)).toBe(false)
  expect(isDue(at("07:04:58"), at("07:04:59"))(schedule)).toBe(false)
})
