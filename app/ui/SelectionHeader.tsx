import { observer } from "mobx-react-lite"
import { S } from "../texts/S.ts"
import { Button, IconButton } from "./Button.tsx"
import { useBack } from "./goBack.ts"
import { Close } from "./icons.tsx"
import { label } from "./labels.ts"
import type { Selection } from "./Selection.ts"
import styles from "./SelectionHeader.module.css"

interface SelectionHeaderProps<Entry> {
  selection: Selection<Entry>
  /** All that "Select All" would tick. */
  entries: readonly Entry[]
  /** Tells what is ticked, when a number does not say enough. */
  title?: string
  /** Leaves the selection when absent. */
  onClose?: () => void
}

/** Stands in place of the title bar while entries are being selected. The back key ends that, too. */
export const SelectionHeader = observer(function SelectionHeader<Entry>(props: SelectionHeaderProps<Entry>) {
  const { selection, entries, onClose = () => selection.clear() } = props
  const { title = selection.count < 2 ? S.hasSelect(selection.count) : S.hasSelects(selection.count) } = props
  useBack(() => {
    onClose()
    return true
  })
  return (
    <header className={styles.header}>
      <IconButton icon={Close} label={label("close")} onClick={onClose} />
      <h1 aria-live="polite">{title}</h1>
      <Button look="link" onClick={() => selection.toggleAll(entries)}>
        {selection.hasAll(entries) ? S.calSelectAll : S.selectAll}
      </Button>
    </header>
  )
}) as <Entry>(props: SelectionHeaderProps<Entry>) => React.JSX.Element
