/*
 * Draws the back button, the keyword field and the search button in a header. It keeps no state:
 * the keyword comes from the page, and edits go back through onType.
 */
import { S } from "../texts/S.ts"
import { Button, IconButton } from "../ui/Button.tsx"
import { SearchField } from "../ui/fields.tsx"
import { goBack } from "../ui/goBack.ts"
import { Back } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import styles from "./SearchBar.module.css"

interface SearchBarProps {
  keyword: string
  onType: (keyword: string) => void
  /**
   * Gets no keyword, so the page must search for the one it holds itself.
   */
  onSearch: () => void
}

/** Stands in place of a title. Only its button searches. */
export function SearchBar({ keyword, onType, onSearch }: SearchBarProps) {
  return (
    <header className={styles.bar}>
      <IconButton icon={Back} label={label("back")} onClick={goBack} />
      <SearchField value={keyword} onChange={onType} hint={S.EnterKeyword} firstFocus />
      <Button look="link" onClick={onSearch}>
        {S.search}
      </Button>
    </header>
  )
}
