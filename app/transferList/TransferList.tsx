/*
 * Shows the transfers of one direction at a time, with tabs to change it. The selection and the
 * folded parts live here, above the rows, because `key={tab}` builds `TransferRows` anew on each
 * change of tab. That key is needed: `useCalm` keeps reading the queue and history it was first
 * given, so without it the other tab would go on showing the old rows.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import { APIManger } from "../nas/APIManger.ts"
import { S } from "../texts/S.ts"
import { transferEngine } from "../transfers/TransferEngine.ts"
import { transformList } from "../transfers/TransformList.ts"
import { Tabs } from "../ui/choices.tsx"
import { Screen } from "../ui/Screen.tsx"
import { Selection } from "../ui/Selection.ts"
import { SelectionHeader } from "../ui/SelectionHeader.tsx"
import { toast } from "../ui/toasts.ts"
import { findSpaces } from "./displayPath.ts"
import { keyOf, type Finished } from "./Finished.ts"
import styles from "./TransferList.module.css"
import { TransferRows, type Direction } from "./TransferRows.tsx"

export const TransferList = observer(function TransferList({ firstTab }: { firstTab: 0 | 1 }) {
  const [tab, setTab] = useState(firstTab)
  const [folded, setFolded] = useState({ doing: false, done: false })
  // Made by a function so that one selection lasts through all renders.
  const [selection] = useState(() => new Selection<Finished>(keyOf))
  const { session } = APIManger
  // Runs on mount and when the session is replaced, not when `isOnline` alone changes.
  // `findSpaces` settles even if a lookup rejects.
  useEffect(() => {
    if (session?.isOnline) void findSpaces()
    else toast(S.nasOfflineRemind)
  }, [session])

  const { uploads, downloads, obstacle } = transferEngine()
  const directions: Direction[] = [
    { queue: uploads, history: transformList().uploads },
    { queue: downloads, history: transformList().downloads },
  ]
  // The tab is the index: 0 gives the uploads, 1 the downloads.
  const { queue, history } = directions[tab]!

  const show = (chosen: 0 | 1) => {
    // Both tabs share the selection, and clearing removes its entries from the history on show.
    // Records kept from the other tab would be sought in the wrong one.
    selection.clear()
    setTab(chosen)
  }

  return (
    <Screen
      title={S.TransformList}
      scroll="none"
      header={
        selection.isSelecting && (
          <SelectionHeader
            selection={selection}
            entries={history.lines}
            title={`${S.hasselect} ${selection.count} ${S.filenum}`}
          />
        )
      }
    >
      <TransferRows
        key={tab}
        queue={queue}
        history={history}
        selection={selection}
        folded={folded}
        onFold={setFolded}
        before={
          <>
            <Tabs
              look="line"
              label={S.TransformList}
              tabs={[
                { value: 0, label: S.upload },
                { value: 1, label: S.download },
              ]}
              value={tab}
              onChange={show}
            />
            {obstacle && queue.isActive && (
              <p className={styles.obstacle}>{obstacle === "offline" ? S.networkError : S.wifiNote1}</p>
            )}
          </>
        }
      />
    </Screen>
  )
})
