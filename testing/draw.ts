/*
 * Renders React content into a new element of the document and gives the test its text and a way
 * to click. Drawing and clicking run inside `act`, so state updates and effects are done before
 * the test looks.
 */
import { act, type ReactNode } from "react"
import { createRoot } from "react-dom/client"
import { onTestFinished, vi } from "vitest"

/** Draws something for as long as a test lasts, which needs `@vitest-environment happy-dom`. */
export async function draw(content: ReactNode) {
  // React warns about `act` when this flag isn't set.
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true)
  const place = document.body.appendChild(document.createElement("div"))
  const root = createRoot(place)
  onTestFinished(() => {
    act(() => root.unmount())
    place.remove()
  })
  await act(async () => root.render(content))
  return {
    place,
    text: () => place.textContent,
    click: (selector: string, detail = 1) =>
      act(async () =>
        place
          .querySelector(selector)!
          .dispatchEvent(new MouseEvent("click", { bubbles: true, cancelable: true, detail })),
      ),
  }
}
