/*
 * Tests the spaces against a test NAS: where they begin, how their locations read, and what is
 * told when one cannot be listed. All tests share the one NAS, and each signs in as the user it
 * needs.
 */
import { afterAll, beforeAll, expect, test } from "vitest"
import type { NasId } from "../../demo/machines.ts"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { Told } from "../failures.ts"
import { S } from "../texts/S.ts"
import { listRoot, NotOpened } from "./listFolder.ts"
import { locationText, spaceRoots } from "./spaceRoots.ts"
import { personSpace, privateSpace, shareSpace, spaces, teamSpace } from "./spaces.ts"

let nas: TestNas
beforeAll(async () => void (nas = await testNas()))
afterAll(() => nas.end())

test("each space begins where the NAS says, and tells its locations in its own words", async () => {
  await nas.signIn()
  // Has to come before locationText, which cuts off the root that find has stored:
  // "/share/Studio/a" becomes "/a" behind the label of the team space.
  const roots = await Promise.all(spaces.map((space) => spaceRoots().find(space)))
  expect(roots).toEqual(["/share/admin", "/share/Studio", "/share", "/share/admin_private"])
  const told = spaces.map((space, place) => [
    locationText(space, roots[place]!),
    locationText(space, `${roots[place]}/a`),
  ])
  expect(told).toEqual([
    ["/", "/a"],
    [S.teamSpace, `${S.teamSpace}/a`],
    ["/", "/a"],
    [S.privateSpace, `${S.privateSpace}/a`],
  ])
})

test("a shared folder knows how it is set up", async () => {
  await nas.signIn()
  const folders = await listRoot(shareSpace)
  expect(folders.find(({ name }) => name === "Household")).toMatchObject({
    path: "/share/Household",
    isFolder: true,
    setUp: { isLocked: false, hasRecycleBin: true },
  })
})

test("what an administrator grants is there with the next look at the shared folders", async () => {
  await nas.signIn("amy")
  const amy = nas.demo.nas.nas1.nas.accounts.find("amy")!
  for (const [denied, isGranted] of [
    [["ShareManagement"], false],
    [[], true],
  ] as const) {
    // Changes the account on the NAS while amy stays signed in. The listing after it is what
    // brings the change into the session that canSelect reads. The last round denies nothing,
    // which leaves amy without denials.
    amy.deniedApps = [...denied]
    await listRoot(shareSpace)
    expect(shareSpace.atRoot.canSelect?.()).toBe(isGranted)
  }
})

// Each list of words follows the order of spaces, and undefined stands for a space that can be
// listed.
test.each([
  [
    "dora may use none of the spaces",
    "dora",
    "nas1",
    [personSpace, teamSpace, shareSpace, privateSpace].map((space) => S[space.denied]),
  ],
  [
    "on a small NAS some are not opened",
    "amy",
    "nas3",
    [undefined, S.ToAdminOpenTeamSpace, undefined, S.noPrivateSpace],
  ],
] as const)("%s", async (_, user, id, words) => {
  await nas.signIn(user, id as NasId)
  // Failures become plain values, so that Promise.all waits for every space and does not reject at
  // the first.
  const told = spaces.map((space) =>
    listRoot(space).then(
      () => undefined,
      (failure: Told) => failure,
    ),
  )
  const failures = await Promise.all(told)
  expect(failures.map((failure) => failure?.message)).toEqual(words)
  // A space that nobody has opened fails as NotOpened; one that dora may not use must fail as
  // something else.
  expect(failures.map((failure) => failure instanceof NotOpened)).toEqual(
    words.map((text) => id === "nas3" && text !== undefined),
  )
})
