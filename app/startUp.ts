import { autorun, reaction, when } from "mobx"
import { APIManger } from "./nas/APIManger.ts"
import { phone } from "./phone.ts"
import { tryAutoLogin } from "./session/autoLogin.ts"
import { checkSessionOnResume } from "./session/checkSessionOnResume.ts"
import { landing } from "./session/enter.ts"
import { globalSetting } from "./session/globalSetting.ts"
import { leaveOnSecondPress } from "./session/leaveOnSecondPress.ts"
import { isDomainLogin } from "./session/logins.ts"
import { startLanguage } from "./texts/chooseLanguage.ts"
import { language } from "./texts/language.ts"
import { goBack, whenNothingIsLeft } from "./ui/goBack.ts"
import { navigator } from "./ui/navigator.ts"
import { fetchPagesAhead } from "./ui/page.tsx"
import { routePage } from "./ui/routeMap.ts"

/** Brings the app from nothing to its first screen, signed in when the last session can go on. */
export async function startUp() {
  await startLanguage(phone.settings, phone.life.languages)
  // Voices that read the screen aloud go by it, and fonts that draw Chinese characters in several ways.
  autorun(() => void (document.documentElement.lang = language.tag))
  globalSetting.load()
  reaction(mediaSource, (source) => void phone.media.useSession(source), { fireImmediately: true })
  // Once the first page stands, the others need not wait for a slow NAS to leave them a connection.
  when(
    () => APIManger.session !== null,
    () => setTimeout(fetchPagesAhead, 1000),
  )
  phone.life.onBack(goBack)
  whenNothingIsLeft(leaveOnSecondPress)
  phone.life.onVisible((isVisible) => isVisible && void checkSessionOnResume())

  const isSignedIn = await tryAutoLogin().catch((error) => {
    console.error("The automatic sign-in failed:", error)
    return false
  })
  if (isSignedIn) landing(APIManger.session)
  else navigator.replaceAll(routePage("loginPage"), { isDomainLogin: isDomainLogin() })
}

/** Pictures and videos come from the NAS of the session, with its cookie. */
function mediaSource() {
  const client = APIManger.session?.client
  return client?.key ? { base: client.base, cookie: client.cookie } : null
}
