import { useRef, useState, type ReactNode } from "react"
import { useSwipe } from "../../ui/useSwipe.ts"
import styles from "./Swiper.module.css"

interface SwiperProps<Item> {
  items: readonly Item[]
  /** The place that is shown first. */
  first: number
  draw: (item: Item, isShown: boolean) => ReactNode
  onShow?: (item: Item) => void
  /** The user wants to go on where there is nothing more. */
  onEnd?: (end: "first" | "last") => void
}

/** One item at a time over the whole place, to swipe through. However many there are, three are drawn. */
export function Swiper<Item>({ items, first, draw, onShow, onEnd }: SwiperProps<Item>) {
  const [shown, setShown] = useState(first)
  const area = useRef<HTMLDivElement>(null)
  const track = useRef<HTMLDivElement>(null)

  const follow = (distance: number | null) => {
    const isPastEnd = distance !== null && items[shown - Math.sign(distance)] === undefined
    track.current?.style.setProperty("--drag", `${(distance ?? 0) / (isPastEnd ? 4 : 1)}px`)
    track.current?.toggleAttribute("data-dragged", distance !== null)
  }
  const go = (step: 1 | -1) => {
    const item = items[shown + step]
    if (item === undefined) return onEnd?.(step < 0 ? "first" : "last")
    setShown(shown + step)
    // What was in the item that leaves can't keep the focus.
    area.current?.focus()
    onShow?.(item)
  }

  return (
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions -- what is tapped lies in the items
    <div
      ref={area}
      className={styles.swiper}
      tabIndex={-1}
      data-first-focus
      onKeyDown={({ key, target }) => {
        if (target instanceof HTMLInputElement) return
        if (key === "ArrowRight") go(1)
        else if (key === "ArrowLeft") go(-1)
      }}
      {...useSwipe({ onSwipe: go, onDrag: follow })}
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
