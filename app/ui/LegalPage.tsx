import type { ReactNode } from "react"
import styles from "./LegalPage.module.css"
import { Card, Screen } from "./Screen.tsx"

/** A paragraph, or a heading over those that follow. */
export type LegalText = string | { heading: string }

interface LegalPageProps {
  title: string
  texts: readonly LegalText[]
  /** What the reader can do about it, as on a `Screen`. */
  bottom?: ReactNode
}

/** Long texts to read: terms, privacy, licences. */
export function LegalPage({ title, texts, bottom }: LegalPageProps) {
  return (
    <Screen title={title} bottom={bottom}>
      <Card>
        <article className={styles.article}>
          {texts.map((text, place) =>
            typeof text === "string" ? <p key={place}>{text.trim()}</p> : <h2 key={place}>{text.heading}</h2>,
          )}
        </article>
      </Card>
    </Screen>
  )
}
