/*
 * Turns numbers from the cloud into texts for the user. Both functions go from number to text key
 * and then look the key up in `S` at the time of the call. They differ on unknown input: a code
 * gets a general error text, a weekday an empty string.
 */
import { S, type TextKey } from "../texts/S.ts"

const codes = new Map<unknown, TextKey>([
  [200, "operateSus"],
  [1000, "serverErr"],
  [1001, "tokenErr"],
  [1002, "tokenInvalid"],
  [1003, "invalidParam"],
  [1008, "hasBindOther"],
  [1009, "unexistData"],
  [1010, "endLessStart"],
  [1012, "userNoAccess"],
  [2001, "hasusedPhone"],
  [2003, "codeErr"],
  [2004, "noteorpasswdErr"],
  [2005, "userHasExist"],
  [2011, "noteHasRegist"],
  [2012, "samePasswdOld"],
  [2013, "shareNotExist"],
  [2016, "notShareSelf"],
  [2019, "noPerToShare"],
  [2020, "phoneNotExist"],
  [2021, "noteNotExist"],
  [2022, "verifyFail"],
  [2023, "userNotExist"],
  [2024, "userExistService"],
  [2027, "checkGuidFail"],
  [2028, "notShare1"],
  [2029, "userExistChannel"],
  [2031, "userHasLock"],
  [2035, "userFormatErr"],
  [2047, "notShare2"],
  [2048, "notShare3"],
  [2049, "oldPasswdErr"],
  [2053, "getCodeWait"],
  [2054, "operateFrequent"],
  [2076, "userNeedVerAgain"],
  [2300, "codeNotExist"],
])

/** What the cloud means by the code of a reply. */
export function getCodeString(code: unknown): string {
  // Map keys match without conversion, so the string "1001" is unknown although the number 1001 is
  // not.
  return S[codes.get(code) ?? "unknownErr"]
}

const weekdays = ["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"] as const

/** 1 is Monday, 7 Sunday; "" for any other number. */
export function getWeekdayString(weekday: number): string {
  // 0 reads index -1 and 8 reads index 7; both are undefined and end as "".
  const name = weekdays[weekday - 1]
  return name ? S[name] : ""
}
