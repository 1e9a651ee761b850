/*
 * Checks the wording of a link's remaining time, and that ending links waits for the user's
 * consent. The second part runs against a test NAS that is signed in once and shared, with the
 * dialog answered through the overlay stack.
 */
import { afterAll, beforeAll, expect, test } from "vitest"
import { testNas, type TestNas } from "../../../testing/testNas.ts"
import { nas } from "../../nas/APIManger.ts"
import { S } from "../../texts/S.ts"
import { overlays } from "../../ui/overlayStack.ts"
import { toastBoard } from "../../ui/toasts.ts"
import { listFolder } from "../listFolder.ts"
import { ShareLink } from "./ShareLink.ts"
import { endShareLinks, getOverdueDate } from "./shareLinks.ts"

test.each([
  [{ forever: 1, tm_limit: 1, status: 0, days: 0 }, "Permanently Valid"],
  [{ forever: 1, status: 1, days: 3 }, "Expires in 3 days"],
  [{ status: 0, days: 3, hours: 2 }, "Expired"],
  [{ status: 1 }, "Expired"],
  [{ status: 1, hours: 1 }, "Expires in 1 hour"],
  [{ status: 1, hours: 5 }, "Expires in 5 hours"],
  [{ status: 1, days: 1 }, "Expires in 1 day"],
  [{ status: 1, days: 1, hours: 1 }, "Expires in 1 day 1 hour"],
  [{ status: 1, days: 1, hours: 2 }, "Expires in 1 day 2 hours"],
  [{ status: 1, days: 2, hours: 1 }, "Expires in 2 days 1 hour"],
  [{ status: 1, days: 2, hours: 2 }, "Expires in 2 days 2 hours"],
])("a link with %j reads %s", (life, text) => {
  // The defaults fill what a row leaves out. The second row thus has forever 1 but tm_limit 2, and
  // still counts its 3 days.
  expect(getOverdueDate({ forever: 0, tm_limit: 2, days: 0, hours: 0, ...life } as never)).toBe(text)
})

let stage: TestNas
beforeAll(async () => {
  stage = await testNas()
  await stage.signIn()
})
afterAll(() => stage.end())

/**
 * Polls because the dialog opens only after endShareLinks has been called. Start that call without
 * awaiting it, or it waits for an answer that cannot come.
 */
const answer = async (agreed: boolean) => {
  await expect.poll(() => overlays.front?.kind).toBe("dialog")
  overlays.front!.close(agreed)
}
const links = async () => (await nas.call("GET", "/filestation/personal/sharelink/list")).share_list

test("a link ends only when the user agrees; one that the NAS does not know is told", async () => {
  stage.phone.clipboard.write = async () => {}
  const [entry] = await listFolder("/share/admin/Notes")
  await new ShareLink([entry!]).copy()
  const [link] = await links()
  // Counted from what is there: with 3 links left is 2, so a refusal keeps 3 and an ending leaves
  // 2.
  const left = (await links()).length - 1

  const refusing = endShareLinks([link!], "files")
  await answer(false)
  expect([await refusing, (await links()).length]).toEqual([[], left + 1])

  // The copy with an unknown address is refused, so it must be missing from the result while the
  // real link is in it.
  const ending = endShareLinks([link!, { ...link!, share_url: "unknown" }], "files")
  await answer(true)
  expect([await ending, (await links()).length, toastBoard.plain?.text]).toEqual([[link], left, S.key_1])
})
