import styles from "./LegalPage.module.css"
import { Card, Screen } from "./Screen.tsx"

/** A paragraph, or a heading over those that follow. */
export type LegalText = string | { heading: string }

/** Long texts to read: terms, privacy, licences. */
export function LegalPage({ title, texts }: { title: string; texts: readonly LegalText[] }) {
  return (
    <Screen title={title}>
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
