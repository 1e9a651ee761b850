/*
 * Draws a loading sign as an SVG ring with an arc over it, scaled from a 34-unit box to `size` and
 * named for screen readers.
 */
import { label } from "./labels.ts"
import styles from "./Spinner.module.css"

/** In the colour of the text around it. */
export function Spinner({ size = 34 }: { size?: number }) {
  return (
    <svg
      className={styles.spinner}
      width={size}
      height={size}
      viewBox="0 0 34 34"
      role="img"
      aria-label={label("loading")}
    >
      <circle className={styles.track} cx="17" cy="17" r="14" />
      <circle className={styles.arc} cx="17" cy="17" r="14" pathLength="100" />
    </svg>
  )
}
