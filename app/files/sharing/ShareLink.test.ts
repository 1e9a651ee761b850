/*
 * Checks share links from both ends: the app makes and copies them against a test NAS, then a
 * stranger's requests try them out. The phone's clipboard is replaced by a variable, from which
 * the tests cut the link. The stage and its session are shared by all tests, while the copied text
 * is emptied before each.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest"
import { testNas, type TestNas } from "../../../testing/testNas.ts"
import { APIManger, nas } from "../../nas/APIManger.ts"
import { ResultCode } from "../../nas/records.ts"
import { S } from "../../texts/S.ts"
import { overlays } from "../../ui/overlayStack.ts"
import { toastBoard } from "../../ui/toasts.ts"
import { listFolder } from "../listFolder.ts"
import { everyEntry } from "../spaceRoots.ts"
import { ShareLink, validities } from "./ShareLink.ts"
import { openShareLinkSheet } from "./ShareLinkSheet.tsx"

let stage: TestNas
let copied = ""
beforeAll(async () => {
  stage = await testNas()
  stage.phone.clipboard.write = async (text) => void (copied = text)
  await stage.signIn()
})
afterAll(() => stage.end())
beforeEach(() => void (copied = ""))

/**
 * Names that the folder lacks are dropped silently, and the result has the order of the listing,
 * not of the arguments.
 */
const entries = async (folder: string, ...names: string[]) =>
  (await listFolder(folder)).filter(({ name }) => names.includes(name))

/** Does what the page behind a link does: asks the NAS without a session. */
async function visit(link: string, members = "") {
  // Splits "host/#/nas/link/s/Ab12" into "host" and "Ab12". A link of another form matches
  // nothing, and the destructuring throws.
  const [, host, code] = /^([^/]+)\/#\/nas\/link\/s\/(\w+)$/.exec(link)!
  const page = await stage.phone.http.send({ method: "GET", url: `http://${host}/` })
  expect(page.headers["content-type"]).toContain("text/html")
  // What is passed as members follows the code directly, so it has to begin with "&".
  return stage.phone.http.send({ method: "GET", url: `http://${host}/nas/v1/filestation/s/${code}${members}` })
}

test("strangers can open a link, and find in it what was selected and nothing else", async () => {
  // The names hold "#", "%", "?" and "&", which mean something in a URL and break a request when
  // they are not encoded.
  const names = ["#1 reasons to get up early.txt", "100% finished.txt", "What's for dinner?.txt", "Amy & Ben.txt"]
  await new ShareLink(await entries("/share/admin/Notes", ...names)).copy()
  const link = copied.slice(S.sharelink.length)
  const listed = JSON.parse((await visit(link)).body).Response.Data.file_list as { file_name: string }[]
  expect(listed.map(({ file_name }) => file_name).toSorted()).toEqual(names.toSorted())
  for (const name of names) {
    const file = await visit(link, `&sub=/${encodeURIComponent(name)}&dlflag=1`)
    expect([file.status, file.body]).toEqual([200, expect.stringMatching(/\w/)])
  }
})

test("a copied link goes with the code and the end that the sheet shows", async () => {
  const link = new ShareLink(await entries("/share/admin", "Photos"))
  await link.make()
  // Drops the address that make() has just stored, so copy() has to make a second link with the
  // new code. The last of the validities has 0 days, which is sent as a link without end.
  link.change({ code: "4711", validity: validities[3] })
  await link.copy()
  // copy() writes the invitation, the address, a space, the word for the code, a colon and the
  // code; this takes them apart again.
  const [address, code] = copied.slice(S.sharelink.length).split(` ${S.sharePasswd}:`)
  expect(code).toBe("4711")
  expect(JSON.parse((await visit(address!, "&passwd=0000")).body).Response.ResponseCode).toBe(ResultCode.wrongPassword)
  expect(JSON.parse((await visit(address!, `&passwd=${code}`)).body).Response.Data.file_count).toBe(1)
  const { share_list } = await nas.call("GET", "/filestation/personal/sharelink/list", { query: everyEntry })
  expect(share_list[0]).toMatchObject({ file_name: "Photos", passwd: "4711", forever: 1 })
})

test("nobody gets the address that a tunnel has on this phone", async () => {
  // Nothing resets the tunnel, so a test that needs a link others can open belongs above this one.
  APIManger.current.tunnel = { streamHandle: 1, port: 18000 }
  await openShareLinkSheet(await entries("/share/admin", "Photos"))
  expect([toastBoard.plain?.text, overlays.front]).toEqual([S.cloudcantshare, undefined])
})
