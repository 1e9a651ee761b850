/*
 * Tests albums from the lists down to single pictures against a test NAS that all tests here
 * share. Helpers fill and share albums and answer dialogs, and the tests then compare what the
 * lists, open albums, shortcuts and toasts say. Signing in as another user shows the same NAS from
 * the other side. A sign-in keeps what is stored there, so each test names its albums differently,
 * and the first, which expects an exact list, has to run before albums are added.
 */
import type { ReactElement } from "react"
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { runJob } from "../files/actions/runJob.ts"
import type { Action } from "../files/Action.ts"
import { listFolder, NotOpened } from "../files/listFolder.ts"
import { shareFolder } from "../files/sharing/folderSharing.tsx"
import { readMembers, setRights } from "../files/sharing/members.ts"
import { albumSpace } from "../files/spaces.ts"
import { nas } from "../nas/APIManger.ts"
import { onFolderChange } from "../nas/folderChanges.ts"
import { Permission } from "../nas/records.ts"
import { S } from "../texts/S.ts"
import { quickDocument } from "../transfers/QuickDocument.ts"
import { navigator } from "../ui/navigator.ts"
import { overlays } from "../ui/overlayStack.ts"
import { toastBoard } from "../ui/toasts.ts"
import type { Album } from "./Album.ts"
import { removeAlbums, renameAlbum } from "./albumActions.tsx"
import { AlbumList } from "./AlbumList.ts"
import { createAlbum } from "./CreateAlbum.tsx"
import { addFavourites, favourites, removeFavourites } from "./favourites.ts"
import { count, listOwnAlbums, listSharedAlbums } from "./listAlbums.ts"
import { OpenAlbum } from "./OpenAlbum.ts"
import { setCover } from "./photoActions.ts"

let stage: TestNas
beforeAll(async () => void (stage = await testNas()))
afterAll(() => stage.end())
// Each test starts as admin and without a toast, so told() can't repeat what an earlier test
// caused.
beforeEach(async () => {
  await stage.signIn()
  toastBoard.plain = null
})

const root = "/share/admin_album"
const told = () => toastBoard.plain?.text
/**
 * Reads the list anew at each call, so it sees the latest name and cover. It looks among own
 * albums only.
 */
const named = async (name: string) => (await listOwnAlbums()).find((album) => album.name === name)!
const names = (entries: readonly { name: string }[]) => entries.map(({ name }) => name)

/**
 * Takes the name of an album of admin's, which must exist. File names that "Four seasons" lacks
 * are skipped without an error.
 */
async function fill(album: string, ...files: string[]) {
  const samples = await listFolder(`${root}/Four seasons`)
  await runJob(
    "copy",
    samples.filter(({ name }) => files.includes(name)),
    `${root}/${album}`,
  )
}

/**
 * Unlike fill, this wants the album's full path, so that it works for amy's albums too.
 */
async function share(album: string, user: string, permission: number) {
  const members = await readMembers(album, "user", "local")
  await setRights(album, [[members.find(({ name }) => name === user)!, permission]])
}

/**
 * Runs an action that opens a dialog. It can't be awaited at the start, because it waits for the
 * dialog itself. So the helper polls until the dialog is in front, hands its props to the answer,
 * closes it with true as a consent, and only then awaits the action.
 */
async function run(action: Action, entries: readonly Album[], answer: (dialog: unknown) => Promise<void> | void) {
  const running = action.run({ space: albumSpace, entries, done() {} })
  await expect.poll(() => overlays.front?.kind).toBe("dialog")
  await answer((overlays.front!.draw(overlays.front!) as ReactElement).props)
  overlays.front!.close(true)
  await running
}

test("the favourites come first; the rest is picked by kind and name", async () => {
  const list = new AlbumList(listOwnAlbums)
  await list.refresh()
  expect(names(list.shown)).toEqual([
    "Favorite",
    "For later",
    "Four seasons",
    "Islands 海岛",
    "Little Jun 小军",
    "新年",
  ])
  expect(names(list.selectable)).toHaveLength(5)
  // "For later" is ticked here. Asking for the kind "baby" leaves just one other album in view and
  // must leave nothing ticked.
  list.selection.start(list.shown[1]!)
  list.ask({ kind: "baby" })
  expect([names(list.shown), list.selection.count]).toEqual([["Little Jun 小军"], 0])
  list.ask({ kind: undefined, keyword: "Fav" })
  expect(names(list.shown)).toEqual(["Favorite"])
  // Case matters: "Favorite" contains "Fav" but not "fav".
  list.ask({ keyword: "fav" })
  expect(list.shown).toEqual([])
})

