import { useRef, useState, type PointerEvent, type ReactNode, type TouchEvent } from "react"
import { Refresh } from "./icons.tsx"
import { label } from "./labels.ts"
import styles from "./PullToRefresh.module.css"

/** How far the finger has to go, in CSS pixels. */
const far = 76

interface PullToRefreshProps {
  /** The sign stays until this is done. */
  onRefresh: () => Promise<unknown>
  /** Holds whatever scrolls; only a pull that starts at its very top counts. */
  children: ReactNode
}

export function PullToRefresh({ onRefresh, children }: PullToRefreshProps) {
  const area = useRef<HTMLDivElement>(null)
  const startY = useRef<number | null>(null)
  const wasPulled = useRef(false)
  const [isRefreshing, setRefreshing] = useState(false)

  const refresh = async () => {
    if (isRefreshing) return
    setRefreshing(true)
    try {
      await onRefresh()
    } finally {
      setRefreshing(false)
    }
  }

  const begin = (target: EventTarget, y: number) => {
    let element = target as Element | null
    while (element && element !== area.current && element.scrollTop <= 0) element = element.parentElement
    wasPulled.current = false
    startY.current = element === area.current && !isRefreshing ? y : null
  }
  const move = (y: number) => {
    if (startY.current === null) return
    // The further, the heavier: it follows the finger at first and hardly moves in the end.
    const pulled = far * 1.6 * (1 - Math.exp(-Math.max(0, y - startY.current) / (far * 2.2)))
    area.current?.style.setProperty("--pulled", String(pulled))
    area.current?.toggleAttribute("data-pulling", pulled > 4)
    wasPulled.current = pulled > 4
  }
  const end = () => {
    if (startY.current === null) return
    startY.current = null
    const pulled = Number(area.current?.style.getPropertyValue("--pulled") || 0)
    area.current?.style.removeProperty("--pulled")
    area.current?.removeAttribute("data-pulling")
    if (pulled >= far) void refresh()
  }

  const firstFinger = (event: TouchEvent) => event.touches[0]?.clientY ?? 0
  // A finger has pointer events, too, but they end as soon as the browser takes it to scroll.
  const isMouse = (event: PointerEvent) => event.pointerType === "mouse"

  return (
    <div
      ref={area}
      className={styles.area}
      data-refreshing={isRefreshing || undefined}
      onTouchStart={(event) => begin(event.target, firstFinger(event))}
      onTouchMove={(event) => move(firstFinger(event))}
      onTouchEnd={end}
      onTouchCancel={end}
      onPointerDown={(event) => isMouse(event) && begin(event.target, event.clientY)}
      onPointerMove={(event) => isMouse(event) && move(event.clientY)}
      onPointerUp={(event) => isMouse(event) && end()}
      onPointerLeave={(event) => isMouse(event) && end()}
      onClickCapture={(event) => {
        // No click follows a finger that pulled: the next one may well be a key press, which has no detail.
        if (wasPulled.current && event.detail) event.stopPropagation()
        wasPulled.current = false
      }}
    >
      <button
        type="button"
        className={styles.sign}
        aria-label={label("refresh")}
        aria-busy={isRefreshing}
        onClick={refresh}
      >
        <Refresh size={20} />
      </button>
      <div className={styles.content}>{children}</div>
    </div>
  )
}
