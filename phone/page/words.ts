let isChinese = false

/** The phone speaks its own language, whatever the app on it does. */
export function speak(language: string) {
  isChinese = language.startsWith("zh")
}

export const say = (english: string, chinese: string) => (isChinese ? chinese : english)
