/*
 * One DeviceSearch lives as long as this page and holds its state; the page only draws it and
 * redraws when it changes. While nothing has answered, it shows the search picture, or the added
 * picture once the step is "added". As soon as devices are found, they are listed for ticking, and
 * the button adds the ticked ones.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { page } from "../../ui/page.tsx"
import { Screen } from "../../ui/Screen.tsx"
import { AddedPicture } from "./AddSuccessPage.tsx"
import { DeviceSearch } from "./DeviceSearch.ts"
import { Found } from "./Found.tsx"
import { SearchPicture } from "./SearchPicture.tsx"

/** Searches the local network until a device answers, and stays open for more to be added. */
export const FindDevicePage = page(() => <FindDevice />)

const FindDevice = observer(function FindDevice() {
  const [search] = useState(() => new DeviceSearch({ untilFound: true }))
  // React takes what start() returns as the cleanup of the effect, so it may only be a function or
  // nothing, not a promise.
  useEffect(() => search.start(), [search])
  // The list goes before the step: while found still holds a device, the added picture does not
  // show.
  if (!search.found.length) {
    return (
      <Screen title={S.findDevice}>
        {search.step === "added" ? <AddedPicture /> : <SearchPicture isSearching={search.step === "searching"} />}
      </Screen>
    )
  }
  return (
    <Screen
      title={S.findDevice}
      bottom={
        <Button wide disabled={!search.chosen.count} onClick={() => search.add()}>
          {S.sureAdd}
        </Button>
      }
    >
      <Found search={search} />
    </Screen>
  )
})

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    findDevice: typeof FindDevicePage
  }
}
