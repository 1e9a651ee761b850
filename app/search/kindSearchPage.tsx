/*
 * Builds the pages that list a space's files of one kind, one page per space from a spec of
 * endpoint and extra parameters. An open page holds one NasList that asks through findKind, is
 * loaded on opening and is searched again by stayTrue when files change. DayGrid draws the entries
 * as tiles, which open a file or its menu.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import { DayGrid } from "../files/DayGrid.tsx"
import { NasList } from "../files/NasList.ts"
import { NothingToShow } from "../files/NothingToShow.tsx"
import { openEntry } from "../files/openEntry.ts"
import { kindNames, SearchKind } from "../files/search.ts"
import type { SpaceSpec } from "../files/SpaceSpec.ts"
import { spaceRoots } from "../files/spaceRoots.ts"
import { personSpace, shareSpace, teamSpace } from "../files/spaces.ts"
import { APIManger } from "../nas/APIManger.ts"
import { S } from "../texts/S.ts"
import { page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { findKind, type KindSearch } from "./findKind.ts"
import styles from "./kindSearchPage.module.css"
import { openResultMenu } from "./openResultMenu.ts"
import { ResultTile } from "./ResultTile.tsx"
import { stayTrue } from "./stayTrue.ts"

/**
 * The space decides where files are opened and which folder is watched; the rest is what findKind
 * needs for asking.
 */
type KindSearchSpec = KindSearch & { space: SpaceSpec }

/** All files of one kind in a space, by the day of their last change. */
const kindSearchPage = (spec: KindSearchSpec) =>
  page<SearchKind>((kind) => <KindSearchScreen spec={spec} kind={kind} />)

export const personSearchType = kindSearchPage({ space: personSpace, path: "/filestation/personal/file/classfind" })
export const teamSearchType = kindSearchPage({
  space: teamSpace,
  path: "/filestation/space/file/classfind",
  sends: () => ({ used_type: 3 }),
})
export const SearchType = kindSearchPage({
  space: shareSpace,
  path: "/filestation/file/classfind",
  // A function, because the user has to be read when the search is made: this module is loaded
  // once, while the session can change. The number sent also depends on the kind.
  sends: (kind) => ({ nas_get_user: APIManger.current.user, used_type: kind === SearchKind.image ? 9 : 3 }),
})

/**
 * Defined after the pages above that draw it. That works because they refer to it inside a
 * callback, which must not run before this module has loaded.
 */
const KindSearchScreen = observer(function KindSearchScreen({
  spec,
  kind,
}: {
  spec: KindSearchSpec
  kind: SearchKind
}) {
  const { space } = spec
  // The initializer runs once, so the list survives redraws. It also keeps the spec and kind of
  // the first drawing; another kind needs a newly mounted screen.
  const [results] = useState(() => new NasList((signal) => findKind(spec, kind, signal)))
  useEffect(() => {
    void results.load()
    // Leaving the page ends the listening and a search under way. Where the space has no known
    // root, changes anywhere below /share lead to a new search.
    return stayTrue(results, spaceRoots().of(space) ?? "/share")
  }, [results, space])
  return (
    <Screen title={<span className={styles.kind}>{S[kindNames[kind]]}</span>} scroll="none">
      <DayGrid
        entries={results.entries}
        empty={<NothingToShow listing={results} shape="squares" />}
        draw={(file) => (
          <ResultTile
            file={file}
            onOpen={() => void openEntry(file, space)}
            onMenu={() => openResultMenu(file, space)}
          />
        )}
      />
    </Screen>
  )
})

/**
 * Adds the types of these pages to the route map. The keys are not all spelled like the constants:
 * teamSearchType stands under TeamsearchType.
 */
declare module "../ui/routeMap.ts" {
  interface RouteMap {
    searchType: typeof SearchType
    personSearchType: typeof personSearchType
    TeamsearchType: typeof teamSearchType
  }
}
