/*
 * Builds the Me tab from the cloud session, if there is one, and the current NAS session. Account
 * and DeviceCard observe the stores, so they follow a change of account or device by themselves.
 * The remaining rows lead away from the tab: to the about page or out of the session.
 */
import { observer } from "mobx-react-lite"
import { CloudManager } from "../cloud/CloudManager.ts"
import { Capacity } from "../device/Capacity.tsx"
import { chooseDevice } from "../device/chooseDevice.tsx"
import { DeviceName } from "../device/DeviceName.tsx"
import { RelationBadge } from "../device/marks.tsx"
import { home } from "../home/Home.ts"
import { APIManger } from "../nas/APIManger.ts"
import { phone } from "../phone.ts"
import { gate } from "../session/gate.ts"
import { logOut } from "../session/logOut.ts"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { Info, Person } from "../ui/icons.tsx"
import { navigator } from "../ui/navigator.ts"
import { page } from "../ui/page.tsx"
import { Rows, SettingsRow } from "../ui/rows.tsx"
import { Card, Screen } from "../ui/Screen.tsx"
import styles from "./MySelfRoute.module.css"

/** The Me tab: who is signed in, on which device, and everything that is set up for both. */
export const MySelfRoute = page(() => (
  <Screen>
    <Account />
    <DeviceCard />
    <Rows>
      <SettingsRow icon={Info} tone="blue" title={S.aboutNas} onTap={openAbout} />
    </Rows>
    <Button look="link" wide onClick={() => void logOut()}>
      {S.logAccount}
    </Button>
  </Screen>
))

/**
 * The cloud account's name goes first. Without a cloud session the NAS user stands in, and the
 * phone number is left out.
 */
const Account = observer(function Account() {
  const account = CloudManager.session?.account
  return (
    <header className={styles.account}>
      <span className={styles.avatar}>
        <Person size={26} />
      </span>
      <div>
        <h1>{account?.userName ?? APIManger.current.user}</h1>
        {account && <small>{account.phone}</small>}
      </div>
    </header>
  )
})

const DeviceCard = observer(function DeviceCard() {
  // `current` still yields the session that has just ended while it is in memory, so a last render
  // on the way out need not throw as `session` being null would make it.
  const { device } = APIManger.current
  const change = async () => {
    // The home page is asked for after the choice, not before, and then put on this tab. Without a
    // choice the tab stays as it is.
    if (await chooseDevice()) home().show("me")
  }
  return (
    <Card>
      <div className={styles.device}>
        <DeviceName device={device} onTap={() => void change()} />
        <RelationBadge relation={device.deviceRelation} />
      </div>
      <Capacity device={device} />
    </Card>
  )
})

/**
 * The page opens only once the privacy gate lets the user through. It gets its name and version
 * from here.
 */
function openAbout() {
  if (gate("privacy")) void navigator.openRoute("about", { appName: phone.app.name, version: phone.app.version })
}
