/*
 * Tests rights on folders by setting them as one user and then looking at the folder as another.
 * All tests share one test NAS and its one session, so each step that needs certain rights has to
 * sign in first. Each test works on a folder of its own, which keeps the rights it leaves behind
 * from disturbing the others.
 */
import { afterAll, beforeAll, expect, test } from "vitest"
import { testNas, type TestNas } from "../../../testing/testNas.ts"
import { Refused } from "../../failures.ts"
import { APIManger, nas } from "../../nas/APIManger.ts"
import { Access, Permission, ResultCode } from "../../nas/records.ts"
import { listFolder } from "../listFolder.ts"
import { mayOpen, readMembers, setRights, type Member, type MemberKind, type Origin } from "./members.ts"
import { endPersonShare } from "./shareDetails.tsx"
import { makeSharedFolder } from "./sharedFolder.ts"

let stage: TestNas
beforeAll(async () => void (stage = await testNas()))
afterAll(() => stage.end())

/**
 * Reads the list anew at each call, so the result carries the rights of that moment. An unknown
 * name gives undefined despite the type.
 */
async function member(folder: string, name: string, kind: MemberKind = "user", origin: Origin = "local") {
  return (await readMembers(folder, kind, origin)).find((one) => one.name === name)!
}
/**
 * Covers local users only, so groups and accounts of a domain never appear in it.
 */
const insiders = async (folder: string) =>
  (await readMembers(folder, "user", "local")).filter(mayOpen).map(({ name }) => name)

/** What a user sees of a folder after signing in. */
async function seenBy(user: string, folder: string) {
  // The session stays with this user afterwards, which is why the tests sign in again before they
  // change rights.
  await stage.signIn(user)
  // Turns both outcomes into a number: how many entries the folder has, or the code of the
  // refusal.
  return listFolder(folder).then(
    (entries) => entries.length,
    (refusal: Refused) => refusal.code,
  )
}
async function sharedWith(user: string) {
  await stage.signIn(user)
  const { file_list } = await nas.call("GET", "/filestation/personal/shared/list")
  return file_list.map(({ file_path }) => file_path)
}

test("a share reaches a person, leaves one of two, and ends for all", async () => {
  // Spaces, "&", "%", "#", "?" and Chinese characters show that the path survives being sent in
  // queries and bodies.
  const name = "Notes & 100% #1? 笔记"
  const folder = `/share/amy/${name}`
  await stage.signIn("amy")
  await nas.call("POST", "/filestation/file/mkdir", { query: { dir_path: "/share/amy", dir_name: name } })
  const [ben, carl] = [await member(folder, "ben"), await member(folder, "carl")]
  await setRights(
    folder,
    [ben, carl].map((one) => [one, Permission.read]),
  )
  expect(await insiders(folder)).toEqual(["ben", "carl"])
  expect(await sharedWith("ben")).toContain(folder)

  await stage.signIn("amy")
  // Names only ben, so carl's share has to come through untouched.
  await setRights(folder, [[ben, Permission.deny]])
  expect(await sharedWith("ben")).not.toContain(folder)
  expect(await sharedWith("carl")).toContain(folder)

  await stage.signIn("amy")
  await endPersonShare(folder)
  expect(await insiders(folder)).toEqual([])
  expect(await seenBy("carl", folder)).toBe(ResultCode.noRight)
})

test("an administrator gives and takes a right on a team folder", async () => {
  const folder = "/share/Studio/Accounts"
  expect(await seenBy("amy", folder)).toBe(ResultCode.noRight)
  await stage.signIn()
  await setRights(folder, [[await member(folder, "amy"), Permission.write]])
  expect(await seenBy("amy", folder)).toBe(2)
  // Still asked as amy, since seenBy has just signed her in.
  expect(await nas.call("GET", "/filestation/dir/access", { query: { dir_path: folder } })).toMatchObject({
    access: Access.write,
  })
  await stage.signIn()
  // Takes back amy's own right first and then that of the family group; only after both is she
  // expected to be shut out.
  await setRights(folder, [[await member(folder, "amy"), Permission.none]])
  await setRights(folder, [[await member(folder, "family", "group"), Permission.none]])
  expect(await seenBy("amy", folder)).toBe(ResultCode.noRight)
})

test("who is let in gets past the denial of a group, and a changed right touches nobody else", async () => {
  const folder = "/share/Studio/Templates"
  await stage.signIn()
  // The denial goes to the group alone, yet carl is refused right after.
  await setRights(folder, [[await member(folder, "guests", "group"), Permission.deny]])
  expect(await seenBy("carl", folder)).toBe(ResultCode.noRight)

  await stage.signIn()
  // Taking a right away is no reason to let a group in.
  await setRights(folder, [[await member(folder, "carl"), Permission.none]])
  expect((await member(folder, "guests", "group")).own).toBe(Permission.deny)
  // Taken before carl's right changes, to compare all other users with their state afterwards.
  const before = await readMembers(folder, "user", "local")
  await setRights(folder, [[await member(folder, "carl"), Permission.read]])
  // Giving carl a right lifts the group's denial to none, whereas taking his away, above, left it
  // in place.
  expect((await member(folder, "guests", "group")).own).toBe(Permission.none)
  const others = (list: Member[]) => list.filter(({ name }) => name !== "carl")
  expect(others(await readMembers(folder, "user", "local"))).toEqual(others(before))
  expect(await seenBy("carl", folder)).toBe(2)
})

test("administrators count among those who may open a folder, and are told apart from the others", async () => {
  const folder = "/share/Studio/Projects"
  await stage.signIn("admin")
  // The right goes to the group, but admin is then expected among the users who may open the
  // folder.
  await setRights(folder, [[await member(folder, "administrators", "group"), Permission.read]])
  expect(await insiders(folder)).toContain("admin")
  const marked = async (kind: MemberKind) =>
    (await readMembers(folder, kind, "local")).filter(({ isAdministrator }) => isAdministrator).map(({ name }) => name)
  // Pairs both kinds in one check, so a mark that is missing or one too many fails it.
  expect([await marked("user"), await marked("group")]).toEqual([["admin"], ["administrators"]])
})

test("a new shared folder is its maker's alone until others are let in", async () => {
  await stage.signIn("amy")
  const name = "Kitchen 厨房"
  await makeSharedFolder(name, { pool_name: APIManger.current.pools[0]!.pool_name })
  const folder = `/share/${name}`
  // The 0 is the number of entries in a new, empty folder, so it means that amy got in.
  expect(await seenBy("amy", folder)).toBe(0)
  expect(await seenBy("ben", folder)).toBe(ResultCode.noRight)
  await stage.signIn("amy")
  await setRights(folder, [[await member(folder, "family", "group"), Permission.read]])
  // Ben now gets the empty listing instead of a refusal, though only the family group was given a
  // right.
  expect(await seenBy("ben", folder)).toBe(0)
})
