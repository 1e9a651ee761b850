import type { KeyValues } from "../../phone/contract.ts"
import { language, type Language } from "./language.ts"

/** Phones in one of these languages start in Chinese, those in English in English, and all others as the last time. */
const startsInChinese = new Set(
  (
    "af am ar az be bg bn bs ca cs da de el es et fa fi fr gl ha he hi hr hu hy id is it ja ka kk km ko ku ky lt lv " +
    "mk ml mn ms nb nl nn no pl ps pt ro ru sd sk sl so sq sr sv ta tg th tk tr tt uk ug ur uz vi zh"
  ).split(" "),
)

const stored: Record<Language, string> = { en: "en", zh_Hans: "zh" }

/** What the user chose in the app; before that, what suits the phone. `languages` is as in "zh-Hans-CN", best first. */
export function firstLanguage(settings: Pick<KeyValues, "get">, languages: readonly string[]): Language {
  const last = settings.get("locale") === "en" ? "en" : "zh_Hans"
  const best = languages[0] && new Intl.Locale(languages[0]).language
  if (settings.get("isSetApp") !== undefined || !best) return last
  if (best === "en") return "en"
  return startsInChinese.has(best) ? "zh_Hans" : last
}

export async function startLanguage(settings: Pick<KeyValues, "get" | "set">, languages: readonly string[]) {
  const first = firstLanguage(settings, languages)
  settings.set("locale", stored[first])
  await language.use(first)
}

/** Shows the app in another language, from now on. */
export async function chooseLanguage(chosen: Language, settings: Pick<KeyValues, "set">) {
  settings.set("locale", stored[chosen])
  settings.set("isSetApp", true)
  await language.use(chosen)
}
