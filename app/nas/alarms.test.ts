/*
 * Feeds alarm records, written as comma-separated text, to `getAlarmString` and compares the
 * sentences. Broken and unknown records must give "".
 */
import { afterAll, expect, test } from "vitest"
import { language } from "../texts/language.ts"
import { getAlarmString } from "./alarms.ts"

// The language is shared state, so it is set back to English.
afterAll(() => language.use("en"))

// In "dikStatusChang,2,1,异常" the 2 points at the second value, which is translated. With a space
// before it the word matches no state and stays as it is.
test.each([
  ["poolSizeUsed,0,pool1", "Storage pool pool1 utilization exceeds 80%"],
  ["dikStatusChang,2,1,异常", "Hard disk SATA-1 status changed to Abnormal"],
  ["dikStatusChang,2,1, 异常", "Hard disk SATA-1 status changed to  异常"],
  ["poolStatusChang,0,pool1,重建", "Storage pool pool1 changed to 重建 status."],
  ["poolStatusChang,2,pool1,重建", "Storage pool pool1 changed to Rebuilding status."],
  ["netWork,0,LAN1,", "LAN1network port"],
  ["sysCPU,0,95", "System CPU utilization exceeds threshold."],
  ["online,0", "Online"],
  ["fanStop,0", ""],
  ["toString,0", ""],
  ["poolSizeUsed", ""],
  ["poolSizeUsed,x,pool1", ""],
  ["poolStatusChang,0,pool1", ""],
  ["poolStatusChang,9,pool1,重建", ""],
  ["", ""],
])("%s reads %j", (record, text) => expect(getAlarmString(record.split(","))).toBe(text))

test("the state is told in the language of the app", async () => {
  await language.use("zh_Hans")
  expect(getAlarmString(["dikStatusChang", "2", "1", "异常"])).toBe("硬盘SATA-1状态变为异常")
})
