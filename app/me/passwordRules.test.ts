/*
 * Checks the answers of `mistakeIn`: first the rules for the new password itself, then the order
 * in which mistakes are reported.
 */
import { expect, test } from "vitest"
import { S } from "../texts/S.ts"
import { mistakeIn, type PasswordKind } from "./passwordRules.ts"

const old = "Old.1234"

// The limits of the NAS are met exactly: 7 characters fail and 8 pass, 16 pass and 17 fail.
test.each<[PasswordKind, string, string | undefined]>([
  ["nas", "Home.123", undefined],
  ["nas", "Home.12", S.passwdRule2],
  ["nas", "Home 1234", S.passwdRule4],
  ["nas", "家.Home1234", S.passwdRule4],
  ["nas", "Home12345", S.weakPasswd],
  ["nas", "Home.12345678901", undefined],
  ["nas", "Home.123456789012", S.passwdLimit],
  ["cloud", "secret1", undefined],
  ["cloud", "secret", S.passwdUnlegal],
])("as a new %s password, %j is answered with %j", (kind, typed, answer) =>
  expect(mistakeIn({ old, new: typed, again: typed }, kind, old)).toBe(answer),
)

// Rows two and three hold a second mistake, "different", to prove that the earlier check wins.
test.each([
  ["", "", "", S.passwdRule3],
  ["wrong", "Home.123", "different", S.oldPasswdErr],
  [old, old, "different", S.onPasswdSame],
  [old, "Home.123", "Home.124", S.twoPasswdDiff],
])("old %j, new %j, again %j: %s", (typedOld, typedNew, again, answer) =>
  expect(mistakeIn({ old: typedOld, new: typedNew, again }, "nas", old)).toBe(answer),
)
