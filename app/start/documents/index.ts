import type { Language } from "../../texts/language.ts"
import type { LegalText } from "../../ui/LegalPage.tsx"
import { en } from "./en.ts"
import { zh_Hans } from "./zh_Hans.ts"

/** What everybody agrees to who signs in or registers. */
export type Documents = Record<"termsofservice" | "privacypolicy", { title: string; texts: readonly LegalText[] }>

export const documents: Record<Language, Documents> = { en, zh_Hans }
