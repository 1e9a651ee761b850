import { CloudManager } from "../../cloud/CloudManager.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { LegalPage } from "../../ui/LegalPage.tsx"
import { navigator } from "../../ui/navigator.ts"
import { page } from "../../ui/page.tsx"
import { LogoffCheckPage } from "./LogoffCheckPage.tsx"

/** What it means to close the cloud account, before the user does it. */
export const SureLogoffPage = page(() => (
  <LegalPage
    title={S.logoff}
    texts={[
      S.logoffContent1,
      S.logoffContent2,
      S.logoffContent3,
      S.logoffContent4,
      S.logoffContent5,
      S.logoffContent6,
      S.logoffContent7,
      S.logoffContent8,
      S.logoffContent9,
      S.logoffContent10,
    ]}
    bottom={
      <Button wide onClick={goOn}>
        {S.hasSureLogoff}
      </Button>
    }
  />
))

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
