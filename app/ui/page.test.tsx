// @vitest-environment happy-dom
import { act } from "react"
import { createRoot } from "react-dom/client"
import { expect, test, vi } from "vitest"
import { lazyPage, page, type Page } from "./page.tsx"
import { ScreenErrorBoundary, type ErrorView } from "./ScreenErrorBoundary.tsx"

const ErrorButton: ErrorView = ({ error, retry }) => <button onClick={retry}>{String((error as Error).cause)}</button>

test("a page whose code did not arrive can be tried again", async () => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true)
  vi.spyOn(console, "error").mockImplementation(() => {})
  const Greeting = page<string>((name) => <p>Hello {name}</p>)
  const load = vi.fn<() => Promise<Page<string>>>().mockRejectedValueOnce("offline").mockResolvedValue(Greeting)
  const LateGreeting = lazyPage(load)
  const Content = () => LateGreeting("you", { close() {} })

  const place = document.createElement("div")
  const root = createRoot(place)
  await act(async () =>
    root.render(
      <ScreenErrorBoundary view={ErrorButton}>
        <Content />
      </ScreenErrorBoundary>,
    ),
  )
  expect(place.textContent).toBe("offline")
  await act(async () => place.querySelector("button")!.click())
  expect(place.textContent).toBe("Hello you")
  expect(load).toHaveBeenCalledTimes(2)
})
