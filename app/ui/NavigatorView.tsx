/*
 * Draws the screens on the stack, along with those that have left it a moment ago, and puts the
 * overlay and toast layers after them. The stack lives in `navigator`; Navigator observes it and
 * gives each screen a frame, which works out from `screens` and `top` whether it is top, covered,
 * leaving or replaced. Every frame but the top one is inert, and focus moves into a frame when it
 * becomes top. A screen taken off the stack stays in the page until its frame's timer has
 * `navigator` forget it.
 */
import { observer } from "mobx-react-lite"
import { createContext, useCallback, useEffect, useLayoutEffect, useRef, type ReactNode } from "react"
import { BackScope, goBack } from "./goBack.ts"
import { navigator, type StackedScreen } from "./navigator.ts"
import styles from "./NavigatorView.module.css"
import { OverlayLayer } from "./OverlayLayer.tsx"
import { TakeFocus } from "./page.tsx"
import { ScreenErrorBoundary, type ErrorView } from "./ScreenErrorBoundary.tsx"
import { ignoreStrayTap } from "./strayTaps.ts"
import { ToastLayer } from "./ToastLayer.tsx"

/** Whether the screen was opened from another, so that it has somewhere to go back to. */
export const HasWayBack = createContext(false)

/** Everything on the phone's display: the screens, and above them dialogs and toasts. */
export const Navigator = observer(function Navigator({ errorView }: { errorView: ErrorView }) {
  useEffect(() => {
    const onKey = (event: KeyboardEvent) => {
      // While an input method is composing text, Escape belongs to it and must not go back as
      // well.
      if (event.key !== "Escape" || event.isComposing) return
      event.preventDefault()
      goBack()
    }
    // The capture phase gets the key before handlers deeper in the page can stop it. Removal needs
    // the same flag, or the listener would stay.
    document.addEventListener("keydown", onKey, { capture: true })
    return () => document.removeEventListener("keydown", onKey, { capture: true })
  }, [])

  // Keys grow with the stack, so this is the order from the back to the front and no screen ever moves in the page.
  const drawn = [...navigator.screens, ...navigator.leaving].sort((one, other) => one.key - other.key)
  return (
    <div className={styles.display} onClickCapture={ignoreStrayTap}>
      {drawn.map((screen) => (
        <ScreenFrame key={screen.key} screen={screen} errorView={errorView} />
      ))}
      <OverlayLayer />
      <ToastLayer />
    </div>
  )
})

const ScreenFrame = observer(function ScreenFrame({
  screen,
  errorView,
}: {
  screen: StackedScreen
  errorView: ErrorView
}) {
  const frame = useRef<HTMLDivElement>(null)
  const lastFocus = useRef<HTMLElement>(null)
  const { screens, top } = navigator
  const isLeaving = !screens.includes(screen)
  const isTop = screen === top
  // With top key 4, a leaving screen with key 5 lies in front and is "leaving"; with top key 6 it
  // lies behind and is "replaced". An empty stack counts as 0.
  const isOnTop = isTop || (isLeaving && screen.key > (top?.key ?? 0))

  const takeFocus = useCallback(() => {
    const place = frame.current
    const { activeElement } = document
    // Focus already on something inside the frame is left alone, while focus on the frame itself
    // may still move to a better target.
    if (!place || (activeElement !== place && place.contains(activeElement))) return
    // The element focused last may have been removed since, so it counts only while it is
    // connected.
    const last = lastFocus.current !== place && lastFocus.current?.isConnected ? lastFocus.current : null
    const target = last ?? place.querySelector<HTMLElement>("[data-first-focus]") ?? place
    target.focus({ preventScroll: true })
  }, [])
  useLayoutEffect(() => {
    // The commit has already taken `inert` off the frame by now; before that, focus() would have
    // no effect.
    if (isTop) takeFocus()
  }, [isTop, takeFocus])

  useEffect(() => {
    if (!isLeaving) return
    // Leaves 340 ms in the page after the screen is off the stack. Should it return sooner, the
    // cleanup cancels the timer.
    const timer = setTimeout(() => navigator.forget(screen), 340)
    return () => clearTimeout(timer)
  }, [isLeaving, screen])

  return (
    <div
      ref={frame}
      className={styles.screen}
      data-arrives={screen.arrives}
      data-state={isLeaving ? (isOnTop ? "leaving" : "replaced") : isTop ? "top" : "covered"}
      inert={!isTop}
      tabIndex={-1}
      onFocus={(event) => (lastFocus.current = event.target)}
    >
      <HasWayBack value={screens[0] !== screen}>
        <BackScope value={screen.backHandlers}>
          <ScreenErrorBoundary view={errorView}>
            <TakeFocus value={takeFocus}>
              <PageOf screen={screen} />
            </TakeFocus>
          </ScreenErrorBoundary>
        </BackScope>
      </HasWayBack>
    </div>
  )
})

/**
 * A component of its own, so that `page` runs below the error boundary. Called directly in
 * ScreenFrame, it would throw above the boundary and not be caught there.
 */
function PageOf({ screen }: { screen: StackedScreen }): ReactNode {
  return screen.page(screen.args, screen)
}
