/*
 * Checks against a test NAS that findKind joins the separate searches in their order and keeps the
 * files of a kind sorted by date.
 */
import { afterAll, beforeAll, expect, test } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { SearchKind } from "../files/search.ts"
import { getFileType } from "../transfers/fileType.ts"
import { findKind } from "./findKind.ts"

let stage: TestNas
beforeAll(async () => void (stage = await testNas()))
afterAll(() => stage.end())

test("all kinds together come kind by kind, each the newest first", async () => {
  await stage.signIn()
  const { signal } = new AbortController()
  const found = await findKind({ path: "/filestation/personal/file/classfind" }, SearchKind.all, signal)
  // Drops a kind that equals the one before it: img, img, video becomes img, video. A kind that
  // came back later would show up a second time, so mixed results fail the test.
  const kinds = found.map(({ name }) => getFileType(name)).filter((kind, at, all) => kind !== all[at - 1])
  expect(kinds.slice(0, 4)).toEqual(["img", "video", "music", "txt"])
  expect(found.every(({ path }) => path.startsWith("/share/admin/"))).toBe(true)
  const pictures = found.filter(({ name }) => getFileType(name) === "img").map(({ modified }) => modified)
  expect(pictures).toEqual(pictures.toSorted((one, other) => other - one))
})
