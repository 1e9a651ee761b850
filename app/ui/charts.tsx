import type { ReactNode } from "react"
import styles from "./charts.module.css"
import type { Tone } from "./rows.tsx"
import tones from "./tones.module.css"

/** 0 to 1, whatever was measured. */
const share = (fraction: number) => Math.min(1, Math.max(0, fraction || 0))
const percent = (fraction: number) => Math.round(share(fraction) * 100)

interface RingProps {
  /** From 0 to 1. */
  fraction: number
  label: string
  tone?: Tone
  size?: number
  /** Stands in the middle in place of the percentage. */
  children?: ReactNode
}

/** How much of something is in use. */
export function Ring({ fraction, label, tone = "blue", size = 68, children }: RingProps) {
  return (
    <figure className={styles.ring}>
      <span className={styles.dial} style={{ width: size, height: size }}>
        <svg viewBox="0 0 68 68" role="img" aria-label={`${label} ${percent(fraction)}%`}>
          <circle cx="34" cy="34" r="30" className={styles.track} />
          <circle
            cx="34"
            cy="34"
            r="30"
            pathLength="100"
            className={`${styles.arc} ${tones[tone]}`}
            style={{ strokeDasharray: `${share(fraction) * 100} 200`, opacity: share(fraction) ? 1 : 0 }}
          />
        </svg>
        <b>{children ?? `${percent(fraction)}%`}</b>
      </span>
      <figcaption>{label}</figcaption>
    </figure>
  )
}

interface Slice {
  name: string
  value: number
  /** A property of the theme, such as "--part-used". */
  colour: `--${string}`
}

interface PieChartProps {
  slices: readonly Slice[]
  size?: number
  /** Of the ring, in the same unit as the size. */
  width?: number
  /** Stands in the hole. */
  children?: ReactNode
}

/** Where each slice begins and how far it reaches, in hundredths of the ring. Without any amount there is nothing to show. */
export function arcsOf(amounts: readonly number[]) {
  const sizes = amounts.map((amount) => Math.max(0, amount))
  const total = sizes.reduce((sum, size) => sum + size, 0) || 1
  return sizes.map((size, place) => ({
    start: (sizes.slice(0, place).reduce((sum, before) => sum + before, 0) / total) * 100,
    length: (size / total) * 100,
  }))
}

/** A ring of slices, clockwise from three o'clock. */
export function PieChart({ slices, size = 260, width = 10, children }: PieChartProps) {
  const arcs = arcsOf(slices.map((slice) => slice.value))
  const circle = { cx: size / 2, cy: size / 2, r: (size - width) / 2, strokeWidth: width }
  return (
    <div className={styles.pie} style={{ width: size, height: size }}>
      <svg viewBox={`0 0 ${size} ${size}`} role="img" aria-label={slices.map((slice) => slice.name).join(", ")}>
        <circle {...circle} className={styles.track} />
        {slices.map((slice, place) => (
          <circle
            {...circle}
            key={slice.name}
            pathLength="100"
            className={styles.slice}
            style={{
              stroke: `var(${slice.colour})`,
              strokeDasharray: `${arcs[place]?.length} 200`,
              strokeDashoffset: -(arcs[place]?.start ?? 0),
            }}
          />
        ))}
      </svg>
      {children && <div>{children}</div>}
    </div>
  )
}

interface ProgressBarProps {
  /** From 0 to 1; undefined while it is unknown. */
  fraction: number | undefined
  label: string
  tone?: Tone
}

export function ProgressBar({ fraction, label, tone = "blue" }: ProgressBarProps) {
  return (
    <div className={styles.bar}>
      <progress aria-label={label} value={fraction} />
      <span
        className={`${tones[tone]} ${fraction === undefined ? styles.unknown : ""}`}
        style={{ transform: fraction === undefined ? undefined : `translateX(${share(fraction) * 100 - 100}%)` }}
      />
    </div>
  )
}