test("albums of equal names stay apart: another user's has its own pictures, and outlives the own one", async () => {
  await stage.signIn("amy")
  await createAlbum("Garden", "common")
  const mist = (await listFolder("/share/amy_album/Mountains 山")).slice(0, 1)
  await runJob("copy", mist, "/share/amy_album/Garden")
  await share("/share/amy_album/Garden", "admin", Permission.read)

  await stage.signIn()
  await createAlbum("Garden", "baby")
  await fill("Garden", "Spring.jpg", "Summer.jpg")
  // Both albums are called "Garden", so only their paths and the list they come from tell them
  // apart.
  const [own, others] = [await named("Garden"), (await listSharedAlbums()).find(({ name }) => name === "Garden")!]
  const open = [new OpenAlbum(own.path, own), new OpenAlbum(others.path, others)] as const
  await Promise.all(open.map((album) => album.load()))
  expect(open.map(({ files, album }) => [names(files.entries), album!.kind, album!.isOthers])).toEqual([
    [["Spring.jpg", "Summer.jpg"], "baby", false],
    [names(mist), "common", true],
  ])

  await quickDocument().add([own], 3)
  await run(removeAlbums, [own], () => {})
  expect([told(), quickDocument().shortcuts]).toEqual([S.deleteSus, []])
  // An open album learns of the deletion when it loads again: the own one is gone, amy's is still
  // there.
  await Promise.all(open.map((album) => album.load()))
  expect(open.map(({ isGone }) => isGone)).toEqual([true, false])
})

test("a picture that is gone leaves the selection; one that is new gets a place", async () => {
  await createAlbum("Draft", "common")
  await fill("Draft", "Autumn.jpg", "Winter.jpg")
  const open = new OpenAlbum(`${root}/Draft`)
  await open.load()
  // Autumn and Winter are both ticked. Then Autumn is removed and Spring added, so after the next
  // load Winter alone may stay ticked.
  open.selection.all(open.files.entries)
  await runJob("remove", open.files.entries.slice(0, 1))
  await fill("Draft", "Spring.jpg")
  await open.load()
  expect([names(open.files.entries), names(open.selection.entries)]).toEqual([
    ["Spring.jpg", "Winter.jpg"],
    ["Winter.jpg"],
  ])
  expect(open.counts).toEqual({ photos: 2, videos: 0 })
})

test("a slow reply stays with the album that it was asked for", async () => {
  const [slow, quick] = [new OpenAlbum(`${root}/新年`), new OpenAlbum(`${root}/For later`)]
  const { call } = nas
  // Holds back the reply for the slow album until the quick one has loaded completely. The quick
  // album's own requests carry another path, so they don't start this again.
  nas.call = vi.fn(async (...request: Parameters<typeof call>) => {
    const reply = await call(...request)
    if (request[2]?.query?.dir_path === slow.path) await quick.load()
    return reply
  }) as typeof call
  await slow.load()
  // Later tests use the same nas object, so the real call has to be put back.
  nas.call = call
  expect([slow.files.entries.length, quick.files.entries.length]).toEqual([3, 0])
})

test("a member may look and take, as long as the owner likes", async () => {
  await createAlbum("Party", "tourism")
  await fill("Party", "Summer.jpg")
  await share(`${root}/Party`, "amy", Permission.read)

  await stage.signIn("amy")
  const party = (await listSharedAlbums()).find(({ name }) => name === "Party")!
  expect(party).toMatchObject({ isOthers: true, owner: "admin", counts: { photos: 1, videos: 0 } })
  const open = new OpenAlbum(party.path, party)
  await open.load()
  // The right to read isn't enough to remove a picture, but the copy in the next step must
  // succeed.
  await expect(runJob("remove", open.files.entries)).rejects.toThrow()
  await runJob("copy", open.files.entries, "/share/amy_album/Kitchen stories")
  expect(names(await listFolder("/share/amy_album/Kitchen stories"))).toContain("Summer.jpg")

  await stage.signIn()
  await nas.call("DELETE", "/account/personal/share", { body: { file_name: party.path } })
  await stage.signIn("amy")
  // The album was opened before the owner took it back, so this load has to notice the loss and
  // empty the files.
  await open.load()
  expect([open.isGone, open.files.entries]).toEqual([true, []])
})

