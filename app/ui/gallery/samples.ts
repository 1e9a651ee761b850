import { language } from "../../texts/language.ts"

/** Sample words in the language of the page; the real texts are in the catalogue. */
export const t = (en: string, zh: string) => (language.current === "en" ? en : zh)
export const soon = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))
