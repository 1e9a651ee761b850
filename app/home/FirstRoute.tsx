import { observer } from "mobx-react-lite"
import { searchNames } from "../files/search.ts"
import { SearchBox } from "../files/SearchBox.tsx"
import { spaceRoots } from "../files/spaceRoots.ts"
import { personSpace } from "../files/spaces.ts"
import { APIManger } from "../nas/APIManger.ts"
import { quickDocument } from "../transfers/QuickDocument.ts"
import { recentFile } from "../transfers/RecentFile.ts"
import { TopBar } from "../transfers/TopBar.tsx"
import { page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { DeviceCard } from "./DeviceCard.tsx"
import styles from "./FirstRoute.module.css"
import { RecentFiles } from "./RecentFiles.tsx"
import { Shortcuts } from "./Shortcuts.tsx"

/** The Home tab: the device, what was used last, and what is used often. */
export const FirstRoute = page(() => (
  <Screen header={<Search />}>
    <DeviceCard />
    <Remembered />
  </Screen>
))

/** Comes as a whole, a moment later: nothing that stands there already has to move. */
const Remembered = observer(function Remembered() {
  if (!recentFile().isRead || !quickDocument().isRead) return null
  return (
    <>
      <RecentFiles />
      <Shortcuts />
    </>
  )
})

const Search = observer(function Search() {
  const search = () => searchNames(personSpace, spaceRoots().of(personSpace) ?? `/share/${APIManger.current.user}`)
  return (
    <TopBar>
      <div className={styles.search}>
        <SearchBox onOpen={search} />
      </div>
    </TopBar>
  )
})
