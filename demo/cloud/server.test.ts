import { afterEach, beforeEach, expect, test } from "vitest"
import { phones } from "./demo-data.ts"
import { cloudRequests } from "./server.ts"
import { hosts, serials, testCloud, tokenRequest, type TestCloud } from "./testing.ts"

let it: TestCloud
beforeEach(async () => void (it = await testCloud()))
afterEach(() => it.close())

const paths = Object.keys(cloudRequests).map((path) => path.replace("/openapi/", ""))
const isOpen = (path: string) => "open" in cloudRequests[`/openapi/${path}`]!

test("every request but the open ones wants a token, and none falls over an empty or broken body", async () => {
  const { token } = await it.signIn()
  for (const path of paths) {
    expect([path, (await it.ask(path, {}, { token: "old" })).code === 1001]).toEqual([path, !isOpen(path)])
    for (const body of ["", "{", "[1]", '{"phone":{},"deviceSerial":7,"username":[],"userName":null}']) {
      const reply = await it.ask(path, body, { token })
      expect([path, reply.code === 1000 || reply.code < 0]).toEqual([path, false])
      expect(reply.data).toBeTypeOf("object")
    }
  }
})

test("a region's accounts are served by its own host", async () => {
  const { token } = await it.signIn(`44${phones.abroad}`, undefined, hosts.regional)
  const code = async (path: string, host: string) => (await it.ask(path, "", { token, host })).code
  expect(await code("user/account/get", hosts.regional)).toBe(200)
  expect(await code("user/account/get", hosts.mainland)).toBe(1001)
  expect(await code("user/account/get", hosts.international)).toBe(-404)
  expect(await code("user/organization/sub/query", hosts.international)).toBe(200)
  expect(await code("user/organization/sub/query", hosts.mainland)).toBe(1001)
  expect((await it.ask("user/account/register/check", { phone: phones.abroad })).data.isRegistered).toBe(1)
  expect(await code("user/account/get", "127.0.0.1:18080")).toBe(200)
})

test("the international login names the region, for unknown names too", async () => {
  const reply = await it.send("POST", "/API/v1/Login", hosts.international, "", tokenRequest("44nobody", "x"))
  expect(JSON.parse(reply.text)).toEqual({ Data: { ServerAddress: hosts.regional } })
})

test.each([
  ["haldor-home", 302, "http://192.0.2.11:80"],
  ["haldor-attic", 302, "http://192.0.2.14:80"],
  ["unknown", 404, undefined],
  ["constructor", 404, undefined],
])("domain name %s", async (name, status, location) => {
  it.off.add(serials.home)
  const reply = await it.send("GET", `/${name}`, hosts.web)
  expect([reply.status, reply.headers.location]).toEqual([status, location])
})

test("switches act at once", async () => {
  const { token } = await it.signIn()
  const code = () => it.ask("user/account/get", "", { token }).then((reply) => reply.code)
  it.switches.refuseToken = true
  expect([await code(), (await it.signIn()).code]).toEqual([1001, 200])
  it.switches.refuseToken = false
  it.switches.error500 = true
  expect(await code()).toBe(-500)
  it.switches.error500 = false
  it.switches.silent = true
  expect(await Promise.race([code(), new Promise((resolve) => setTimeout(resolve, 300, "silence"))])).toBe("silence")
  it.switches.silent = false
  expect(await code()).toBe(200)

  it.switches.appVersion = "2.1.0"
  const manifest = await it.send("GET", "/doc/app/KVTNasApp/v1.0/cn/update/Haldor_A.json", hosts.mainland)
  expect(JSON.parse(manifest.text)).toEqual({ data: { versionName: "2.1.0" } })
})

test("a restart keeps accounts, sign-ins, devices and a code that is under way", async () => {
  const { token } = await it.signIn()
  await it.ask("device/name/update", { deviceSerial: serials.home, deviceName: "Home" }, { token })
  await it.ask("user/account/verifycode/get", { phone: phones.free })
  await it.restart()
  const { data } = await it.ask("device/list", {}, { token })
  expect(data.deviceList[0].deviceName).toBe("Home")
  const check = { phone: phones.free, verifyCode: it.lastCode() }
  expect((await it.ask("user/account/verifycode/check", check)).code).toBe(200)
})

const form = (path: string, fields: Record<string, string>) =>
  it.send("POST", path, hosts.international, "", String(new URLSearchParams(fields)))

test("a regional account is registered and gets a new password in the browser", async () => {
  const phone = "7700900123"
  const steps = async (path: string, password: string) => {
    expect((await it.send("GET", path, hosts.international)).text).toContain("Send code")
    expect((await form(path, { country: "44", phone })).text).toContain(`+44 ${phone}`)
    const fields = { country: "44", phone, code: it.lastCode(), password }
    expect((await form(path, { ...fields, password: "short" })).text).toContain('role="alert"')
    expect((await form(path, fields)).text).toContain("Go back to the app")
    expect((await it.signIn(`44${phone}`, password, hosts.regional)).code).toBe(200)
  }
  await steps("/register", "First.2026")
  await steps("/retrievePwd", "Second.2026")
  expect((await form("/register", { country: "44", phone })).text).toContain("The phone number is in use.")
})

test("what a visitor types is shown, never run", async () => {
  const typed = `"><script>alert(1)</script>`
  const filing = await it.send("GET", `/filing?number=${encodeURIComponent(typed)}`, hosts.web)
  const register = await form("/register", { country: "44", phone: typed })
  for (const { text } of [filing, register])
    expect([text.includes("alert(1)"), text.includes("<script")]).toEqual([true, false])
  expect(filing.headers["content-security-policy"]).toContain("default-src 'none'")
})
