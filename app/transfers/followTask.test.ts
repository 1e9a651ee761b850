/*
 * Follows copy tasks on a demo NAS, whose duration a switch decides: one that ends, one that
 * stands still and one whose NAS disappears. The tests share one stage, and the last leaves the
 * NAS turned off, so it has to stay last.
 */
import { afterAll, beforeAll, expect, test } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { Refused } from "../failures.ts"
import { nas } from "../nas/APIManger.ts"
import { S } from "../texts/S.ts"
import { followTask } from "./followTask.ts"

let stage: TestNas
beforeAll(async () => {
  stage = await testNas()
  await stage.signIn()
  // Quick polls: a task that moves only now and then must outlast many of them.
  stage.phone.app.configuration.timeScale = 500
})
afterAll(() => stage.end())

async function startCopy(seconds: number) {
  stage.demo.switches.nas.nas1.taskSeconds = seconds
  const file_list = [{ file_name: "Photos" }]
  const body = { file_total: 1, file_count: 1, src_path: "/share/admin", dest_path: "/share/admin/To sort", file_list }
  const { task_id } = await nas.call("POST", "/filestation/file/copy", { body })
  return task_id
}

test("a slow task is waited for as long as it moves", async () => {
  const id = await startCopy(2.5)
  await followTask(id)
  const query = { dir_path: "/share/admin/To sort", page_no: 1, page_nr: 65536, sort_type: 0 }
  const { file_list } = await nas.call("GET", "/filestation/file/list", { query })
  expect(file_list.map(({ file_name }) => file_name)).toEqual(["Photos"])
})

// Ten polls without progress end the wait; the nine pauses between them add up to 0.5 + 1 + 2 + 4
// + 8 + 16 + 30 + 30 + 30 = 121.5 before scaling.
test("a task that stands still has failed and is dropped", async () => {
  const id = await startCopy(1e6)
  await expect(followTask(id)).rejects.toThrow(S.operateFail)
  // A refused poll shows that the task was deleted too.
  const poll = nas.call("GET", "/filestation/file/oprate", { query: { task_id: id } })
  await expect(poll).rejects.toBeInstanceOf(Refused)
})

test("what became of a task on a NAS that is gone remains open", async () => {
  const id = await startCopy(1e6)
  await stage.demo.nas.nas1.nas.machine.power.set("off")
  // The failure of the last poll comes through instead, since the copy may still have succeeded.
  await expect(followTask(id)).rejects.not.toThrow(S.operateFail)
})
