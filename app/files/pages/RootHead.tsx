import { observer } from "mobx-react-lite"
import type { ReactNode } from "react"
import { APIManger } from "../../nas/APIManger.ts"
import { KindTiles } from "../KindTiles.tsx"
import { searchKind, searchNames } from "../search.ts"
import { SearchBox } from "../SearchBox.tsx"
import { spaceRoots } from "../spaceRoots.ts"
import type { SpaceSpec } from "../SpaceSpec.ts"
import styles from "./RootHead.module.css"

interface RootHeadProps {
  space: SpaceSpec
  /** In place of the search through the whole space. */
  search?: ReactNode
  children?: ReactNode
}

/** What scrolls above the list on a space's first page, for those who may see the list. */
export const RootHead = observer(function RootHead({ space, search, children }: RootHeadProps) {
  const session = APIManger.current
  // Until the NAS has told who may what, this is taken for granted.
  if (session.appPermission.length > 0 && !session.isGranted(space.app)) return null
  return (
    <div className={styles.head}>
      {search ?? <SearchBox onOpen={() => searchNames(space, spaceRoots().of(space) ?? "/share")} />}
      <KindTiles onOpen={(kind) => searchKind(space, kind)} />
      {children}
    </div>
  )
})
