import { createContext, useContext, useEffect, useRef } from "react"
import type { BackHandler, BackHandlers } from "./BackHandlers.ts"
import { navigator } from "./navigator.ts"
import { overlays } from "./overlayStack.ts"

let atFirstScreen = () => {}

/** What the back key does when there is nothing left to go back to. */
export function whenNothingIsLeft(handler: () => void) {
  atFirstScreen = handler
}

/** The phone's back key, Escape and every back arrow: newest overlay, then the screen's own steps, then the screen. */
export function goBack() {
  if (overlays.front) overlays.front.goBack()
  else if (!navigator.top?.backHandlers.handle() && !navigator.back()) atFirstScreen()
}

/** The screen or overlay that a view stands in. */
export const BackScope = createContext<BackHandlers | null>(null)

/** Lets a view answer the back key first. The handler returns true when it has done something with it. */
export function useBack(handler: BackHandler) {
  const scope = useContext(BackScope)
  const latest = useRef(handler)
  useEffect(() => void (latest.current = handler))
  useEffect(() => scope?.add(() => latest.current()), [scope])
}
