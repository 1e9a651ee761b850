/*
 * Pins down which endings belong to which kind, letter case included, and what becomes of names
 * without an ending.
 */
import { expect, test } from "vitest"
import { getFileType, isImgVideo, isVideo } from "./fileType.ts"

// `toString` stays unknown because the endings are looked up in a Map, not in a plain object.
test.each([
  ["holiday.jpg", "img"],
  ["holiday.Jpg", "img"],
  ["holiday.JPG", "unknow"],
  ["archive.tar.gz", "rar"],
  ["png", "img"],
  ["README", "unknow"],
  ["notes.", "dir"],
  ["", "dir"],
  ["movie.mkv", "video"],
  ["movie.MKV", "unknow"],
  ["toString", "unknow"],
])("%j is of the kind %s", (name, kind) => expect(getFileType(name)).toBe(kind))

test("pictures and videos", () => {
  expect([isVideo("movie.mkv"), isVideo("movie.MKV"), isVideo("a.png")]).toEqual([true, false, false])
  expect([isImgVideo("scan.HEIF"), isImgVideo("a.mp4"), isImgVideo("song.mp3")]).toEqual([true, true, false])
})
