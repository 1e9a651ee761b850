// @vitest-environment happy-dom
import { act, useState } from "react"
import { createRoot } from "react-dom/client"
import { expect, test, vi } from "vitest"
import { ignoreStrayTap } from "./strayTaps.ts"

const opened = vi.fn()

/** Each folder opens the next, at the same place. */
function Folders() {
  const [folder, setFolder] = useState("Photos")
  const open = () => {
    opened(folder)
    setFolder("Lake house")
  }
  return (
    <div onClickCapture={ignoreStrayTap}>
      <button key={folder} onClick={open}>
        {folder}
      </button>
    </div>
  )
}

test("a double tap opens one folder, and no other that has come to stand there", async () => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true)
  const place = document.body.appendChild(document.createElement("div"))
  const root = createRoot(place)
  await act(async () => root.render(<Folders />))
  const tap = (detail: number) =>
    act(async () => place.querySelector("button")!.dispatchEvent(new MouseEvent("click", { bubbles: true, detail })))
  await tap(1)
  await tap(2)
  expect(opened.mock.calls).toEqual([["Photos"]])
  await tap(1)
  expect(opened).toHaveBeenLastCalledWith("Lake house")
  await act(async () => root.unmount())
})
