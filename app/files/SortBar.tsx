/*
 * Shows by what key and in which direction the entries are sorted, and lets the user change that
 * or switch between list and grid. All of it is read from and written to the ViewOptions that are
 * passed in, so lists that share this object change together. A new order passes gate and then a
 * choice, and onSort runs only after a key was chosen; the switch to list or grid needs neither.
 */
import { observer } from "mobx-react-lite"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { IconButton } from "../ui/Button.tsx"
import { ChoiceButton } from "../ui/choices.tsx"
import { ArrowDown, ArrowUp, Grid, List } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import { choose } from "../ui/overlays.tsx"
import { toast } from "../ui/toasts.ts"
import styles from "./SortBar.module.css"
import type { SortKey } from "./sorting.ts"
import type { ViewOptions } from "./ViewOptions.ts"

const words = {
  name: { short: "anFileName", long: "displayByName" },
  time: { short: "anModifyTime", long: "displayByTime" },
  size: { short: "anFileSize", long: "displayBySize" },
} as const

const sortKeys = ["name", "time", "size"] as const

interface SortBarProps {
  options: ViewOptions
  keys?: readonly SortKey[]
  onSort?: () => void
}

/** Says how the entries below stand, and changes it. */
export const SortBar = observer(function SortBar({ options, keys = sortKeys, onSort }: SortBarProps) {
  const change = async () => {
    if (gate("privacy") && (await chooseOrder(options, keys))) onSort?.()
  }
  return (
    <div className={styles.bar}>
      <ChoiceButton onClick={change}>
        {options.isAscending ? <ArrowUp size={16} /> : <ArrowDown size={16} />}
        {S[words[options.key].short]}
      </ChoiceButton>
      <IconButton
        icon={options.isGrid ? List : Grid}
        label={label(options.isGrid ? "showAsList" : "showAsGrid")}
        tone="second"
        size={21}
        onClick={() => options.toggleGrid()}
      />
    </div>
  )
})

async function chooseOrder(options: ViewOptions, keys: readonly SortKey[]) {
  // Choosing the current key again is a choice too: sortBy then turns the direction round.
  const key = await choose({
    title: S.list,
    selected: options.key,
    options: keys.map((key) => ({
      value: key,
      label: S[words[key].long],
      note: key === options.key && (options.isAscending ? S.upList : S.downList),
    })),
  })
  if (!key) return false
  if (key !== options.key) toast(`${S.hasChangeTo}"${S[words[key].long]}"`)
  else toast(options.isAscending ? S.hasChangeDown : S.hasChangeUp)
  // Has to come after the toast, which compares with the old state: ascending by name, choosing
  // name says hasChangeDown, and only then does isAscending become false.
  options.sortBy(key)
  return true
}
