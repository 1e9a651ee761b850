import { useRef, useState, type KeyboardEvent, type PointerEvent, type ReactNode } from "react"
import styles from "./Swiper.module.css"

export interface SwiperProps<Item> {
  items: readonly Item[]
  /** The place that is shown first. */
  first: number
  draw: (item: Item, isShown: boolean) => ReactNode
  onShow?: (item: Item) => void
  /** The user wants to go on where there is nothing more. */
  onEnd?: (end: "first" | "last") => void
}

/** How far a finger has to go for the next item, as a part of the width, or how fast, in widths a second. */
const far = 0.32
const fast = 0.9

/** One item at a time over the whole place, to swipe through. However many there are, three are drawn. */
export function Swiper<Item>({ items, first, draw, onShow, onEnd }: SwiperProps<Item>) {
  const [shown, setShown] = useState(first)
  const area = useRef<HTMLDivElement>(null)
  const track = useRef<HTMLDivElement>(null)
  const start = useRef<{ x: number; y: number; time: number; isSwipe: boolean } | null>(null)
  const wasSwiped = useRef(false)

  const follow = (distance: number | null) => {
    track.current?.style.setProperty("--drag", `${distance ?? 0}px`)
    track.current?.toggleAttribute("data-dragged", distance !== null)
  }
  const go = (step: number) => {
    const item = items[shown + step]
    if (!step) return
    if (item === undefined) return onEnd?.(step < 0 ? "first" : "last")
    setShown(shown + step)
    // What was in the item that leaves can't keep the focus.
    area.current?.focus()
    onShow?.(item)
  }

  const begin = ({ clientX: x, clientY: y, timeStamp: time, button, target }: PointerEvent) => {
    wasSwiped.current = false
    if (button === 0 && !(target as Element).closest("input")) start.current = { x, y, time, isSwipe: false }
  }
  const move = ({ clientX, clientY, pointerId, currentTarget }: PointerEvent) => {
    const from = start.current
    if (!from) return
    const distance = clientX - from.x
    if (!from.isSwipe) {
      if (Math.hypot(distance, clientY - from.y) < 9) return
      if (Math.abs(distance) < Math.abs(clientY - from.y)) return void (start.current = null)
      from.isSwipe = wasSwiped.current = true
      currentTarget.setPointerCapture(pointerId)
    }
    const isPastEnd = items[shown - Math.sign(distance)] === undefined
    follow(isPastEnd ? distance / 4 : distance)
  }
  const end = ({ clientX, timeStamp, currentTarget }: PointerEvent) => {
    const from = start.current
    start.current = null
    if (!from?.isSwipe) return
    follow(null)
    const moved = (clientX - from.x) / currentTarget.clientWidth
    const speed = (moved / Math.max(1, timeStamp - from.time)) * 1000
    go(Math.abs(moved) > far || Math.abs(speed) > fast ? -Math.sign(moved) : 0)
  }

  return (
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions -- what is tapped lies in the items
    <div
      ref={area}
      className={styles.swiper}
      tabIndex={-1}
      data-first-focus
      onPointerDown={begin}
      onPointerMove={move}
      onPointerUp={end}
      onPointerCancel={() => {
        start.current = null
        follow(null)
      }}
      // The tap at the end of a swipe is none.
      onClickCapture={(event) => wasSwiped.current && event.stopPropagation()}
      onKeyDown={({ key }: KeyboardEvent) => go(key === "ArrowRight" ? 1 : key === "ArrowLeft" ? -1 : 0)}
    >
      <div ref={track} className={styles.track} style={{ "--shown": shown } as React.CSSProperties}>
        {[shown - 1, shown, shown + 1].map((place) => {
          const item = items[place]
          return (
            item !== undefined && (
              <div key={place} className={styles.item} style={{ left: `${place * 100}%` }} inert={place !== shown}>
                {draw(item, place === shown)}
              </div>
            )
          )
        })}
      </div>
    </div>
  )
}
