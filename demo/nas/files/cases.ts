import { startTestNas, type TestNas } from "../machine/testNas.ts"
import type { NasSeed } from "../seed.ts"
import { household } from "./testFiles.ts"
import { afterAll, beforeAll, describe, expect, test } from "vitest"

/** The code expected, 0 for success, and members of the reply. */
export type Case = [what: string, user: string, request: string, body: object | null, code: number, reply?: object]

/** One NAS for a test file. */
export function oneNas(seed: NasSeed = household): { readonly nas: TestNas } {
  const used = {} as { nas: TestNas }
  beforeAll(async () => {
    used.nas = await startTestNas("nas1", 1, seed)
  })
  afterAll(() => used.nas.close())
  return used
}

/** Requests over HTTP. Each works on what those before it have left. */
export function inTurn(used: { readonly nas: TestNas }, what: string, cases: Case[]) {
  describe(what, () => {
    test.each(cases)("%s", async (_, user, request, body, code, reply = {}) => {
      expect(await used.nas.ask(user, request, body ?? undefined)).toMatchObject({ code, data: reply })
    })
  })
}

export const named = (...names: string[]) => names.map((file_name) => expect.objectContaining({ file_name }))

/** The body of a request on several entries. */
export const job = (folders: object, ...names: string[]) => ({
  ...folders,
  task_id: 0,
  file_total: names.length,
  file_count: names.length,
  file_list: names.map((file_name) => ({ file_name })),
})
