/*
 * Checks that a code counts after the first "?", ends at a second one, and may stand alone only
 * when the caller allows it.
 */
import { expect, test } from "vitest"
import { readCode } from "./readCode.ts"

const code = "ABCDEFGHJKLMNPQRSTUVWXYZ2"

test.each([
  [`https://www.example/device?${code}`, false, code],
  [`x?${code}?more`, false, code],
  ["x?short1", false, "short1"],
  ["x?not-a-code", false, undefined],
  ["x?", false, undefined],
  [code, false, undefined],
  [code, true, code],
])("%j (alone: %j) holds %j", (text, mayBeAlone, expected) => expect(readCode(text, mayBeAlone)).toBe(expected))
