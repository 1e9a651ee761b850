/*
 * Tests the account requests over HTTP against one running NAS: sign-in, sessions, account
 * details, password changes and the switches that make the NAS misbehave. Some tests send raw
 * requests, to control the cookie and the body themselves; the others go through the helpers,
 * which ask as a named user. The NAS and its data are shared, so the order counts: the sign-in
 * with the first password has to come before the test that changes it.
 */
import { inTurn, oneNas } from "../files/cases.ts"
import { password } from "../files/testFiles.ts"
import { expect, test } from "vitest"

const used = oneNas()
/** In the cipher of the test's NAS. */
const cipher = (plain: string) => used.nas.nas.cipher.encrypt(plain)

async function post(path: string, body: object | string, headers = {}) {
  const reply = await fetch(`http://127.0.0.1:${used.nas.port}${path}`, {
    method: "POST",
    headers,
    body: typeof body === "string" ? body : JSON.stringify(body),
  })
  return { status: reply.status, reply: (await reply.json()) as object }
}

test("the cipher is the one that the app speaks", () => {
  // openssl enc -aes-128-cbc -base64 -K 30313233343536373839616263646566 -iv 66656463626139383736353433323130
  expect(cipher("Secret.2026")).toBe("Cb+GSq64PNAXOhTzZj86OS==")
})

// The name is typed in capitals, but the reply and the session carry it as the account has it,
// "amy".
test("a sign-in opens a session of its own, whose user the cookie cannot change", async () => {
  const login = () => post("/nas/v1/login", { nasUser: "AMY", nasPasswd: cipher(password) })
  // Both sign-ins run at once and must still give different keys.
  const [one, two] = (await Promise.all([login(), login()])).map(({ reply }) => reply) as {
    Response: { ResponseString: string; Data: { nasPassKey: string; nasUser: string } }
  }[]
  expect(one!.Response).toMatchObject({ ResponseCode: 0, ResponseString: "成功", Data: { nasUser: "amy" } })
  const key = one!.Response.Data.nasPassKey
  expect(key).toMatch(/^[A-Za-z0-9]{32}$/)
  expect(two!.Response.Data.nasPassKey).not.toBe(key)

  const get = async (path: string) => {
    // The cookie claims to be admin, while the key belongs to amy. The key has to decide.
    const Cookie = `nasPassKey=${key};nasUser=admin;`
    const reply = await fetch(`http://127.0.0.1:${used.nas.port}/nas/v1${path}`, { headers: { Cookie } })
    return (await reply.json()).Response as object
  }
  // If the cookie's name counted, this would succeed, since admin would be asking about admin.
  expect(await get("/account/user/setting?user_name=admin")).toMatchObject({
    ResponseCode: 124,
    ResponseString: "未授权",
  })
  // This handler returns nothing, which reaches the client as an empty Data.
  expect(await get("/keepalive")).toEqual({ ResponseCode: 0, ResponseString: "成功", Data: {} })
  expect(await get("/logout")).toMatchObject({ ResponseCode: 0 })
  // The key is gone after the logout, so the same cookie now gets 123, with a text that does not
  // speak of success.
  expect(await get("/keepalive")).toMatchObject({
    ResponseCode: 123,
    ResponseString: expect.not.stringContaining("成功"),
  })
})

// A sign-in compares the encrypted text without decrypting it, so "AAAA" counts as a wrong
// password and not as bad input. An unknown user gets the same answer as a wrong password.
// Refusals still arrive with HTTP status 200; the code is in the body.
test.each([
  ["a wrong password", { nasUser: "amy", nasPasswd: "AAAA" }, 426, { loginERR: 1 }],
  ["an unknown user", { nasUser: "eve", nasPasswd: "AAAA" }, 426, { loginERR: 1 }],
  ["no user", { nasPasswd: "AAAA" }, 8, {}],
  ["a list", [], 8, {}],
  ["no JSON", "{", 8, {}],
])("a sign-in with %s is refused", async (_, body, ResponseCode, Data) => {
  expect(await post("/nas/v1/login", body)).toMatchObject({ status: 200, reply: { Response: { ResponseCode, Data } } })
})

