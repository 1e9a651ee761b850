/*
 * Lets the user type a keyword or pick an earlier one, and closes with it as the page's result.
 */
import { useState } from "react"
import { page, type OpenScreen } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { EarlierKeywords } from "./EarlierKeywords.tsx"
import { SearchBar } from "./SearchBar.tsx"
import { searchHistory } from "./SearchHistory.ts"

/** Gives a keyword to a page that looks through its own list. */
export const SearchPage = page<void, string>((_, screen) => <KeywordEntry screen={screen} />)

function KeywordEntry({ screen }: { screen: OpenScreen<string> }) {
  // Lives as long as the page is open; nothing is searched here.
  const [keyword, setKeyword] = useState("")
  const search = () => {
    // An empty keyword is not remembered, yet the page still closes with it. A picked one closes
    // the page directly and keeps its place in the history.
    if (keyword) void searchHistory().add(keyword)
    screen.close(keyword)
  }
  return (
    <Screen header={<SearchBar keyword={keyword} onType={setKeyword} onSearch={search} />}>
      <EarlierKeywords onPick={screen.close} />
    </Screen>
  )
}

declare module "../ui/routeMap.ts" {
  interface RouteMap {
    searchPage: typeof SearchPage
  }
}
