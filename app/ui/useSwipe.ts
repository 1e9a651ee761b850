import { useRef, type MouseEvent, type PointerEvent } from "react"

/** How far a finger has to go, as a part of the width, or how fast, in widths a second. */
const far = 0.32
const fast = 0.9

/** What moves sideways by itself. */
const movable = "input, [role=tablist]"

interface SwipeOptions {
  /** 1 leads to what comes next: the finger went to the left. */
  onSwipe: (step: 1 | -1) => void
  /** How many CSS pixels the finger has gone so far; null once it has let go. */
  onDrag?: (distance: number | null) => void
}

/** Handlers for a place that a finger or mouse can swipe over. Its style needs `touch-action: pan-y`. */
export function useSwipe({ onSwipe, onDrag }: SwipeOptions) {
  const start = useRef<{ x: number; y: number; time: number; isSwipe: boolean } | null>(null)
  const wasSwiped = useRef(false)

  return {
    onPointerDown({ clientX: x, clientY: y, timeStamp: time, button, target }: PointerEvent) {
      wasSwiped.current = false
      start.current = button === 0 && !(target as Element).closest(movable) ? { x, y, time, isSwipe: false } : null
    },
    onPointerMove({ clientX, clientY, pointerId, currentTarget }: PointerEvent) {
      const from = start.current
      if (!from) return
      const across = clientX - from.x
      const along = clientY - from.y
      if (!from.isSwipe) {
        if (Math.hypot(across, along) < 9) return
        if (Math.abs(across) < Math.abs(along)) return void (start.current = null)
        from.isSwipe = wasSwiped.current = true
        currentTarget.setPointerCapture(pointerId)
      }
      onDrag?.(across)
    },
    onPointerUp({ clientX, timeStamp, currentTarget }: PointerEvent) {
      const from = start.current
      start.current = null
      if (!from?.isSwipe) return
      onDrag?.(null)
      const moved = (clientX - from.x) / currentTarget.clientWidth
      const speed = (moved / Math.max(1, timeStamp - from.time)) * 1000
      if (Math.abs(moved) > far || Math.abs(speed) > fast) onSwipe(moved < 0 ? 1 : -1)
    },
    onPointerCancel() {
      if (start.current?.isSwipe) onDrag?.(null)
      start.current = null
    },
    /** The tap at the end of a swipe is none. Those of the keyboard, which have no detail, always are. */
    onClickCapture(event: MouseEvent) {
      if (wasSwiped.current && event.detail) event.stopPropagation()
    },
  }
}
