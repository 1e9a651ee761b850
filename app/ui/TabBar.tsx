import type { ReactNode } from "react"
import styles from "./TabBar.module.css"

/** Drawn as a line while its tab is at rest, and filled when it is the one shown. */
const pictures = {
  home: {
    line: (
      <path d="M4 10.6 12 3.8l8 6.8M6 9.200V19a1.2 1.2 0 0 0 1.2 1.200h2.600v-5.400h4.400v5.400h2.600A1.2 1.2 0 0 0 18 19V9.2" />
    ),
    full: (
      <path d="M11.2 3.200a1.3 1.3 0 0 1 1.6 0l8 6.600a.9.9 0 0 1-.6 1.600H19V19a1.8 1.8 0 0 1-1.8 1.800h-2.400v-5.200a.9.9 0 0 0-.9-.9h-3.800a.9.9 0 0 0-.9.9v5.200H6.800A1.8 1.8 0 0 1 5 19v-7.600H3.800a.9.9 0 0 1-.6-1.600z" />
    ),
  },
  files: {
    line: (
      <path d="M3.6 9.800h16.800M5.4 5h4.300c.5 0 .9.2 1.2.5l1.5 1.500h6.200a1.8 1.8 0 0 1 1.8 1.800v8.900a1.8 1.8 0 0 1-1.8 1.800H5.400a1.8 1.8 0 0 1-1.8-1.800V6.800A1.8 1.8 0 0 1 5.4 5z" />
    ),
    full: (
      <path d="M5.4 4.200h4.300c.7 0 1.3.3 1.8.7l1.2 1.300h5.900a2.5 2.5 0 0 1 2.4 2H2.900V6.700a2.5 2.5 0 0 1 2.5-2.500zM2.9 9.800h18.200v7.900a2.5 2.5 0 0 1-2.5 2.500H5.400a2.5 2.5 0 0 1-2.5-2.500z" />
    ),
  },
  albums: {
    line: (
      <path d="M8.6 7.600h10.200a1.8 1.8 0 0 1 1.8 1.800v8.800a1.8 1.8 0 0 1-1.8 1.800H8.600a1.8 1.8 0 0 1-1.8-1.800V9.400a1.8 1.8 0 0 1 1.8-1.800zM4.7 16.600a1.8 1.8 0 0 1-1.3-1.700V6a1.8 1.8 0 0 1 1.8-1.800h10.200c.8 0 1.5.5 1.7 1.200M7 18l3.7-3.900a1 1 0 0 1 1.5 0l2.3 2.5 1.3-1.300a1 1 0 0 1 1.5 0l3.2 3.200M16.9 11.300h0" />
    ),
    full: (
      <path
        fillRule="evenodd"
        d="M15.4 3.400a2.6 2.6 0 0 1 2.5 2H8.600a4 4 0 0 0-4 4v8a2.6 2.6 0 0 1-2-2.500V6a2.6 2.6 0 0 1 2.6-2.600zM8.6 6.800h10.200a2.6 2.6 0 0 1 2.6 2.600v8.800a2.6 2.6 0 0 1-2.6 2.600H8.600A2.6 2.6 0 0 1 6 18.200V9.400a2.6 2.6 0 0 1 2.6-2.600zm8.2 3.200a1.4 1.4 0 1 0 0 2.8 1.4 1.4 0 0 0 0-2.800zm-8.8 8.300h11.400l-2.3-2.500a.9.9 0 0 0-1.3 0l-1.2 1.2-2.6-2.800a.9.9 0 0 0-1.3 0z"
      />
    ),
  },
  me: {
    line: <path d="M12 12a4 4 0 1 0 0-8 4 4 0 0 0 0 8zM4.4 20c.2-3.2 3-5.2 7.6-5.200s7.4 2 7.6 5.200z" />,
    full: (
      <path d="M12 12.600a4.7 4.7 0 1 0 0-9.4 4.7 4.7 0 0 0 0 9.400zM3.6 19.900c.1-3.5 3.3-5.8 8.4-5.800s8.3 2.3 8.4 5.800c0 .5-.4.9-.9.9h-15a.9.9 0 0 1-.9-.9z" />
    ),
  },
} satisfies Record<string, { line: ReactNode; full: ReactNode }>

interface TabBarProps<Value extends string> {
  tabs: readonly { value: Value; label: string; picture: keyof typeof pictures; dot?: boolean }[]
  value: Value
  onChange: (value: Value) => void
}

/** The main places of the app, at the lower edge of the screen. */
export function TabBar<Value extends string>({ tabs, value, onChange }: TabBarProps<Value>) {
  return (
    <nav className={styles.bar}>
      {tabs.map((tab) => {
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
