/*
 * Shows the current service area and lets the user change it, which sets the language of the app
 * and, for the international one, goes on to the choice of a country.
 */
import { observer } from "mobx-react-lite"
import { chooseLanguage } from "../texts/chooseLanguage.ts"
import { language } from "../texts/language.ts"
import { S } from "../texts/S.ts"
import { phone } from "../phone.ts"
import { ChoiceButton } from "../ui/choices.tsx"
import { Globe } from "../ui/icons.tsx"
import { choose } from "../ui/overlays.tsx"

/** Chooses where the account lives, and with it the language of the app. */
export const ServiceArea = observer(function ServiceArea({ onInternational }: { onInternational: () => void }) {
  const areas = [
    { value: "zh_Hans", label: S.ChinesArea },
    { value: "en", label: "International" },
  ] as const
  const change = async () => {
    const chosen = await choose({ title: S.selectservicearea, options: areas, selected: language.current })
    if (!chosen) return
    await chooseLanguage(chosen, phone.settings)
    // Runs after the language has been set, so the country list is already named in English. It
    // also runs when International was selected before, which leaves a way to change the country.
    if (chosen === "en") onInternational()
  }
  return (
    <ChoiceButton onClick={change}>
      <Globe size={18} />
      {areas.find((one) => one.value === language.current)!.label}
    </ChoiceButton>
  )
})
