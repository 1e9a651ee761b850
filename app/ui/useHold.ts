/*
 * Tells a tap from a hold: a timer or a context menu event calls `onHold`, and `wasHeld` then
 * keeps the click that follows from being a tap.
 */
import { useRef, type PointerEvent, type SyntheticEvent } from "react"

/** A tap, or a finger held down for half a second. The mouse's right button and the menu key hold too. */
export function useHold(onTap: () => void, onHold?: () => void) {
  const press = useRef<{ x: number; y: number; timer: ReturnType<typeof setTimeout> } | null>(null)
  const wasHeld = useRef(false)

  const hold = () => {
    release()
    // One touch can bring both the timer and a context menu event; the second to come finds the
    // hold already answered.
    if (wasHeld.current) return
    wasHeld.current = true
    onHold?.()
  }
  const release = () => {
    clearTimeout(press.current?.timer)
    press.current = null
  }

  return {
    onPointerDown(event: PointerEvent) {
      release()
      wasHeld.current = false
      if (!onHold || event.button !== 0) return
      press.current = { x: event.clientX, y: event.clientY, timer: setTimeout(hold, 500) }
    },
    onPointerMove(event: PointerEvent) {
      const start = press.current
      if (start && Math.hypot(event.clientX - start.x, event.clientY - start.y) > 9) release()
    },
    onPointerUp: release,
    onPointerCancel: release,
    onPointerLeave: release,
    onContextMenu(event: SyntheticEvent) {
      if (!onHold) return
      event.preventDefault()
      hold()
    },
    onClick() {
      if (!wasHeld.current) onTap()
      // A click from the keyboard has no pointer down before it to clear this.
      wasHeld.current = false
    },
  }
}
