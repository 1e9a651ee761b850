import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { SearchField } from "../ui/fields.tsx"

interface SearchBoxProps {
  /** What is searched for now. */
  keyword?: string
  onOpen: () => void
}

/** Leads to the page that has the real search field. */
export const SearchBox = ({ keyword, onOpen }: SearchBoxProps) => (
  <SearchField value={keyword} hint={S.EnterKeyword} onOpen={() => gate("privacy") && onOpen()} />
)
