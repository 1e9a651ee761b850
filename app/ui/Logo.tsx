import styles from "./Logo.module.css"

/** The app's own sign, the same as on the phone's home screen. */
export function Logo({ size = 66 }: { size?: number }) {
  return (
    <span className={styles.logo} style={{ width: size, height: size, borderRadius: size * 0.27 }}>
      <svg viewBox="0 0 64 64" fill="currentcolor" aria-hidden>
        <ellipse cx="32" cy="21" rx="14" ry="6" />
        <path d="M18 26c2.5 3.5 8 5 14 5s11.5-1.5 14-5v6c0 3.3-6.3 6-14 6s-14-2.7-14-6z" />
        <path d="M18 37c2.5 3.5 8 5 14 5s11.5-1.5 14-5v6c0 3.3-6.3 6-14 6s-14-2.7-14-6z" />
      </svg>
    </span>
  )
}
