/*
 * Builds the signed-in page from the tab pages it is given, and adds the Home tab itself.
 * CurrentHome picks the Home of the current session, and Tabs draws its tab bar and pages and runs
 * watchOver for as long as that Home is on screen. Which tab shows is kept in Home, not here.
 */
import { observer } from "mobx-react-lite"
import { Activity, useEffect } from "react"
import { S } from "../texts/S.ts"
import { useBack } from "../ui/goBack.ts"
import { page, type OpenScreen, type Page } from "../ui/page.tsx"
import { Screen } from "../ui/Screen.tsx"
import { TabBar } from "../ui/TabBar.tsx"
import { FirstRoute } from "./FirstRoute.tsx"
import { home, type Home, type TabName } from "./Home.ts"
import styles from "./HomePage.module.css"
import { watchOver } from "./watchOver.ts"

/** The pages behind the other tabs. A tab without a page is not offered. */
type TabPages = Partial<Record<Exclude<TabName, "home">, Page>>

/** Where a signed-in user stands: four tabs that each keep their place. */
export const homePage = (pages: TabPages) =>
  page((_, screen) => <CurrentHome pages={{ ...pages, home: FirstRoute }} screen={screen} />)

type TabsProps = { pages: Partial<Record<TabName, Page>>; screen: OpenScreen }

const CurrentHome = observer(function CurrentHome(props: TabsProps) {
  const current = home()
  // The key differs for each Home, so another session mounts Tabs afresh and no state of the old
  // pages is carried over.
  return <Tabs key={current.key} home={current} {...props} />
})

const Tabs = observer(function Tabs({ home, pages, screen }: TabsProps & { home: Home }) {
  useEffect(() => {
    const gone = new AbortController()
    // The watch stops at whichever comes first: this component goes or the session ends.
    watchOver(home, AbortSignal.any([gone.signal, home.session.ended]))
    return () => gone.abort()
  }, [home])
  // Both the bar and the pages are drawn from this list, so a tab without a page is missing from
  // both.
  const tabs = (
    [
      { value: "home", label: S.homepage, picture: "home" },
      { value: "files", label: S.file, picture: "files" },
      { value: "albums", label: S.photos, picture: "albums" },
      { value: "me", label: S.myself, picture: "me" },
    ] as const
  ).filter(({ value }) => pages[value])

  // Activity hides the other tabs instead of unmounting them, which is how they keep their state.
  return (
    <Screen
      scroll="none"
      bottom={home.hasTabBar && <TabBar tabs={tabs} value={home.tab} onChange={(tab) => void home.choose(tab)} />}
    >
      <BackKey home={home} />
      {tabs.map(({ value }) => (
        <Activity key={value} mode={value === home.tab ? "visible" : "hidden"}>
          <div className={styles.tab}>{pages[value]?.(undefined, screen)}</div>
        </Activity>
      ))}
    </Screen>
  )
})

/** Stands before the tabs, so that a page in one of them answers the key first. */
function BackKey({ home }: { home: Home }) {
  // Hands on the answer of goBack, which is false when there was no folder or selection to leave.
  useBack(() => home.goBack())
  return null
}

declare module "../ui/routeMap.ts" {
  interface RouteMap {
    homePage: Page
  }
}
