/*
 * Tests the storage pools by sending requests to a demo NAS that each test starts for itself and
 * that is closed afterwards. Two tests begin on nas2, which has no pool, and follow what the first
 * pool makes possible; the third uses the filled pool of nas1 to check how the used size is made
 * up.
 */
import { startTestNas, type TestNas } from "./testNas.ts"
import type { Pool } from "../../../app/nas/records.ts"
import { truncate, writeFile } from "node:fs/promises"
import { join } from "node:path"
import { afterEach, expect, test, vi } from "vitest"

let nas: TestNas
afterEach(() => nas.close())

const pools = async () => (await nas.ask("admin", "GET /storage/pool/pools")).data.pool_info_list as Pool[]
/**
 * The top of amy's personal files, which stays empty until a pool brings her home folder.
 */
const homes = async () => (await nas.ask("amy", "GET /filestation/personal/file/list?dir_path=/share")).data.file_list

const disk = { deu_id: 1, slot_id: 6 }
const first = { pool_name: "first", raid_level: 1, raid_groupnr: 1, raid_vdevnr: 1, disk_list: [disk] }

test("the first pool brings the home folders, and takes them along while they are empty", async () => {
  nas = await startTestNas("nas2")
  // Left open at the end because ids are not used again: the first pool gets 1, and the one made
  // after its removal gets 2.
  const remove = "DELETE /storage/pool/pool?poolname=first&poolid="
  expect(await pools()).toEqual([])
  expect(await homes()).toEqual([])

  expect(await nas.ask("admin", "POST /storage/pool/pool", first)).toMatchObject({ code: 0 })
  expect(await homes()).toMatchObject([{ file_name: "amy" }])
  expect(await nas.ask("admin", `${remove}1`)).toMatchObject({ code: 0 })
  expect(await homes()).toEqual([])

  await nas.ask("admin", "POST /storage/pool/pool", first)
  // One folder inside a home is enough for the pool to count as in use, so the removal below is
  // refused and the home stays.
  await nas.ask("amy", "POST /filestation/file/mkdir?dir_path=/share/amy&dir_name=Photos")
  expect(await nas.ask("admin", `${remove}2`)).toMatchObject({ code: 68 })
  expect(await homes()).toMatchObject([{ file_name: "amy" }])
})

test("an administrator opens the team's and the albums' space on a pool", async () => {
  nas = await startTestNas("nas2")
  await nas.ask("admin", "POST /storage/pool/pool", first)
  // Maps the request that opens a space to the one that lists its top, so that both spaces go
  // through the same steps.
  const spaces = {
    "POST /filestation/space/dir": "GET /filestation/space/file/list?dir_path=/share&used_type=3",
    "POST /smartalbum/dir": "GET /smartalbum/file/list?dir_path=/share&used_type=7",
  }
  for (const [open, list] of Object.entries(spaces)) {
    expect((await nas.ask("admin", list)).data).toMatchObject({ file_list: [] })
    expect(await nas.ask("admin", open, { pool_name: "nothing" })).toMatchObject({ code: 60 })
    expect(await nas.ask("admin", open, { pool_name: "first" })).toMatchObject({ code: 0 })
    // The name of the new folder is taken from the list, and making a folder in it shows that the
    // space can be written to.
    const [folder] = (await nas.ask("admin", list)).data.file_list as { file_name: string }[]
    const make = `POST /filestation/file/mkdir?dir_path=/share/${folder!.file_name}&dir_name=New`
    expect(await nas.ask("admin", make)).toMatchObject({ code: 0 })
  }
})

test("the used size follows the real files, on top of what years have left there", async () => {
  nas = await startTestNas("nas1")
  const [before] = await pools()
  expect(before!.used_size).toBeGreaterThan(13e12)
  const film = join(nas.nas.shareRoot, "amy", "film.mp4")
  await writeFile(film, "")
  await truncate(film, 3e9)
  // The new size need not show at once, so the question is repeated for up to three seconds.
  await vi.waitFor(async () => expect((await pools())[0]!.used_size).toBe(before!.used_size + 3e9), { timeout: 3000 })

  // With this switch the used size equals the whole size, whatever the files hold, which leaves
  // nothing free.
  nas.nas.switches.fullPool = true
  expect((await pools())[0]).toMatchObject({ used_size: 16e12, total_size: 16e12 })
  expect(await nas.nas.machine.pools.free(1)).toBe(0)
})
