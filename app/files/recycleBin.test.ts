/*
 * Deletes three notes on a test NAS and sends each out of the recycle bin by a different way. The
 * steps build on each other: the bin must still hold the third note when it is emptied.
 */
import { afterAll, beforeAll, expect, test } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { nas } from "../nas/APIManger.ts"
import { recycleBin } from "./recycleBin.ts"
import { runJob } from "./actions/runJob.ts"
import { listFolder } from "./listFolder.ts"

let stage: TestNas
beforeAll(async () => {
  stage = await testNas()
  await stage.signIn()
})
afterAll(() => stage.end())

const notes = "/share/admin/Notes"
const bin = async () => {
  const query = { dir_path: "/share/admin", page_no: 1, page_nr: 65536, sort_type: 0 }
  return (await nas.call("GET", "/filestation/personal/recycle/list", { query })).file_list
}

test("deleted files come back, are gone for good, or go with the whole bin", async () => {
  const entries = await listFolder(notes)
  // The folder needs at least three entries for this.
  const [first, second, third] = entries
  await runJob("remove", [first!, second!, third!])
  // Reads the bin anew on each call, so the counts below show the state after the latest job.
  const binned = async (name: string) => (await bin()).filter((one) => one.origin_path === `${notes}/${name}`)

  // The bin is worked out from the origin: "/share/admin/Notes/x" is cut to its first three parts,
  // "/share/admin".
  await recycleBin.restore(await binned(first!.name))
  expect((await listFolder(notes)).map(({ name }) => name)).toContain(first!.name)

  await recycleBin.deleteForGood(await binned(second!.name))
  // The second is gone and the third untouched, so only the files named were deleted.
  expect([(await binned(second!.name)).length, (await binned(third!.name)).length]).toEqual([0, 1])

  await recycleBin.empty("/share/admin")
  expect(await bin()).toEqual([])
})
