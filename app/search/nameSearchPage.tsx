/*
 * Builds the pages for searching by name, one per kind of space. A page owns one NameSearch, which
 * holds the keyword, the chosen kind and the results. While there are no results the earlier
 * keywords are shown; the search button brings the result list, and searching with an empty field
 * brings the keywords back. While results exist, stayTrue repeats the search when something in the
 * folder changes.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useMemo, useState } from "react"
import { EntryItem } from "../files/EntryItem.tsx"
import type { EntryLook } from "../files/FolderBrowser.tsx"
import { NothingToShow } from "../files/NothingToShow.tsx"
import { openEntry } from "../files/openEntry.ts"
import { kindNames, SearchKind } from "../files/search.ts"
import { locationText } from "../files/spaceRoots.ts"
import type { SpaceSpec } from "../files/SpaceSpec.ts"
import { personSpace, privateSpace, shareSpace, teamSpace } from "../files/spaces.ts"
import { S } from "../texts/S.ts"
import { Tabs } from "../ui/choices.tsx"
import { LazyList } from "../ui/LazyList.tsx"
import { page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { EarlierKeywords } from "./EarlierKeywords.tsx"
import { NameSearch } from "./NameSearch.ts"
import styles from "./nameSearchPage.module.css"
import { openResultMenu } from "./openResultMenu.ts"
import { SearchBar } from "./SearchBar.tsx"
import { stayTrue } from "./stayTrue.ts"

interface NameSearchSpec {
  space: SpaceSpec
  /** What the NAS is told beside folder and keyword. */
  sends?: { used_type: number }
}

/** Finds files and folders by name, in a folder and below it. */
const nameSearchPage = (spec: NameSearchSpec) =>
  page<{ nowPath: string }>(({ nowPath }) => <NameSearchScreen {...spec} folder={nowPath} />)

/**
 * The path to search in comes with the opening of the page; the space and what is sent beside it
 * are fixed here.
 */
export const SearchAll = nameSearchPage({ space: personSpace })
export const shareSearchAll = nameSearchPage({ space: shareSpace })
export const teamSearchAll = nameSearchPage({ space: teamSpace, sends: { used_type: 3 } })
export const privateSearchAll = nameSearchPage({ space: privateSpace, sends: { used_type: 3 } })

const NameSearchScreen = observer(function NameSearchScreen(props: NameSearchSpec & { folder: string }) {
  const { space, sends, folder } = props
  // Made once per mounted screen, so the keyword and results survive redraws. The folder is fixed
  // at that moment, too.
  const [search] = useState(() => new NameSearch(folder, sends))
  const { results } = search
  // Does not search itself; search() has already begun that. The same keyword keeps its results
  // object, so the listening goes on undisturbed, while a new keyword ends it for the old results
  // and starts it for the new ones. Without results there is nothing to clean up.
  useEffect(() => results && stayTrue(results, folder), [results, folder])
  // A picked keyword is just put into the field, and the user still has to press search. The key
  // gives another keyword a fresh list instead of the state of the old one.
  return (
    <Screen
      scroll={results && "none"}
      header={
        <SearchBar
          keyword={search.keyword}
          onType={(keyword) => search.type(keyword)}
          onSearch={() => void search.search()}
        />
      }
    >
      {results ? (
        <ResultList key={results.keyword} search={search} results={results} space={space} />
      ) : (
        <EarlierKeywords onPick={(keyword) => search.type(keyword)} />
      )}
    </Screen>
  )
})

/**
 * The order of the tabs, from left to right in a left-to-right layout.
 */
const order = [SearchKind.all, SearchKind.image, SearchKind.video, SearchKind.document, SearchKind.audio]

interface ResultListProps {
  search: NameSearch
  /**
   * The same object as search.results, handed over separately because here it is known to exist.
   */
  results: NonNullable<NameSearch["results"]>
  space: SpaceSpec
}

const ResultList = observer(function ResultList({ search, results, space }: ResultListProps) {
  // Already narrowed to the chosen kind, so the count above the list is that of the open tab. A
  // tap on a tab narrows the list at once and then searches again.
  const { shown, kind } = search
  // The namesakes are looked up when an item asks for its note, so the look can stay one object
  // while results change. With Notes/Twin, Recipes/Twin and Notes/Twin sister, the first two get
  // their location as a note and the third gets none.
  const look = useMemo<EntryLook>(
    // Results of one name are told apart by where they lie.
    () => ({ note: ({ name, folder }) => search.namesakes.has(name) && locationText(space, folder) }),
    [search, space],
  )
  // Paths serve as keys because names can occur more than once. The count is left out until the
  // results are ready, so that an unfinished search does not claim to have found nothing.
  return (
    <LazyList
      entries={shown}
      keyOf={(entry) => entry.path}
      before={
        <div className={styles.head}>
          <output>{results.status === "ready" && S.hasFind(shown.length)}</output>
          <Tabs
            tabs={order.map((value) => ({ value, label: S[kindNames[value]] }))}
            value={kind}
            onChange={(chosen) => void search.choose(chosen)}
          />
        </div>
      }
      empty={<NothingToShow listing={results} empty={{ picture: "search", text: S.noFile }} />}
      draw={(entry) => (
        <EntryItem
          entry={entry}
          isGrid={false}
          look={look}
          // Folders are only found here; the Files tab is there to walk through them.
          onOpen={entry.isFolder ? undefined : () => void openEntry(entry, space)}
          onMenu={() => openResultMenu(entry, space)}
        />
      )}
    />
  )
})

/**
 * Here, too, keys and constants differ in places: SearchAll is searchAll, and teamSearchAll is
 * teamsearchAll.
 */
declare module "../ui/routeMap.ts" {
  interface RouteMap {
    searchAll: typeof SearchAll
    shareSearchAll: typeof shareSearchAll
    teamsearchAll: typeof teamSearchAll
    privateSearchAll: typeof privateSearchAll
  }
}
