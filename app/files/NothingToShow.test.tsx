// @vitest-environment happy-dom
import { act } from "react"
import { expect, test } from "vitest"
import { draw } from "../../testing/draw.ts"
import { testPhone } from "../../testing/testPhone.ts"
import { Unreachable } from "../failures.ts"
import { S } from "../texts/S.ts"
import { NasList } from "./NasList.ts"
import { NothingToShow } from "./NothingToShow.tsx"

// The list asks for the connection anew on each read, so the same list fails at first and is empty
// but ready later.
test("a list that failed without a connection comes by itself as soon as there is one", async () => {
  const phone = testPhone()
  phone.connect("none")
  const list = new NasList(async () => {
    if (phone.connectivity.kind() === "none") throw new Unreachable()
    return []
  })
  const { text } = await draw(<NothingToShow listing={list} />)
  await act(() => list.load())
  expect(text()).toContain(S.networkError)
  // Nothing calls `load` here. The change of connection alone has to make the view load again,
  // after which the text for an empty folder replaces the network error.
  await act(async () => phone.connect("wifi"))
  expect(text()).toBe(S.noFile)
  phone.end()
})
