/*
 * Shows whether a search is running, by the icon, the moving waves and a line of text.
 */
import { S } from "../../texts/S.ts"
import { Broadcast, WifiOff } from "../../ui/icons.tsx"
import styles from "./add.module.css"

/** Waves that go out from the phone while it searches. */
export function SearchPicture({ isSearching }: { isSearching: boolean }) {
  const Icon = isSearching ? Broadcast : WifiOff
  // When idle, data-moving becomes undefined and React leaves the attribute out; false would be
  // written as the text "false" and still match a selector for its presence.
  return (
    <output className={styles.searching}>
      <div className={styles.waves} data-moving={isSearching || undefined}>
        <i />
        <i />
        <i />
        <Icon size={40} />
      </div>
      <b>{isSearching && S.autoFinding}</b>
      <p>{S.pleaseCheckWIFI}</p>
    </output>
  )
}
