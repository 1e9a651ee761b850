/*
 * Turns a pointer's path into a distance, written to the sheet as `--drag`, and calls `close` on a
 * release that was far or fast enough. `start` is null while no drag runs, so a mouse that merely
 * passes over does nothing.
 */
import { useRef, type PointerEvent, type RefObject } from "react"

/** Lets a sheet follow the finger; let go far enough down, or flicked, it closes. */
export function useDragToClose(sheet: RefObject<HTMLElement | null>, close: () => void) {
  const start = useRef<{ y: number; time: number } | null>(null)

  const follow = (distance: number | null) => {
    const style = sheet.current?.style
    if (distance === null) style?.removeProperty("--drag")
    else style?.setProperty("--drag", `${Math.max(0, distance)}px`)
    sheet.current?.toggleAttribute("data-dragged", distance !== null)
  }

  return {
    onPointerDown(event: PointerEvent) {
      event.currentTarget.setPointerCapture(event.pointerId)
      start.current = { y: event.clientY, time: event.timeStamp }
    },
    onPointerMove(event: PointerEvent) {
      if (start.current) follow(event.clientY - start.current.y)
    },
    onPointerUp(event: PointerEvent) {
      if (!start.current) return
      const distance = event.clientY - start.current.y
      const speed = distance / Math.max(1, event.timeStamp - start.current.time)
      start.current = null
      // Speed is in pixels a millisecond: 40 px in 60 ms is 0.67 and closes, 40 px in 100 ms is
      // 0.4 and does not.
      if (distance > 110 || (distance > 24 && speed > 0.5)) close()
      follow(null)
    },
    onPointerCancel() {
      start.current = null
      follow(null)
    },
  }
}
