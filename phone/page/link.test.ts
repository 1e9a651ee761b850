// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from "vitest"
import { relayed } from "./link.ts"

afterEach(() => vi.unstubAllGlobals())

test.each([
  ["given up by the app", "cancelled", true],
  ["cut off on its way", "unreachable", false],
])("a reply that is %s counts as %s", async (_, kind, isGivenUp) => {
  // Both cases throw the same TypeError; only the state of this signal tells them apart.
  const app = new AbortController()
  const text = async () => {
    if (isGivenUp) app.abort()
    throw new TypeError("network error")
  }
  // The header must be readable, since relayed parses it before the body. So the failure comes
  // from text, not from fetch.
  const headers = new Headers({ "x-phone-reply": encodeURIComponent(JSON.stringify({ status: 200, headers: {} })) })
  vi.stubGlobal("fetch", async () => ({ ok: true, status: 200, headers, text }))
  await expect(relayed("/phone/http", {}, "{}", app.signal)).rejects.toMatchObject({ kind })
})
