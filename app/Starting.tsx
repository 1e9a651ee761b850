import { Logo } from "./ui/Logo.tsx"
import styles from "./Starting.module.css"

/** Stands there until the last session goes on, which takes as long as the NAS does. A quick start never shows it. */
export function Starting() {
  return (
    <output className={styles.starting}>
      <Logo size={88} />
    </output>
  )
}
