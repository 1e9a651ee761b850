/*
 * Shows the terms for closing the cloud account and opens the last step only after the cloud has
 * agreed. The button runs `goOn`, which asks the cloud first, and only a truthy answer leads on to
 * `LogoffCheckPage`. Any other outcome leaves the user on this page.
 */
import { use } from "react"
import { CloudManager } from "../../cloud/CloudManager.ts"
import { busy } from "../../session/busy.ts"
import { legalTexts } from "../../texts/legalTexts.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { LegalPage } from "../../ui/LegalPage.tsx"
import { navigator } from "../../ui/navigator.ts"
import { page } from "../../ui/page.tsx"
import { LogoffCheckPage } from "./LogoffCheckPage.tsx"

/** What it means to close the cloud account, before the user does it. */
export const SureLogoffPage = page(() => <SureLogoff />)

function SureLogoff() {
  // `use` suspends the view until the texts are there. The promise it gets has to stay the same
  // from render to render, or the page would suspend again each time.
  const legal = use(legalTexts())
  return (
    <LegalPage
      title={S.logoff}
      texts={[
        legal.logoffContent1,
        legal.logoffContent2,
        legal.logoffContent3,
        legal.logoffContent4,
        legal.logoffContent5,
        legal.logoffContent6,
        legal.logoffContent7,
        legal.logoffContent8,
        legal.logoffContent9,
        legal.logoffContent10,
      ]}
      bottom={
        <Button wide onClick={goOn}>
          {S.hasSureLogoff}
        </Button>
      }
    />
  )
}

/** An account that still has devices stays. */
async function goOn() {
  const mayClose = await busy(() => CloudManager.CheckAccountLogout())
  if (mayClose) await navigator.open(LogoffCheckPage)
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    surelogoff: typeof SureLogoffPage
  }
}
