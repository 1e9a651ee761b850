/*
 * Invites the user to add a first device and then gives way to the device list. The list is
 * reached in two ways: after adding, if the account now has a device, or by going back, which
 * refreshes the devices first. Both replace all screens, so that this greeting does not lie below
 * the list.
 */
import { APIManger } from "../../nas/APIManger.ts"
import { quietly } from "../../failures.ts"
import { refreshDevices } from "../../session/refresh.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { useBack } from "../../ui/goBack.ts"
import { Plus } from "../../ui/icons.tsx"
import { navigator } from "../../ui/navigator.ts"
import { wait } from "../../ui/overlays.tsx"
import { page, type OpenScreen } from "../../ui/page.tsx"
import { Screen } from "../../ui/Screen.tsx"
import { autoFindDevicePage } from "../add/autoFindDevicePage.tsx"
import { DevicePicture } from "../DevicePicture.tsx"
import styles from "./list.module.css"
import { selectDevice } from "./SelectDevice.tsx"

/** Greets a cloud account that has no device yet. */
export const welcomePage = page((_, screen) => <Welcome screen={screen} />)

function Welcome({ screen }: { screen: OpenScreen }) {
  // The handler must answer at once, so it returns true for a handled press and lets the refresh
  // run on.
  useBack(() => {
    void toDeviceList()
    return true
  })
  const addFirst = async () => {
    await navigator.open(autoFindDevicePage, { isWelcome: true })
    // The adding flow may have moved on to other screens itself; then this one is no longer on top
    // and must not replace them. With the list still empty, the greeting stays for another try.
    if (screen === navigator.top && APIManger.devices.length) void navigator.replaceAll(selectDevice)
  }
  return (
    <Screen
      title=" "
      onBack={toDeviceList}
      bottom={
        <Button wide icon={Plus} onClick={addFirst}>
          {S.addService}
        </Button>
      }
    >
      <div className={styles.welcome}>
        <h1>{S.welcome1}</h1>
        <p>{S.firstPleaseAdd}</p>
        <DevicePicture model="" width={190} />
      </div>
    </Screen>
  )
}

/** Without an answer, the list opens as it was. */
async function toDeviceList() {
  // Opened before the request and closed in finally, so that the wait ends on success and failure
  // alike.
  const waiting = wait()
  await refreshDevices()
    .catch(quietly)
    .finally(() => waiting.close())
  // Comes after the refresh has settled, so the list opens with the new devices if there was an
  // answer.
  void navigator.replaceAll(selectDevice)
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    welcomePage: typeof welcomePage
  }
}
