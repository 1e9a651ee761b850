import { label } from "./labels.ts"
import styles from "./Loading.module.css"

export interface LoadingProps {
  /** The shape of what is on its way. */
  shape?: "rows" | "tiles" | "squares"
  count?: number
}

/** Grey shapes where the content will stand, so that nothing jumps when it comes. Quick loads never show them. */
export function Loading({ shape = "rows", count = 6 }: LoadingProps) {
  return (
    <output className={`${styles.loading} ${styles[shape]}`} aria-label={label("loading")}>
      {Array.from({ length: count }, (_, place) => (
        <span key={place} className={styles.item} aria-hidden>
          <i />
          <b />
          <b />
        </span>
      ))}
    </output>
  )
}
