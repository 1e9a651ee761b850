/*
 * Pins the texts of known result codes and the unknown text that 0, 181 and -1 give.
 */
import { expect, test } from "vitest"
import { getErrorSring } from "./errorcode.ts"

test.each([
  [404, "The folder is already favorited"],
  [1, "General error"],
  [0, "Unknown Error"],
  [181, "Unknown Error"],
  [-1, "Unknown Error"],
])("result %d reads %s", (code, text) => expect(getErrorSring(code)).toBe(text))
