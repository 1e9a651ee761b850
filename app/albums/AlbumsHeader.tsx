/*
 * The top bar of the albums page: tabs for own and shared albums, or a plain heading when there is
 * nothing to switch between. The chosen tab lives in the shared albums state.
 */
import { observer } from "mobx-react-lite"
import { S } from "../texts/S.ts"
import { TopBar } from "../transfers/TopBar.tsx"
import { Tabs } from "../ui/choices.tsx"
import { albums } from "./albums.ts"
import styles from "./AlbumsHeader.module.css"

export const AlbumsHeader = observer(function AlbumsHeader({ hasTabs }: { hasTabs: boolean }) {
  const place = albums()
  // Constant, so that the values keep their literal types and don't widen to string.
  const tabs = [
    { value: "own", label: S.personPhoto },
    { value: "shared", label: S.sharePhoto },
  ] as const
  return (
    <TopBar>
      {hasTabs ? (
        <div className={styles.tabs}>
          <Tabs look="line" label={S.photos} tabs={tabs} value={place.tab} onChange={(tab) => place.show(tab)} />
        </div>
      ) : (
        <h1>{S.photos}</h1>
      )}
    </TopBar>
  )
})
