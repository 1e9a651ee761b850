/*
 * Feeds hand-built answers to `readReply` and checks which ones count as a NAS. One good answer is
 * the base, and a case changes a single part of it, so a failure points at that part.
 */
import { expect, test } from "vitest"
import { readReply } from "./discovery.ts"

const scope = "onvif://www.onvif.org/"
const code = "H3ARTH7K2M9QX4W8ZC5B1T6RN"
const usual = {
  id: "1",
  scopes: `${scope}type/QV ${scope}hardware/1 ${scope}host/客厅 ${scope}manufacturer/P ${scope}ActiveCode/${code}  ${scope}serial/2`,
  end: "<tns:XAddrs>http://x</tns:XAddrs>",
}

/**
 * The answer comes in with two devices already found, so a missing host scope gives the name
 * "NAS3".
 */
function read(changes: Partial<typeof usual> = {}, encoding: BufferEncoding = "utf8") {
  const { id, scopes, end } = { ...usual, ...changes }
  const text = `<wsa:RelatesTo>urn:uuid:${id}</wsa:RelatesTo><tns:Scopes>${scopes}</tns:Scopes>${end}`
  return readReply({ host: "10.0.0.5", port: 3702, data: Buffer.from(text, encoding).toString("base64") }, "1", 2)
}
const withScopes = (from: string, to: string) => read({ scopes: usual.scopes.replace(from, to) })

test("a reply tells name, register code and address", () => {
  expect(read()).toEqual({ name: "客厅", code, ip: "10.0.0.5", port: "80" })
  expect(withScopes(`${scope}host/客厅 `, "")?.name).toBe("NAS3")
  // An earlier type scope does no harm, because the last one is read.
  expect(withScopes(scope, `${scope}type/Other ${scope}`)?.code).toBe(code)
  // The lone latin1 byte stands outside the name, and only the name must be valid UTF-8.
  const oldEncoding = read({ scopes: usual.scopes.replace("客厅", "Loft"), end: `${usual.end}Küche` }, "latin1")
  expect(oldEncoding?.name).toBe("Loft")
})

test.each([
  ["an answer to somebody else", read({ id: "2" })],
  ["another kind of device", withScopes("type/QV", "type/IPC")],
  ["a register code that is too short", withScopes(code, code.slice(1))],
  ["a reply without an address of its own", read({ end: "" })],
  ["one whose name can't be read", read({ scopes: usual.scopes.replace("客厅", "Küche") }, "latin1")],
  ["noise", readReply({ host: "10.0.0.5", port: 3702, data: "/w==" }, "1", 0)],
])("%s is no NAS", (_, found) => expect(found).toBeUndefined())
