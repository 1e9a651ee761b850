/*
 * Plays late, lost and overtaken replies against the lists of the Files tab. The phone's send is
 * wrapped so that the NAS answers a list request at once, but the reply is held in `onTheWay`
 * until a test lets it go with `arrives`. Loads are therefore started without awaiting them, as
 * they can't end before that. All other requests pass straight through.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest"
import { HttpFailure } from "../../phone/contract.ts"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { nas } from "../nas/APIManger.ts"
import { resetSession } from "../session/resetSession.ts"
import { toastBoard } from "../ui/toasts.ts"
import { S } from "../texts/S.ts"
import { runJob } from "./actions/runJob.ts"
import type { Entry } from "./Entry.ts"
import { filesNav, type FilesNav } from "./FilesNav.ts"
import { listFolder } from "./listFolder.ts"
import { personSpace } from "./spaces.ts"

const home = "/share/amy"
let stage: TestNas
let nav: FilesNav

/** Lists that the NAS has sent and the phone has not got yet. */
let onTheWay: { url: string; arrive: (failure?: HttpFailure) => void }[] = []

beforeAll(async () => {
  stage = await testNas()
  const { http } = stage.phone
  const send = http.send
  // The reply is fetched before it is held, so it tells what the folder contained when it was
  // asked for, not when it arrives.
  http.send = async (request) => {
    // A reply can be past recall when nobody waits for it any more.
    const reply = await send({ ...request, signal: undefined })
    if (!request.url.includes("/file/list")) return reply
    const failure = await new Promise<HttpFailure | undefined>((arrive) => {
      onTheWay.push({ url: decodeURIComponent(request.url), arrive })
    })
    if (failure) throw failure
    return reply
  }
})
beforeEach(async () => {
  // Replies that an earlier test left waiting are dropped, so that they can't be taken for those
  // of the next one.
  onTheWay = []
  await stage.signIn("amy")
  // Fetched after signing in, because the navigation belongs to a session.
  nav = filesNav()
})
afterAll(() => stage.end())

/**
 * Lets one held reply for a folder go, the oldest or the newest, or makes it fail instead. It
 * first waits until such a reply is there. The "&" after the path keeps a folder from matching
 * another whose path merely begins with the same letters.
 */
async function arrives(path: string, how: "first" | "last" = "first", failure?: HttpFailure) {
  const isIt = ({ url }: { url: string }) => url.includes(`dir_path=${path}&`)
  await expect.poll(() => onTheWay.some(isIt)).toBe(true)
  const at = how === "first" ? onTheWay.findIndex(isIt) : onTheWay.findLastIndex(isIt)
  onTheWay.splice(at, 1)[0]!.arrive(failure)
  // Gives the load that was waiting a turn to take in the reply, so that the caller can look at
  // the result right away.
  await new Promise((resolve) => setTimeout(resolve))
}

const makeFolders = async (folder: string, ...names: string[]) => {
  for (const dir_name of names)
    await nas.call("POST", "/filestation/file/mkdir", { query: { dir_path: folder, dir_name } })
}
const shown = () => ({ path: nav.path, names: nav.folder?.entries.map(({ name }) => name), status: nav.folder?.status })
const lost = new HttpFailure("unreachable", "gone")

test("what is deleted lies in the folder that is shown, however late another folder's list comes", async () => {
  await makeFolders(home, "old", "new")
  await makeFolders(`${home}/old`, "taxes", "photos")
  await makeFolders(`${home}/new`, "taxes")

  // Both folders contain "taxes". If the late list of the old one showed up under the new path,
  // the selection below would hold the wrong entry and the wrong file would be deleted.
  nav.openFolder(personSpace, `${home}/old`)
  void nav.folder!.load()
  nav.openFolder(personSpace, `${home}/new`)
  void nav.folder!.load()
  await arrives(`${home}/old`)
  expect(shown()).toEqual({ path: `${home}/new`, names: [], status: "loading" })
  await arrives(`${home}/new`, "first", lost)
  // This list was never ready, so a lost reply leaves it failed and not merely out of date.
  expect(shown()).toEqual({ path: `${home}/new`, names: [], status: "failed" })

  void nav.folder!.load()
  await arrives(`${home}/new`)
  expect(shown()).toEqual({ path: `${home}/new`, names: ["taxes"], status: "ready" })
  nav.selection.all(nav.folder!.entries)
  await runJob("remove", nav.selection.entries)

  // Asks the NAS itself what is left. These requests are held as well, so they are awaited only
  // after both have been let go.
  const left = Promise.all([listFolder(`${home}/old`), listFolder(`${home}/new`)])
  await arrives(`${home}/old`)
  await arrives(`${home}/new`)
  expect((await left).map((entries) => entries.map(({ name }) => name))).toEqual([["photos", "taxes"], []])
})

test("of two lists of one folder the newer counts, whichever comes first", async () => {
  await makeFolders(home, "a")
  await makeFolders(`${home}/a`, "one")
  nav.openFolder(personSpace, `${home}/a`)
  const folder = nav.folder!
  void folder.load()
  // Once the first reply is held, the NAS has already listed "one" alone. Only then is "two" made,
  // so the two replies surely differ.
  await expect.poll(() => onTheWay).toHaveLength(1)
  await makeFolders(`${home}/a`, "two")
  void folder.load()
  await expect.poll(() => onTheWay).toHaveLength(2)
  // The newer reply comes first and settles the list. The older one, whose signal the second load
  // aborted, comes afterwards and must not take "two" away again.
  await arrives(`${home}/a`, "last")
  await arrives(`${home}/a`)
  expect(shown()).toMatchObject({ names: ["one", "two"], status: "ready" })
})

test("a list stays when no newer one comes, and goes when the NAS says that the folder is gone", async () => {
  await makeFolders(home, "b")
  await makeFolders(`${home}/b`, "one")
  nav.openFolder(personSpace, `${home}/b`)
  void nav.folder!.load()
  await arrives(`${home}/b`)

  // The list is ready by now, so a lost reply keeps its entries and only shows a toast.
  void nav.folder!.load()
  await arrives(`${home}/b`, "first", lost)
  expect(shown()).toMatchObject({ names: ["one"], status: "ready" })
  expect(toastBoard.plain?.text).toBe(S.requestTimeout)

  await runJob("remove", [{ folder: home, name: "b" } as Entry])
  void nav.folder!.load()
  // No failure is passed in here: the NAS itself refuses to list the removed folder, and a refusal
  // empties even a list that was ready.
  await arrives(`${home}/b`)
  expect(shown()).toMatchObject({ names: [], status: "failed" })
})

test("a list that the end of the session cuts off is no news", async () => {
  const folder = `${home}/Garden`
  nav.openFolder(personSpace, folder)
  void nav.folder!.load()
  await arrives(folder)
  void nav.folder!.load()
  resetSession({ to: "signIn", toast: S.loginInvalid })
  // The cancelled request ends after the session has put up its own toast, which must not be
  // replaced by one about the list.
  await arrives(folder, "first", new HttpFailure("cancelled", "ended"))
  expect(toastBoard.plain?.text).toBe(S.loginInvalid)
})
