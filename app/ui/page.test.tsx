// @vitest-environment happy-dom
import { expect, test, vi } from "vitest"
import { draw } from "../../testing/draw.ts"
import { lazyPage, page, type Page } from "./page.tsx"
import { ScreenErrorBoundary, type ErrorView } from "./ScreenErrorBoundary.tsx"

/**
 * Shows the cause, because lazyPage wraps the load's own failure in a new Error.
 */
const ErrorButton: ErrorView = ({ error, retry }) => <button onClick={retry}>{String((error as Error).cause)}</button>

test("a page whose code did not arrive can be tried again", async () => {
  // React logs errors that a boundary catches; this keeps the expected one out of the output.
  vi.spyOn(console, "error").mockImplementation(() => {})
  const Greeting = page<string>((name) => <p>Hello {name}</p>)
  const load = vi.fn<() => Promise<Page<string>>>().mockRejectedValueOnce("offline").mockResolvedValue(Greeting)
  const LateGreeting = lazyPage(load)
  const Content = () => LateGreeting("you", { close() {} })

  const { text, click } = await draw(
    <ScreenErrorBoundary view={ErrorButton}>
      <Content />
    </ScreenErrorBoundary>,
  )
  expect(text()).toBe("offline")
  await click("button")
  expect(text()).toBe("Hello you")
  // Drawing and the effect share one pending load, and a failure clears it. So there is one call
  // for the failure and one for the retry.
  expect(load).toHaveBeenCalledTimes(2)
})
