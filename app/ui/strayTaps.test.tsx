// @vitest-environment happy-dom
import { useState } from "react"
import { expect, test, vi } from "vitest"
import { draw } from "../../testing/draw.ts"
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
  const { click } = await draw(<Folders />)
  await click("button")
  await click("button", 2)
  // The second tap lands on a button now named "Lake house", which is not the name recorded at the
  // first tap, so the capture handler stops it before `open` runs.
  expect(opened.mock.calls).toEqual([["Photos"]])
  // The guard holds back only the repeat: a later tap reaches the same button.
  await click("button")
  expect(opened).toHaveBeenLastCalledWith("Lake house")
})
