import { createContext, useContext, type ReactNode } from "react"
import { IconButton } from "./Button.tsx"
import { goBack } from "./goBack.ts"
import { Back, ChevronDown } from "./icons.tsx"
import { label } from "./labels.ts"
import { HasWayBack } from "./NavigatorView.tsx"
import { PullToRefresh } from "./PullToRefresh.tsx"
import styles from "./Screen.module.css"

export interface ScreenProps {
  title?: ReactNode
  /** Stands at the left end of the title bar, in place of the back arrow. */
  start?: ReactNode
  /** Icon buttons at the right end of the title bar. */
  actions?: ReactNode
  /** Stands in place of the title bar. */
  header?: ReactNode
  /** What the back arrow does; it goes back like the phone's own key when absent. */
  onBack?: () => void
  /** Stays at the lower edge: a tab bar, a selection bar or a wide button. */
  bottom?: ReactNode
  /** Floats above the content: an `AddButton`. */
  floating?: ReactNode
  /** `none` when the content is a lazy list, which scrolls by itself. */
  scroll?: "none"
  /** Pulling the content down, or its hidden button, calls this. */
  onRefresh?: () => Promise<unknown>
  children?: ReactNode
}

const IsInScreen = createContext(false)

/** One whole screen: the ground, a title bar below the phone's status bar, and what scrolls under it. */
export function Screen(props: ScreenProps) {
  const { title, start, actions, header, onBack, bottom, floating, scroll, onRefresh, children } = props
  const Frame = useContext(IsInScreen) ? "section" : "main"
  const content =
    scroll === "none" ? (
      children
    ) : (
      <div className={styles.scroller}>
        <div className={styles.content}>{children}</div>
      </div>
    )
  return (
    <Frame className={styles.screen} data-screen>
      {header || ((title || start || actions) && <TitleBar {...{ title, start, actions, onBack }} />)}
      <IsInScreen value>
        <div className={styles.body}>
          {onRefresh ? <PullToRefresh onRefresh={onRefresh}>{content}</PullToRefresh> : content}
          {floating && <div className={styles.floating}>{floating}</div>}
        </div>
      </IsInScreen>
      {bottom && <div className={styles.bottom}>{bottom}</div>}
    </Frame>
  )
}

function TitleBar({ title, start, actions, onBack }: Pick<ScreenProps, "title" | "start" | "actions" | "onBack">) {
  const hasWayBack = useContext(HasWayBack)
  return (
    <header className={styles.bar}>
      <div className={styles.start}>
        {start ??
          ((hasWayBack || onBack) && <IconButton icon={Back} label={label("back")} onClick={onBack ?? goBack} />)}
      </div>
      {title ? <h1 className={styles.title}>{title}</h1> : <span />}
      <div className={styles.end}>{actions}</div>
    </header>
  )
}

/** A title that opens a choice. */
export function TitleButton({ children, onClick }: { children: ReactNode; onClick: () => void }) {
  return (
    <h1>
      <button type="button" className={styles.titleButton} aria-haspopup="dialog" onClick={onClick}>
        {children}
        <ChevronDown size={20} />
      </button>
    </h1>
  )
}

/** A heading with what belongs under it. */
export function Section({ title, action, children }: { title: ReactNode; action?: ReactNode; children: ReactNode }) {
  return (
    <section className={styles.section}>
      <div className={styles.heading}>
        <h2>{title}</h2>
        {action}
      </div>
      {children}
    </section>
  )
}

/** White ground for things that belong together. */
export function Card({ children, padded = true }: { children: ReactNode; padded?: boolean }) {
  return <div className={`${styles.card} ${padded ? styles.padded : ""}`}>{children}</div>
}
