/*
 * Runs searches on one test NAS and checks which paths come back, or which code refuses them.
 * `found` takes the two steps of a search: one request starts it and gives a task number, the next
 * fetches the files of that task. The table compares results without their order, which the last
 * test looks at.
 */
import { oneNas } from "./cases.ts"
import { expect, test } from "vitest"

const used = oneNas()

/**
 * Gives the paths, or the bare code if the search was refused, so a row of the table can expect
 * either.
 */
async function found(user: string, request: string) {
  const started = await used.nas.ask(user, `GET /filestation/${request}`)
  if (started.code !== 0) return started.code
  const results = `GET /filestation/file/querylist?task_id=${started.data.task_id}`
  // On the way it checks that a task belongs to its user: somebody else who asks for the same
  // number gets 183.
  expect(await used.nas.ask(user === "amy" ? "ben" : "amy", results)).toMatchObject({ code: 183 })
  const { data } = await used.nas.ask(user, results)
  return (data.file_list as { dir_path: string; file_name: string }[]).map(
    (file) => `${file.dir_path}/${file.file_name}`,
  )
}
/**
 * `user` fills `nas_get_user` and may differ from the one who asks, as in the row "for another
 * user".
 */
const words = (path: string, key: string, user: string) =>
  `file/keyfind?nas_get_user=${user}&dir_path=${encodeURIComponent(path)}&key_words=${encodeURIComponent(key)}`

// Folders a search starts from are not results themselves: "N" finds "Inner" in Docs but not the
// share "NoBin".
test.each([
  [
    "files and folders in any letter case",
    "amy",
    words("/share/amy", "L", "amy"),
    ["/share/amy/Photos/Old/hill.JPG", "/share/amy/Photos/lake.jpg", "/share/amy/letter.txt", "/share/amy/Photos/Old"],
  ],
  ["signs are no patterns", "amy", words("/share/amy", ".*", "amy"), []],
  [
    "all shared folders",
    "admin",
    words("/share", "N", "admin"),
    [
      "/share/Docs/Inner",
      "/share/Hidden/hidden.txt",
      "/share/Docs/manual.pdf",
      "/share/Docs/Inner/notes.txt",
      "/share/NoBin/gone.txt",
    ],
  ],
  ["only readable ones", "ben", words("/share", "hid", "ben"), []],
  [
    "only readable folders",
    "amy",
    words("/share/Team", "txt", "amy"),
    ["/share/Team/all.txt", "/share/Team/Readable/read.txt"],
  ],
  ["a foreign home", "amy", words("/share/ben", "secret", "amy"), 124],
  ["without words", "amy", words("/share/amy", "", "amy"), 8],
  ["for another user", "amy", words("/share/amy", "a", "ben"), 124],
  [
    "documents of the shared folders",
    "amy",
    "file/classfind?nas_get_user=amy&sort_type=3&used_type=3",
    ["/share/Docs/manual.pdf", "/share/Docs/Inner/notes.txt", "/share/NoBin/gone.txt"],
  ],
  [
    "pictures at home",
    "amy",
    "personal/file/classfind?sort_type=0",
    ["/share/amy/Photos/lake.jpg", "/share/amy/Photos/Old/hill.JPG"],
  ],
  [
    "documents of the team",
    "amy",
    "space/file/classfind?sort_type=3&used_type=3",
    ["/share/Team/all.txt", "/share/Team/Readable/read.txt"],
  ],
  ["an unknown kind", "amy", "personal/file/classfind?sort_type=4", 8],
])("search: %s", async (_, user, request, expected) => {
  const result = await found(user, request)
  expect(Array.isArray(result) ? result.toSorted() : result).toEqual(
    Array.isArray(expected) ? expected.toSorted() : expected,
  )
})

test("kinds come newest first, names by name", async () => {
  await used.nas.ask("amy", "POST /filestation/file/mkdir?dir_path=/share/amy&dir_name=Letters")
  // The folder comes first, although "letter.txt" sorts before "letters" by plain characters.
  expect(await found("amy", words("/share/amy", "letter", "amy"))).toEqual([
    "/share/amy/Letters",
    "/share/amy/letter.txt",
  ])
  const documents = await found("amy", "personal/file/classfind?sort_type=3")
  // The new folder "Letters" is absent because a search by kind takes files only.
  expect(documents).toEqual(["/share/amy/100% #1 & ?.txt", "/share/amy/letter.txt"])
})
