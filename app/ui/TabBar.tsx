/*
 * Draws a navigation bar with one icon button per tab and reports taps through `onChange`. It
 * keeps no state of its own: the caller passes the `value` of the tab that is shown, and has to
 * pass a new one for the bar to change. The tab that matches gets the filled picture and
 * `aria-current`, the others the line drawing.
 */
import type { ReactNode } from "react"
import styles from "./TabBar.module.css"

/** Drawn as a line while its tab is at rest, and filled when it is the one shown. */
const pictures = {
  home: {
    line: <path d="M4 10.6 12 3.8l8 6.8M6 9.2V19a1.2 1.2 0 0 0 1.2 1.2h2.6v-5.4h4.4v5.4h2.6A1.2 1.2 0 0 0 18 19V9.2" />,
    full: (
      <path d="M11.2 3.2a1.3 1.3 0 0 1 1.6 0l8 6.6a.9.9 0 0 1-.6 1.6H19V19a1.8 1.8 0 0 1-1.8 1.8h-2.4v-5.2a.9.9 0 0 0-.9-.9h-3.8a.9.9 0 0 0-.9.9v5.2H6.8A1.8 1.8 0 0 1 5 19v-7.6H3.8a.9.9 0 0 1-.6-1.6z" />
    ),
  },
  files: {
    line: (
      <path d="M3.6 9.8h16.8M5.4 5h4.3c.5 0 .9.2 1.2.5l1.5 1.5h6.2a1.8 1.8 0 0 1 1.8 1.8v8.9a1.8 1.8 0 0 1-1.8 1.8H5.4a1.8 1.8 0 0 1-1.8-1.8V6.8A1.8 1.8 0 0 1 5.4 5z" />
    ),
    full: (
      <path d="M5.4 4.2h4.3c.7 0 1.3.3 1.8.7l1.2 1.3h5.9a2.5 2.5 0 0 1 2.4 2H2.9V6.7a2.5 2.5 0 0 1 2.5-2.5zM2.9 9.8h18.2v7.9a2.5 2.5 0 0 1-2.5 2.5H5.4a2.5 2.5 0 0 1-2.5-2.5z" />
    ),
  },
  albums: {
    line: (
      <path d="M8.6 7.6h10.2a1.8 1.8 0 0 1 1.8 1.8v8.8a1.8 1.8 0 0 1-1.8 1.8H8.6a1.8 1.8 0 0 1-1.8-1.8V9.4a1.8 1.8 0 0 1 1.8-1.8zM4.7 16.6a1.8 1.8 0 0 1-1.3-1.7V6a1.8 1.8 0 0 1 1.8-1.8h10.2c.8 0 1.5.5 1.7 1.2M7 18l3.7-3.9a1 1 0 0 1 1.5 0l2.3 2.5 1.3-1.3a1 1 0 0 1 1.5 0l3.2 3.2M16.9 11.3h0" />
    ),
    full: (
      <path
        fillRule="evenodd"
        d="M15.4 3.4a2.6 2.6 0 0 1 2.5 2H8.6a4 4 0 0 0-4 4v8a2.6 2.6 0 0 1-2-2.5V6a2.6 2.6 0 0 1 2.6-2.6zM8.6 6.8h10.2a2.6 2.6 0 0 1 2.6 2.6v8.8a2.6 2.6 0 0 1-2.6 2.6H8.6A2.6 2.6 0 0 1 6 18.2V9.4a2.6 2.6 0 0 1 2.6-2.6zm8.2 3.2a1.4 1.4 0 1 0 0 2.8 1.4 1.4 0 0 0 0-2.8zm-8.8 8.3h11.4l-2.3-2.5a.9.9 0 0 0-1.3 0l-1.2 1.2-2.6-2.8a.9.9 0 0 0-1.3 0z"
      />
    ),
  },
  me: {
    line: <path d="M12 12a4 4 0 1 0 0-8 4 4 0 0 0 0 8zM4.4 20c.2-3.2 3-5.2 7.6-5.2s7.4 2 7.6 5.2z" />,
    full: (
      <path d="M12 12.6a4.7 4.7 0 1 0 0-9.4 4.7 4.7 0 0 0 0 9.4zM3.6 19.9c.1-3.5 3.3-5.8 8.4-5.8s8.3 2.3 8.4 5.8c0 .5-.4.9-.9.9h-15a.9.9 0 0 1-.9-.9z" />
    ),
  },
} satisfies Record<string, { line: ReactNode; full: ReactNode }>

/**
 * Each tab needs a `value` of its own: it serves as the React key, and two equal ones would both
 * be marked as the current page.
 */
interface TabBarProps<Value extends string> {
  /**
   * `label` isn't drawn as text but is the button's accessible name. `picture` accepts only the
   * keys of `pictures`: `satisfies` checks that each entry has both drawings yet keeps the exact
   * keys, where a plain Record annotation would let any string through. A new picture therefore
   * needs an entry there first.
   */
  tabs: readonly { value: Value; label: string; picture: keyof typeof pictures; dot?: boolean }[]
  value: Value
  /**
   * Also called when the current tab is tapped again, with the same value.
   */
  onChange: (value: Value) => void
}

/** The main places of the app, at the lower edge of the screen. */
export function TabBar<Value extends string>({ tabs, value, onChange }: TabBarProps<Value>) {
  return (
    <nav className={styles.bar}>
      {tabs.map((tab) => {
        // With `value` "files", the tab whose value is "files" takes `full` and the rest take
        // `line`. If no tab matches, all are drawn as lines.
        const isHere = tab.value === value
        return (
          <button
            key={tab.value}
            type="button"
            aria-label={tab.label}
            aria-current={isHere ? "page" : undefined}
            onClick={() => onChange(tab.value)}
          >
            <svg viewBox="0 0 24 24" aria-hidden>
              {pictures[tab.picture][isHere ? "full" : "line"]}
            </svg>
            {tab.dot && <span />}
          </button>
        )
      })}
    </nav>
  )
}
