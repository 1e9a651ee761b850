/*
 * Checks that texts follow the chosen language and that both catalogues fill in the same values.
 */
import { autorun } from "mobx"
import { afterEach, expect, test } from "vitest"
import { en } from "./en/index.ts"
import { language } from "./language.ts"
import { S } from "./S.ts"
import { zh_Hans } from "./zh_Hans/index.ts"

// The language is shared by all tests, so each one hands it back as English.
afterEach(() => language.use("en"))

test("texts follow the language, also where they are watched", async () => {
  const seen: string[] = []
  const stop = autorun(() => seen.push(S.ChinesArea))
  await language.use("zh_Hans")
  await language.use("en")
  stop()
  expect(seen).toEqual(["China", "中国服务区", "China"])
})

test("of two quick choices the last one stays", async () => {
  // Both loads run at once, and the later call must win whichever ends first.
  await Promise.all([language.use("zh_Hans"), language.use("en")])
  expect(language.current).toBe("en")
})

test("no sentence loses a value, in either language", () => {
  for (const table of [en, zh_Hans])
    for (const [key, text] of Object.entries(table)) {
      if (typeof text === "string") continue
      // The English function sets the number of values for both languages. With two, "<0>" and
      // "<1>" go in, and the sentence must show each once and in that order.
      const values = Array.from({ length: en[key as "hasSelect"].length }, (_, at) => `<${at}>`)
      const say = text as (...values: string[]) => string
      expect(say(...values).match(/<\d>/g), key).toEqual(values)
    }
})
