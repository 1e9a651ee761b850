import { useEffect, useRef, type PointerEvent, type SyntheticEvent } from "react"

/** Milliseconds a finger rests, and CSS pixels it may slip meanwhile. */
const held = 450
const slip = 10

/**
 * Handlers for a button that also answers a long press, a mouse's right button and the menu key. A long press is no tap.
 */
export function useLongPress(onLongPress: (() => void) | undefined, onTap: () => void) {
  const press = useRef<{ x: number; y: number; timer: ReturnType<typeof setTimeout> }>(null)
  const wasLong = useRef(false)

  const stop = () => {
    clearTimeout(press.current?.timer)
    press.current = null
  }
  useEffect(() => stop, [])
  const begin = () => {
    stop()
    if (!wasLong.current) onLongPress?.()
    wasLong.current = true
  }

  return {
    onPointerDown({ clientX, clientY, button }: PointerEvent) {
      wasLong.current = false
      if (onLongPress && button === 0) press.current = { x: clientX, y: clientY, timer: setTimeout(begin, held) }
    },
    onPointerMove({ clientX, clientY }: PointerEvent) {
      const start = press.current
      if (start && Math.hypot(clientX - start.x, clientY - start.y) > slip) stop()
    },
    onPointerUp: stop,
    onPointerCancel: stop,
    onPointerLeave: stop,
    onContextMenu(event: SyntheticEvent) {
      if (!onLongPress) return
      event.preventDefault()
      begin()
    },
    onKeyDown() {
      wasLong.current = false
    },
    onClick() {
      if (!wasLong.current) onTap()
      wasLong.current = false
    },
  }
}
