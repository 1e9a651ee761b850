/*
 * Lets the user pick a country from a searchable sheet and gives its calling code as digits
 * without the plus sign. The list is built from the calling codes, named and sorted in the
 * language of the app, and then narrowed by each typed character. A choice outside the mainland
 * also switches the app to English before the code reaches the caller.
 */
import { useMemo, useState } from "react"
import { mainland } from "../cloud/CloudManager.ts"
import { phone } from "../phone.ts"
import { chooseLanguage } from "../texts/chooseLanguage.ts"
import { language } from "../texts/language.ts"
import { S } from "../texts/S.ts"
import { SearchField } from "../ui/fields.tsx"
import { sheet } from "../ui/overlays.tsx"
import { SheetHeader } from "../ui/SheetHeader.tsx"
import { callingCodes, type Country } from "./callingCodes.ts"
import styles from "./LoginPage.module.css"

/**
 * Eager loading brings in just the addresses of the flags, not the pictures. Keeping them out of
 * the bundle as separate files is what lets `loading="lazy"` below fetch a flag when its row comes
 * near.
 */
const flags = import.meta.glob<string>("/node_modules/country-flag-icons/3x2/*.svg", {
  query: "?url&no-inline",
  import: "default",
  eager: true,
})

/** Gives the telephone code of a country. Accounts outside the mainland speak English. */
export async function chooseCountry(): Promise<string | undefined> {
  const code = await sheet<string>(({ close }) => <Countries choose={close} />)
  // Closing the sheet gives undefined, which must leave the language alone. A mainland code does
  // not switch it back to Chinese either.
  if (code && code !== mainland) await chooseLanguage("en", phone.settings)
  return code
}

function Countries({ choose }: { choose: (code?: string) => void }) {
  const [words, setWords] = useState("")
  const countries = useMemo(() => countriesByName(), [])
  // Codes are stored without a plus sign, so a typed "+49" is searched as "49". An empty search
  // matches every row, since each name includes "" and each code starts with it.
  const wanted = words.trim().toLowerCase().replace(/^\+/, "")
  const shown = countries.filter(({ name, code }) => name.toLowerCase().includes(wanted) || code.startsWith(wanted))
  return (
    <>
      <SheetHeader title={S.searchCountry} onClose={() => choose()} />
      <div className={styles.words}>
        <SearchField value={words} onChange={setWords} hint={S.search} />
      </div>
      <div className={styles.countries}>
        {shown.map(({ country, name, code }) => (
          <button key={country} type="button" onClick={() => choose(code)}>
            <img src={flags[`/node_modules/country-flag-icons/3x2/${country}.svg`]} alt="" loading="lazy" />
            <span>{name}</span>
            <small>+{code}</small>
          </button>
        ))}
      </div>
    </>
  )
}

/** In Chinese the mainland comes first, where most accounts are. */
function countriesByName() {
  const locale = language.tag
  const names = new Intl.DisplayNames(locale, { type: "region" })
  // The rank is compared before the name: in Chinese the mainland has 0 and the others 1, so the
  // difference of -1 puts it on top whatever its name. In other languages all have 1, the
  // difference is 0 and the name alone decides.
  const rank = ({ code }: { code: string }) => (locale === "zh-Hans" && code === mainland ? 0 : 1)
  return (Object.keys(callingCodes) as Country[])
    .map((country) => ({ country, name: names.of(country) ?? country, code: callingCodes[country] as string }))
    .sort((one, other) => rank(one) - rank(other) || one.name.localeCompare(other.name, locale))
}
