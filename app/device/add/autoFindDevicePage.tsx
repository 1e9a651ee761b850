/*
 * Goes through a search for devices nearby, with one screen for each stage. DeviceSearch moves the
 * step along, and the observer redraws: the picture while searching, then either the answers to
 * tick or a note that nothing was found, and at last the added picture. The rows for adding by
 * code stay below the picture and the note, so the user need not wait for the search to end.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { EmptyState } from "../../ui/EmptyState.tsx"
import { page } from "../../ui/page.tsx"
import { Screen } from "../../ui/Screen.tsx"
import styles from "./add.module.css"
import { AddedPicture, toDeviceList } from "./AddSuccessPage.tsx"
import { DeviceSearch } from "./DeviceSearch.ts"
import { Found } from "./Found.tsx"
import { HandAddition } from "./HandAddition.tsx"
import { showHelp } from "./HelpSheet.tsx"
import { SearchPicture } from "./SearchPicture.tsx"

/**
 * Travels through the scan and register pages up to the success page.
 */
export interface AddingArgs {
  /** The user has no device open yet: what comes next is the device list. */
  isWelcome?: boolean
}

/** Looks for NAS nearby and adds them to the cloud account. Those it can't find are added by code. */
export const autoFindDevicePage = page<AddingArgs | undefined>((args) => <AutoFindDevice {...args} />)

/**
 * The page may be opened without arguments; spreading undefined gives no props, and isWelcome is
 * then undefined.
 */
const AutoFindDevice = observer(function AutoFindDevice({ isWelcome }: AddingArgs) {
  const [search] = useState(() => new DeviceSearch())
  // The search is the same object on every render, so the effect does not start it anew when the
  // step changes.
  useEffect(() => search.start(), [search])

  if (search.step === "added") {
    return (
      <Screen
        title={S.addService}
        bottom={
          <Button wide onClick={toDeviceList}>
            {S.complete}
          </Button>
        }
      >
        <AddedPicture />
      </Screen>
    )
  }
  // From here on the rows for adding by code are gone; the screen holds only the answers and the
  // button.
  if (search.step === "found") {
    return (
      <Screen
        title={S.addService}
        bottom={
          <Button wide onClick={() => search.add()}>
            {S.sureAdd}
          </Button>
        }
      >
        <Found search={search} />
      </Screen>
    )
  }
  // Searches again only when the sheet was left by its search button; closing it keeps the note on
  // screen.
  const help = async () => {
    if (await showHelp()) search.searchAgain()
  }
  return (
    <Screen title={S.addService}>
      {search.step === "notFound" ? (
        <EmptyState
          picture="search"
          text={
            <>
              {S.notSearch}
              <button type="button" className={styles.help} onClick={help}>
                {S.viewHelp}
              </button>
            </>
          }
          action={{ label: S.searchAgain, onTap: () => search.searchAgain() }}
        />
      ) : (
        <SearchPicture isSearching={search.step === "searching"} />
      )}
      <HandAddition isWelcome={isWelcome} />
    </Screen>
  )
})

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    autoFindDevicePage: typeof autoFindDevicePage
  }
}
