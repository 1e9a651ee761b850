/*
 * Lists the devices of the account and lets the user open, remove or add one, or leave the
 * account. The cards are drawn from the shared list in APIManger, so a refresh or a removal shows
 * by itself. Refreshing goes through one function that also settles its failures, both after
 * adding and on a pull. Going back means leaving the account, since no screen of the same account
 * lies below.
 */
import { observer } from "mobx-react-lite"
import { CloudRefused } from "../../failures.ts"
import { APIManger } from "../../nas/APIManger.ts"
import type { DeviceInfo } from "../../nas/DeviceInfo.ts"
import { leaveEndedAccount } from "../../session/leaveEndedAccount.ts"
import { openDevice } from "../../session/openDevice.ts"
import { refreshDevices } from "../../session/refresh.ts"
import { resetSession } from "../../session/resetSession.ts"
import { showFailure } from "../../session/showFailure.ts"
import { S } from "../../texts/S.ts"
import { Badge } from "../../ui/Badge.tsx"
import { Button, IconButton } from "../../ui/Button.tsx"
import { EmptyState } from "../../ui/EmptyState.tsx"
import { useBack } from "../../ui/goBack.ts"
import { Delete, Plus, RemovePerson } from "../../ui/icons.tsx"
import { navigator } from "../../ui/navigator.ts"
import { page } from "../../ui/page.tsx"
import { Card, Screen } from "../../ui/Screen.tsx"
import { toast } from "../../ui/toasts.ts"
import { autoFindDevicePage } from "../add/autoFindDevicePage.tsx"
import { DevicePicture } from "../DevicePicture.tsx"
import { removeDevice } from "../removeDevice.ts"
import styles from "./list.module.css"

/** The devices of the cloud account. A tap opens one. */
export const selectDevice = page(() => <Devices />)

const Devices = observer(function Devices() {
  // Has to be read inside the observer; that is what makes a changed list redraw the page.
  const { devices } = APIManger
  // Below this screen there can only be the sign-in page.
  useBack(() => {
    // Taken before leaveAccount, which resets the session and may change the stack. With this as
    // the only screen the handler returns false, and the back press is not handled here.
    const hasWayBack = navigator.screens.length > 1
    if (hasWayBack) leaveAccount()
    return hasWayBack
  })
  return (
    <Screen
      title={S.mydevice}
      onBack={leaveAccount}
      actions={
        <IconButton icon={RemovePerson} label={S.logoff} onClick={() => void navigator.openRoute("surelogoff")} />
      }
      onRefresh={devices.length ? reload : undefined}
      bottom={
        <Button wide icon={Plus} onClick={addDevices}>
          {S.addService}
        </Button>
      }
    >
      {devices.length ? (
        devices.map((device) => <DeviceCard key={device.deviceSerial} device={device} />)
      ) : (
        <EmptyState picture={<DevicePicture model="" width={110} />} text={S.nodevice} />
      )}
    </Screen>
  )
})

const DeviceCard = observer(function DeviceCard({ device }: { device: DeviceInfo }) {
  // Only status 1 counts as online. The badge is all it decides: a tap tries to open an offline
  // device too.
  const isOnline = device.deviceStatus === 1
  return (
    <Card padded={false}>
      <div className={styles.device}>
        <button type="button" className={styles.open} onClick={() => void openDevice(device, "deviceList")}>
          <span className={styles.words}>
            <b>{device.deviceName}</b>
            <Badge tone={isOnline ? "green" : "grey"}>{isOnline ? S.online : S.offline}</Badge>
          </span>
          <DevicePicture model={device.deviceModel} />
        </button>
        <IconButton
          icon={Delete}
          label={`${S.sureDelete} ${device.deviceName}`}
          tone="second"
          size={20}
          onClick={() => void remove(device)}
        />
      </div>
    </Card>
  )
})

/** The account's login stays stored, so signing in again takes one tap. */
function leaveAccount() {
  resetSession({ to: "cloudSignIn" })
}

async function addDevices() {
  // The flag tells the pages of the adding flow that the device list comes next. The refresh waits
  // for the promise of open().
  await navigator.open(autoFindDevicePage, { isWelcome: true })
  await reload()
}

async function reload() {
  // Failures end here, so the callers need no catch. An ended account is dealt with first, since
  // leaving it replaces any message; a refusal by the cloud stays silent, and the rest is shown.
  try {
    await refreshDevices()
  } catch (error) {
    // The old list stays. Only silence is worth a word.
    if (!leaveEndedAccount(error) && !(error instanceof CloudRefused)) showFailure(error)
  }
}

async function remove(device: DeviceInfo) {
  // Asked before the removal, so that the answer does not depend on what the removal does to the
  // session.
  const isCurrent = APIManger.session?.device === device
  // A falsy answer means that nothing was removed, so there is no toast and no reset.
  if (!(await removeDevice(device))) return
  // The session of a removed device can't go on, so it is reset and the toast goes along with the
  // reset. For another device this page simply stays.
  if (isCurrent) resetSession({ to: "deviceList", toast: S.serviceHasDelete })
  else toast(S.serviceHasDelete)
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    selectDevice: typeof selectDevice
  }
}
