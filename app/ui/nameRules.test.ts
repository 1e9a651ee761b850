/*
 * Checks which message each name validator returns, or that it returns none. Where a name breaks
 * several rules, the expected message also fixes the order in which the rules are asked.
 */
import { expect, test } from "vitest"
import { S, type TextKey } from "../texts/S.ts"
import { fileNameValidator, promptValidator, shareNameValidator } from "./nameRules.ts"

const fine = undefined
/**
 * The long names sit at the weight limits: 85 × 3 = 255 passes and 86 × 3 = 258 doesn't. An emoji
 * is two UTF-16 units of 3 each, so 43 of them weigh 258, while é weighs 1.
 */
const cases: [rule: (name: string) => string | undefined, name: string, mistake: TextKey | undefined][] = [
  [fileNameValidator, "report (1).final.pdf", fine],
  [fileNameValidator, "", "cantempty"],
  [fileNameValidator, "a/b", "cantcontain"],
  [fileNameValidator, "a:b", "cantcontain"],
  [fileNameValidator, " it's", "cantcontain"],
  [fileNameValidator, "it‘s", "cantcontain"],
  [fileNameValidator, "it’s", fine],
  [fileNameValidator, ".hidden", "InnerThefirstendisnotSpace"],
  [fileNameValidator, "\t..", "InnerThefirstendisnotSpace"],
  [fileNameValidator, " a", "InnerThefirstendisnotSpace"],
  [fileNameValidator, "a ", "InnerThefirstendisnotSpace"],
  [fileNameValidator, "é".repeat(255), fine],
  [fileNameValidator, "a".repeat(256), "filenameexceed255"],
  [fileNameValidator, "文".repeat(85), fine],
  [fileNameValidator, "文".repeat(86), "filenameexceed255"],
  [fileNameValidator, "😀".repeat(43), "filenameexceed255"],
  [shareNameValidator, "-my_folder 1.0", fine],
  [shareNameValidator, "  ", "cantempty"],
  [shareNameValidator, ".a", "ThefirstendisnotSpace"],
  [shareNameValidator, "a ", "ThefirstendisnotSpace"],
  [shareNameValidator, "a".repeat(63), fine],
  [shareNameValidator, "文".repeat(22), "filenameexceed63"],
  [promptValidator, "", fine],
  [promptValidator, "a&b", "AlertString"],
  [promptValidator, "a＆b", "AlertString"],
  [promptValidator, "文".repeat(21), fine],
  [promptValidator, "a".repeat(65), "AlertLengthLimit"],
]

test.each(cases)("$0.name of %j", (rule, name, mistake) => {
  const text = rule(name)
  // Contained rather than equal, because the cantcontain message has the forbidden signs appended.
  if (mistake) expect(text).toContain(S[mistake])
  else expect(text).toBeUndefined()
})

// Spread into one test per sign. The sign stands between two letters, so the edge rule can't
// answer first.
test.each([..."!\"#$%&'()*+,/:;<=>?@[\\]^`{|}~"])("a shared folder's name has no %s", (sign) => {
  expect(shareNameValidator(`a${sign}b`)).toBe(S.Specialsymbol)
})
