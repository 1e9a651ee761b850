import type { Texts } from "./en/index.ts"
import { language } from "./language.ts"

/** The names of the texts that take no values. */
export type TextKey = { [Key in keyof Texts]: Texts[Key] extends string ? Key : never }[keyof Texts]

/** The text catalogue: `S.requestTimeout`, `S.hasSelect(3)`. Read in an observer view, a text follows the language. */
export const S = new Proxy({} as Readonly<Texts>, {
  get(_, key) {
    if (!language.texts) throw new Error("Texts are read before a language is loaded: await language.use(…) first")
    return language.texts[key as keyof Texts]
  },
})
