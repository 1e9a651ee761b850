import type { ReactNode } from "react"
import { KindTiles } from "../KindTiles.tsx"
import { searchKind, searchNames } from "../search.ts"
import { SearchBox } from "../SearchBox.tsx"
import { spaceRoots } from "../spaceRoots.ts"
import type { SpaceSpec } from "../SpaceSpec.ts"
import styles from "./RootHead.module.css"

export interface RootHeadProps {
  space: SpaceSpec
  /** In place of the search through the whole space. */
  search?: ReactNode
  children?: ReactNode
}

/** What scrolls above the list on a space's first page. */
export function RootHead({ space, search, children }: RootHeadProps) {
  return (
    <div className={styles.head}>
      {search ?? <SearchBox onOpen={() => searchNames(space, spaceRoots().of(space) ?? "/share")} />}
      <KindTiles onOpen={(kind) => searchKind(space, kind)} />
      {children}
    </div>
  )
}
