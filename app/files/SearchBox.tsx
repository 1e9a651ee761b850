import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { Search } from "../ui/icons.tsx"
import styles from "./SearchBox.module.css"

export interface SearchBoxProps {
  /** What is searched for now. */
  keyword?: string
  onOpen: () => void
}

/** Looks like a search field and opens the page that has the real one. */
export function SearchBox({ keyword, onOpen }: SearchBoxProps) {
  return (
    <button type="button" className={styles.box} onClick={() => gate("privacy") && onOpen()}>
      <Search size={20} />
      <span data-set={Boolean(keyword)}>{keyword || S.EnterKeyword}</span>
    </button>
  )
}
