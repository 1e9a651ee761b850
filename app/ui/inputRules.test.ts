/*
 * Runs each input rule against texts it must accept and refuse, then checks how firmware and app
 * versions are cut and compared. The tables lean on borders, such as 20 against 21 characters or
 * port 65535 against 65536.
 */
import { expect, test } from "vitest"
import {
  haveNewVersion,
  isDomainName,
  isIPv4,
  isIPv6,
  isMobileNumber,
  isNewerVersion,
  isPassword,
  isPort,
  isWeakNasPassword,
  versionSub,
} from "./inputRules.ts"

/**
 * The texts ending in a line break guard the end of each pattern: without the m flag, $ matches
 * only at the very end.
 */
const cases = [
  {
    rule: isPassword,
    yes: ["abc123", "abcdefg!", "123456-", "a".repeat(19) + "1"],
    no: ["", "ab123", "123456", "abcdef", "!?!?!?", "a".repeat(20) + "1", "abc123\n"],
  },
  { rule: isWeakNasPassword, yes: ["", "abcdefg1", "abcdefg*", "1234567_", "abc123!"], no: ["abc123*", "A1.", "&1a_"] },
  {
    rule: isMobileNumber,
    yes: ["13800138000"],
    no: ["1380013800", "138001380000", "23800138000", "+8613800138000", " 13800138000"],
  },
  {
    rule: isIPv4,
    yes: ["192.168.1.10", "0.0.0.0", "255.255.255.255"],
    no: [
      "",
      "192.168.1",
      "192.168.1.10abc",
      "x192.168.1.10",
      "192.168.1.10.",
      "256.1.1.1",
      "192.168.1.010",
      "1.2.3.4.5",
      "1.2.3.4\n",
    ],
  },
  {
    rule: isIPv6,
    yes: ["::1", "fe80::1", "2001:DB8:0:0:8:800:200C:417A", "::ffff:192.168.1.10"],
    no: ["", "192.168.1.10", "fe80::1%eth0", "[::1]", "::1]/x", "1:2:3", ":::", "g::1", "::1\n"],
  },
  { rule: isDomainName, yes: ["my-nas01"], no: ["", "my.nas", "my nas", "nas/..", "nas\n"] },
  { rule: isPort, yes: ["0", "80", "65535"], no: ["", "65536", "-1", "8o", "80.5", "1e3"] },
]

for (const { rule, yes, no } of cases) {
  test.each(yes)(`${rule.name} holds for %j`, (text) => expect(rule(text)).toBe(true))
  test.each(no)(`${rule.name} doesn't hold for %j`, (text) => expect(rule(text)).toBe(false))
}

// The first and last parts are cut off, so at least two dots are needed; otherwise the answer is
// "0".
test.each([
  ["QV-M3701.10.15", "10"],
  ["QV-M3701.8.20.5", "8.20"],
  [".8.20.5", "0"],
  ["QV-M3701", "0"],
  ["QV-M3701.8", "0"],
  ["", "0"],
])("the telling part of firmware %j is %j", (version, part) => expect(versionSub(version)).toBe(part))

// The first part that differs decides, as a number: 5 - 20 is below zero, so 8.5 doesn't reach
// 8.20. Parts missing from the minimum count as 0.
test.each([
  ["8.20", "8.20", true],
  ["8.19", "8.20", false],
  ["8.5", "8.20", false],
  ["9.1", "8.20", true],
  ["10", "10.15", true],
  ["8.20.0.7", "8.20", true],
])("firmware %s reaches %s: %s", (candidate, minimum, reaches) =>
  expect(haveNewVersion(candidate, minimum)).toBe(reaches),
)

// 1.2.10 and 1.2.9 tie because the third number is ignored.
test.each([
  ["1.3.0", "1.2.0", true],
  ["1.10", "1.9.9", true],
  ["2.0", "1.9.0", true],
  ["1.2.10", "1.2.9", false],
  ["1.9.0", "2.0.0", false],
  ["2", "1.2.0", false],
  ["2.x", "1.2.0", false],
])("version %s is newer than %s: %s", (offered, own, isNewer) => expect(isNewerVersion(offered, own)).toBe(isNewer))