test("the lists are read again when an album was only taken away from others", async () => {
  const album = await named("Islands 海岛")
  const changed = vi.fn()
  const stopListening = onFolderChange(changed)
  // Not awaited yet, since it ends only when its page is closed. Closing must not call done, but
  // must still report the folder as changed.
  const sharing = shareFolder.run({ space: albumSpace, entries: [album], done: expect.unreachable })
  navigator.top!.close()
  await sharing
  stopListening()
  expect(changed).toHaveBeenCalledWith(root)
})

test("a new name goes along to shortcuts and cover; a taken one is refused and stays in the dialog", async () => {
  await createAlbum("Old", "common")
  await fill("Old", "Spring.jpg")
  await quickDocument().add([await named("Old")], 3)
  const [picture] = await listFolder(`${root}/Old`)
  await setCover.run({ space: albumSpace, entries: [picture!], done() {} })
  // The first name belongs to another album: submit gives undefined and a toast tells why. The
  // same dialog then takes "New" and gives true.
  await run(renameAlbum, [await named("Old")], async (dialog) => {
    const { submit } = dialog as { submit: (name: string) => Promise<unknown> }
    expect([await submit("新年"), told()]).toEqual([undefined, S.key_27])
    expect(await submit("New")).toBe(true)
  })
  expect((await named("New")).cover).toBe(`${root}/New/Spring.jpg`)
  expect(quickDocument().shortcuts).toMatchObject([{ folder: root, name: "New", used_type: 3 }])
})

test("favourites of several albums are unmarked album by album; a refusal keeps those after it", async () => {
  const spring = (await listFolder(`${root}/Four seasons`)).filter(({ name }) => name === "Spring.jpg")
  await addFavourites(spring)
  await favourites().load()
  const all = favourites().entries
  expect(names(all)).toEqual(["The bay.jpg", "Balloons.mp4", "Our house.png", "Spring.jpg"])
  // Only the folder differs from Spring.jpg, yet that puts the file into a group of its own, which
  // the NAS refuses.
  const impossible = { ...spring[0]!, folder: `${root}/..` }
  // Groups are sent in the order in which their folders first appear. The three files ahead of the
  // impossible one are unmarked, then the refusal ends the loop before the group of Spring.jpg,
  // which stays.
  await expect(removeFavourites([all[0]!, all[2]!, all[1]!, impossible, all[3]!])).rejects.toThrow()
  expect(names(favourites().entries)).toEqual(["Spring.jpg"])
})

test.each([
  ["dora, who may not use it", "dora", "nas1", S.noAlbumPer],
  ["a NAS where nobody opened it", "admin", "nas3", S.ToAdminOpenAlbum],
] as const)("the album space of %s tells why it is closed", async (_, user, id, text) => {
  await stage.signIn(user, id)
  const list = new AlbumList(listOwnAlbums)
  await list.refresh()
  expect(list.failure?.message).toBe(text)
  // Dora's case ends here. For the other NAS the test goes on, opens the album space on the first
  // pool and expects the same list to recover.
  if (!(list.failure instanceof NotOpened)) return
  const { pool_info_list } = await nas.call("GET", "/storage/pool/pools")
  await nas.call("POST", "/smartalbum/dir", { body: { pool_name: pool_info_list[0]!.pool_name } })
  await list.refresh()
  expect([list.failure, names(list.entries)]).toEqual([undefined, ["Favorite"]])
})

test("a NAS that is too old for albums says so, and nothing else", async () => {
  const switches = stage.demo.switches.nas.nas1
  const { firmware } = switches
  // Albums need 10.15, so 10.14 is just too old. The refusal comes before a root is looked up,
  // which is why the second call checks the firmware again.
  switches.firmware = "10.14"
  await expect(listOwnAlbums()).rejects.toThrow(S.notSupportAlbum)
  switches.firmware = firmware
  await expect(listOwnAlbums()).resolves.toBeDefined()
})

test("folders in an album are no photos", () => {
  const files = ["a.jpg", "b.mp4", "c.pdf"].map((name) => ({ name, isFolder: false }))
  // The folder d.jpg drops out, which leaves three files. One is a video, so 3 - 1 = 2 count as
  // photos, c.pdf among them.
  expect(count([...files, { name: "d.jpg", isFolder: true }])).toEqual({ photos: 2, videos: 1 })
})
