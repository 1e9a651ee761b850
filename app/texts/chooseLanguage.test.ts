/*
 * Checks which language a start picks from settings and phone, and that a choice in the app is
 * stored.
 */
import { afterAll, expect, test } from "vitest"
import { chooseLanguage, firstLanguage } from "./chooseLanguage.ts"
import { language } from "./language.ts"
import { S } from "./S.ts"

afterAll(() => language.use("en"))

// Only the first phone language counts. `isSetApp` decides by being there at all: even false keeps
// the stored locale, and "fr" is read as Chinese.
test.each([
  [{}, ["en-GB", "zh-CN"], "en"],
  [{}, ["zh-Hant-TW"], "zh_Hans"],
  [{}, ["fr-FR", "en"], "zh_Hans"],
  [{}, ["sw"], "zh_Hans"],
  [{}, [], "zh_Hans"],
  [{ locale: "en" }, ["sw"], "en"],
  [{ locale: "zh" }, ["en"], "en"],
  [{ locale: "zh", isSetApp: true }, ["en"], "zh_Hans"],
  [{ locale: "en", isSetApp: true }, ["zh-CN"], "en"],
  [{ locale: "fr", isSetApp: false }, ["en"], "zh_Hans"],
])("with %j stored, a phone in %j starts in %s", (stored, languages, first) => {
  // A Map has the `get` that `firstLanguage` needs from the settings.
  expect(firstLanguage(new Map(Object.entries(stored)), languages)).toBe(first)
})

test("a choice shows at once and is kept", async () => {
  const settings = new Map<string, unknown>()
  await chooseLanguage("zh_Hans", settings)
  expect(S.ChinesArea).toBe("中国服务区")
  expect(Object.fromEntries(settings)).toEqual({ locale: "zh", isSetApp: true })
})
