/*
 * Covers the added ".0", the cut to four characters ("100.0" becomes "100") and tiny shares, which
 * round to zero.
 */
import { expect, test } from "vitest"
import { percentText } from "./capacityText.ts"

test.each([
  [0, "0.0%"],
  [0.05, "5.0%"],
  [0.0512, "5.12%"],
  [0.07, "7.0%"],
  [0.123456, "12.3%"],
  [0.5, "50.0%"],
  [1, "100%"],
  [1e-9, "0.0%"],
])("a share of %f is shown as %s", (share, text) => expect(percentText(share)).toBe(text))
