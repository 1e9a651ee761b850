import { autorun } from "mobx"
import { afterEach, expect, test } from "vitest"
import { language } from "./language.ts"
import { S } from "./S.ts"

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
  await Promise.all([language.use("zh_Hans"), language.use("en")])
  expect(language.current).toBe("en")
})
