// @vitest-environment happy-dom
import { act } from "react"
import { createRoot } from "react-dom/client"
import { expect, test, vi } from "vitest"
import { testPhone } from "../../testing/testPhone.ts"
import { Unreachable } from "../failures.ts"
import { S } from "../texts/S.ts"
import { NasList } from "./NasList.ts"
import { NothingToShow } from "./NothingToShow.tsx"

test("a list that failed without a connection comes by itself as soon as there is one", async () => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true)
  const phone = testPhone()
  phone.connect("none")
  const list = new NasList(async () => {
    if (phone.connectivity.kind() === "none") throw new Unreachable()
    return []
  })
  const place = document.createElement("div")
  const root = createRoot(place)
  await act(async () => root.render(<NothingToShow listing={list} />))
  await act(() => list.load())
  expect(place.textContent).toContain(S.networkError)
  await act(async () => phone.connect("wifi"))
  expect(place.textContent).toBe(S.noFile)
  act(() => root.unmount())
  phone.end()
})
