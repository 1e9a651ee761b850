/*
 * Renders an add button that hides while its screen scrolls down and returns on the way up or at
 * either end's bounce. One listener on the surrounding screen serves the lists inside it, each
 * remembered by its own last position.
 */
import { useEffect, useRef, useState } from "react"
import styles from "./AddButton.module.css"
import { Plus } from "./icons.tsx"
import { label } from "./labels.ts"

/** The round "+" of a `Screen` (`floating`). It makes room while the user scrolls down. */
export function AddButton({ onClick, name = label("add") }: { onClick: () => void; name?: string }) {
  const button = useRef<HTMLButtonElement>(null)
  const [isAway, setAway] = useState(false)

  useEffect(() => {
    const area = button.current?.closest("[data-screen]")
    const lastTops = new WeakMap<EventTarget, number>()
    const onScroll = ({ target }: Event) => {
      if (!(target instanceof HTMLElement)) return
      const { scrollTop, scrollHeight, clientHeight } = target
      // The first time, a list only goes to where it was left.
      const moved = scrollTop - (lastTops.get(target) ?? scrollTop)
      // The old position stays stored, so slow steps add up: from 100, 104 is ignored, but 107
      // counts as 7 down.
      if (lastTops.has(target) && Math.abs(moved) < 6) return
      lastTops.set(target, scrollTop)
      const isBouncing = scrollTop <= 0 || scrollTop + clientHeight > scrollHeight
      setAway(moved > 0 && !isBouncing)
    }
    // Scroll events of inner elements don't bubble; only capturing lets the screen hear them.
    area?.addEventListener("scroll", onScroll, { capture: true, passive: true })
    return () => area?.removeEventListener("scroll", onScroll, { capture: true })
  }, [])

  return (
    <button
      ref={button}
      type="button"
      className={styles.add}
      data-away={isAway || undefined}
      aria-label={name}
      onClick={onClick}
    >
      <Plus size={27} />
    </button>
  )
}
