/*
 * Shows the app's logo, name and version, and a button that opens the filing page in the phone's
 * browser. Name and version arrive as route arguments.
 */
import { phone } from "../phone.ts"
import { maker } from "../texts/maker.ts"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { Logo } from "../ui/Logo.tsx"
import { page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import styles from "./AboutPage.module.css"

/** Which app this is. */
export const AboutPage = page<{ appName: string; version: string }>(({ appName, version }) => (
  <Screen title={S.aboutNas}>
    <div className={styles.app}>
      <Logo size={88} />
      <h2>{appName}</h2>
      <p>Version {version}</p>
    </div>
    <div className={styles.filing}>
      {S.ICP}:
      <Button look="link" onClick={() => void phone.browser.open(phone.app.configuration.filingPage)}>
        {maker.filingNumber}
      </Button>
    </div>
  </Screen>
))

/**
 * Merges `about` into the route map for the type checker; at run time this adds nothing.
 */
declare module "../ui/routeMap.ts" {
  interface RouteMap {
    about: typeof AboutPage
  }
}
