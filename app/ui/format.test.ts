/*
 * Checks how sizes and times are written, with both size formats side by side on the same bytes.
 */
import { expect, test } from "vitest"
import { language } from "../texts/language.ts"
import { countFileSize, formatLongMinute, formatSize, formatTime } from "./format.ts"

// 2047 bytes are 1.999 KB: cut 1.99, rounded 2.0. The unit is chosen before rounding, hence
// 1024.0KB.
test.each([
  [0, "0B", "0B"],
  [-5, "-5B", "-5B"],
  [1023, "1023B", "1023B"],
  [1024, "1.0KB", "1.0KB"],
  [1536, "1.5KB", "1.5KB"],
  [2047, "1.99KB", "2.0KB"],
  [1048575, "1023.99KB", "1024.0KB"],
  [1500000, "1.43MB", "1.43MB"],
  [2 ** 30, "1.0GB", "1.0GB"],
  [5 * 2 ** 40, "5.0TB", "5.0TB"],
  [2 ** 50 + 1, "1024.0TB", "1024.0TB"],
])("%d bytes are %s cut, %s rounded", (bytes, cut, rounded) => {
  expect(countFileSize(bytes)).toBe(cut)
  expect(formatSize(bytes)).toBe(rounded)
})

test("times are the phone's own, in two digits each", async () => {
  // Built from local parts, so it holds in any time zone; month 2 is March.
  const seconds = new Date(2024, 2, 5, 4, 7, 9).getTime() / 1000
  expect(formatTime(seconds)).toBe("2024-03-05 04:07:09")
  expect(formatLongMinute(seconds)).toBe("March 5, 2024 04:07")
  await language.use("zh_Hans")
  expect(formatLongMinute(seconds)).toBe("2024年3月5日 04:07")
  await language.use("en")
})
