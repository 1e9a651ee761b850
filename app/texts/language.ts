import { action, makeObservable, observable, observableRef } from "mobx"
import type { Texts } from "./en/index.ts"

export type Language = "en" | "zh_Hans"

/** One table is loaded at start; the other arrives when the user first chooses it. */
const tables: Record<Language, () => Promise<Texts>> = {
  en: async () => (await import("./en/index.ts")).en,
  zh_Hans: async () => (await import("./zh_Hans/index.ts")).zh_Hans,
}

class CurrentLanguage {
  current: Language = "en"
  texts: Texts | null = null
  private latest: Language = "en"

  constructor() {
    makeObservable(this, { current: observable, texts: observableRef, show: action })
  }

  /** Its name for browsers, which write names and dates by it. */
  get tag() {
    return this.current === "en" ? "en" : "zh-Hans"
  }

  /** The texts on the screen change in one step, when the table is there. The newest choice wins. */
  async use(language: Language) {
    this.latest = language
    const texts = await tables[language]()
    if (this.latest === language) this.show(language, texts)
  }

  show(language: Language, texts: Texts) {
    this.current = language
    this.texts = texts
  }
}

export const language = new CurrentLanguage()

// Tests need no set-up; a build leaves this line out.
if (import.meta.env?.MODE === "test") await language.use("en")
