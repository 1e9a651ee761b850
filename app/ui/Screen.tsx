import { useContext, type ReactNode } from "react"
import { IconButton } from "./Button.tsx"
import { goBack } from "./goBack.ts"
import { Back } from "./icons.tsx"
import { label } from "./labels.ts"
import { HasWayBack } from "./NavigatorView.tsx"
import styles from "./Screen.module.css"

export interface ScreenProps {
  title?: ReactNode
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
  children?: ReactNode
}

/** One whole screen: the ground, a title bar below the phone's status bar, and what scrolls under it. */
export function Screen({ title, actions, header, onBack, bottom, floating, scroll, children }: ScreenProps) {
  return (
    <main className={styles.screen}>
      {header ?? (title || actions ? <TitleBar title={title} actions={actions} onBack={onBack} /> : null)}
      <div className={scroll === "none" ? styles.still : styles.scroller}>
        {scroll === "none" ? children : <div className={styles.content}>{children}</div>}
        {floating && <div className={styles.floating}>{floating}</div>}
      </div>
      {bottom && <div className={styles.bottom}>{bottom}</div>}
    </main>
  )
}

function TitleBar({ title, actions, onBack }: Pick<ScreenProps, "title" | "actions" | "onBack">) {
  const hasWayBack = useContext(HasWayBack)
  return (
    <header className={styles.bar}>
      <div className={styles.start}>
        {(hasWayBack || onBack) && <IconButton icon={Back} label={label("back")} onClick={onBack ?? goBack} />}
      </div>
      <h1 className={styles.title}>{title}</h1>
      <div className={styles.end}>{actions}</div>
    </header>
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