const both = "account_type=1&account_name="
inTurn(used, "accounts", [
  ["may change the password", "amy", `GET /account/info?${both}amy`, null, 0, { modify_passwd: true }],
  ["may not", "dora", `GET /account/info?${both}dora`, null, 0, { modify_passwd: false }],
  ["another user's account", "admin", `GET /account/info?${both}amy`, null, 124],
  [
    "apps",
    "dora",
    `GET /account/app?${both}dora`,
    null,
    0,
    {
      apps: expect.arrayContaining([
        { app: "TeamSpace", group_permissions: 0, permissions: 1 },
        { app: "VOLA", group_permissions: 0, permissions: 2 },
      ]),
    },
  ],
  [
    "groups of any user",
    "amy",
    `GET /account/relation?${both}admin`,
    null,
    0,
    {
      accounts: [
        { account_name: "administrators", join: 1 },
        { account_name: "family", join: 0 },
        { account_name: "guests", join: 0 },
      ],
    },
  ],
  [
    "groups of a domain user",
    "amy",
    `GET /account/domain/relation?${both}${encodeURIComponent("HALDOR\\eve")}&start=1&end=65536`,
    null,
    0,
    { accounts: expect.arrayContaining([{ account_name: "HALDOR\\staff", join: 1 }]) },
  ],
  ["groups of nobody", "amy", `GET /account/relation?${both}nobody`, null, 1],
  ["an unknown request", "amy", "GET /account/nothing", null, 5],
  ["a wrong method", "amy", "POST /keepalive", null, 5],
])

// The rows fail for different reasons: "short.1" has 7 characters, "Far.too.long.12345" has 18,
// one has no sign and one has a space. With 124 it is the right that is missing: dora may not
// change her password, and admin may not change that of amy.
test.each([
  ["amy", "Better.2027", "amy", 0],
  ["amy", "short.1", "amy", 8],
  ["amy", "NoSignHere1", "amy", 8],
  ["amy", "With space.1", "amy", 8],
  ["amy", "Far.too.long.12345", "amy", 8],
  ["dora", "Better.2027", "dora", 124],
  ["admin", "Better.2027", "amy", 124],
])("%s changes to %s for %s: %i", async (user, plain, usr_name, code) => {
  // The account itself is asked, since this request is refused for anyone else.
  const before = await used.nas.ask(usr_name, `GET /account/user/setting?user_name=${usr_name}`)
  expect(await used.nas.ask(user, "PUT /account/user/passwd", { usr_name, passwd: cipher(plain) })).toMatchObject({
    code,
  })
  // Equal passwords give equal encrypted texts, so the stored text can be compared directly. After
  // a refusal it must be the one from before.
  const after = await used.nas.ask(usr_name, `GET /account/user/setting?user_name=${usr_name}`)
  expect(after.data.passwd).toBe(code === 0 ? cipher(plain) : before.data.passwd)
})

test("switches: refused logout, delay, silence", async () => {
  const { switches, sessions } = used.nas.nas
  // The same session is used for the next requests, so the keepalive after the refused logout also
  // shows that the session lives on.
  const session = sessions.open("amy")
  switches.refuseLogout = true
  expect(await used.nas.ask("amy", "GET /logout", undefined, session)).toMatchObject({ code: 1 })
  switches.delay = 200
  const asked = performance.now()
  expect(await used.nas.ask("amy", "GET /keepalive", undefined, session)).toMatchObject({ code: 0 })
  // A little less than the delay of 200 ms, to leave room for the precision of the timers.
  expect(performance.now() - asked).toBeGreaterThan(190)
  switches.delay = 0
  switches.silent = true
  // A silent NAS sends no reply at all, so the request has to give up by itself.
  const signal = AbortSignal.timeout(200)
  await expect(fetch(`http://127.0.0.1:${used.nas.port}/`, { signal })).rejects.toThrow("timeout")
  switches.silent = false
})
