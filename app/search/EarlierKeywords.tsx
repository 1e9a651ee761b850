/*
 * Draws the session's earlier keywords as buttons, with a clear button that is disabled while
 * there are none. The list follows the history through MobX; a tap hands the keyword to onPick and
 * leaves it to the page what happens next.
 */
import { observer } from "mobx-react-lite"
import { useEffect } from "react"
import { S } from "../texts/S.ts"
import { IconButton } from "../ui/Button.tsx"
import { Delete } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import { Section } from "../ui/Screen.tsx"
import styles from "./EarlierKeywords.module.css"
import { searchHistory } from "./SearchHistory.ts"

/** What was searched for before. */
export const EarlierKeywords = observer(function EarlierKeywords({ onPick }: { onPick: (keyword: string) => void }) {
  const history = searchHistory()
  const { keywords } = history
  // The void matters: React would take a returned promise for the clean-up function. A different
  // history object makes the effect read that one's file.
  useEffect(() => void history.load(), [history])
  const clear = (
    <IconButton
      icon={Delete}
      label={label("clear")}
      size={20}
      tone="second"
      disabled={!keywords.length}
      onClick={() => void history.clear()}
    />
  )
  return (
    <Section title={S.searchhistory} action={clear}>
      <ul className={styles.keywords}>
        {keywords.map((keyword) => (
          <li key={keyword}>
            <button type="button" onClick={() => onPick(keyword)}>
              {keyword}
            </button>
          </li>
        ))}
      </ul>
    </Section>
  )
})
