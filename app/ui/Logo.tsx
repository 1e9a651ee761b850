import { Device } from "./icons.tsx"
import styles from "./Logo.module.css"

/** The app's own sign. */
export function Logo({ size = 66 }: { size?: number }) {
  return (
    <span className={styles.logo} style={{ width: size, height: size, borderRadius: size * 0.27 }}>
      <Device size={size * 0.54} />
    </span>
  )
}
