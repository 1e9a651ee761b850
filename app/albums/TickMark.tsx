import { Check } from "../ui/icons.tsx"
import styles from "./TickMark.module.css"

/** Lies in a corner of a picture and says whether that is ticked. The picture takes the tap. */
export function TickMark({ ticked, isLeft }: { ticked: boolean; isLeft?: boolean }) {
  return (
    <span className={styles.mark} data-ticked={ticked || undefined} data-left={isLeft || undefined}>
      <Check size={14} />
    </span>
  )
}
