/*
 * Draws a NAS as an SVG whose width grows with the number of bays, so that devices of both sizes
 * share one scale.
 */
import styles from "./DevicePicture.module.css"

/** A NAS as it stands on the shelf. Models that end in 4 have four bays, all others eight. */
export function DevicePicture({ model, width = 92 }: { model: string; width?: number }) {
  const bays = model.endsWith("4") ? 4 : 8
  // Eight bays give 116 units, four give 68. `width` is thus the width of an eight-bay device: at
  // 92, a four-bay one is about 54 wide.
  const wide = 20 + bays * 12
  return (
    <svg className={styles.device} width={(width * wide) / 116} viewBox={`0 0 ${wide} 84`} aria-hidden>
      <rect className={styles.foot} x="10" y="74" width={wide - 20} height="8" rx="3" />
      <rect className={styles.body} x="1" y="1" width={wide - 2} height="76" rx="9" />
      {Array.from({ length: bays }, (_, bay) => (
        <g key={bay} transform={`translate(${10 + bay * 12} 11)`}>
          <rect className={styles.bay} width="10" height="46" rx="2.5" />
          <rect className={styles.handle} x="3.5" y="7" width="3" height="20" rx="1.5" />
          <circle className={styles.light} cx="5" cy="39" r="1.7" />
        </g>
      ))}
      <circle className={styles.power} cx="15" cy="67" r="2.6" />
    </svg>
  )
}
