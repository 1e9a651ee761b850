import type { legal } from "./en/legal.ts"
import { language, type Language } from "./language.ts"

const tables: Record<Language, () => Promise<{ legal: typeof legal }>> = {
  en: () => import("./en/legal.ts"),
  zh_Hans: () => import("./zh_Hans/legal.ts"),
}
const loading: Partial<Record<Language, Promise<typeof legal>>> = {}

/** The long texts of the legal pages, which arrive with the first such page: `use(legalTexts())`. */
export function legalTexts() {
  const { current } = language
  return (loading[current] ??= tables[current]().then((table) => table.legal))
}
