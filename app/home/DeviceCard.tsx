/*
 * Draws the current device with its name, capacity and file kinds, and above that a notice with a
 * wake button that unfolds while the device is off. The card holds no state of its own: it reads
 * all from the current session, and its taps hand over to chooseDevice, startNas and searchKind.
 */
import { observer } from "mobx-react-lite"
import { Capacity } from "../device/Capacity.tsx"
import { chooseDevice } from "../device/chooseDevice.tsx"
import { DeviceName } from "../device/DeviceName.tsx"
import { KindTiles } from "../files/KindTiles.tsx"
import { searchKind } from "../files/search.ts"
import { personSpace } from "../files/spaces.ts"
import { APIManger } from "../nas/APIManger.ts"
import { startNas } from "../session/startNas.ts"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { Card } from "../ui/Screen.tsx"
import styles from "./DeviceCard.module.css"
import { Folding } from "./Folding.tsx"

/** The device in use: how full it is, and its files by kind. One that is off can be woken here. */
export const DeviceCard = observer(function DeviceCard() {
  // Read while the observer renders, so that a change of the observed state, such as isOpen, draws
  // the card again.
  const { device, address } = APIManger.current
  return (
    <section className={styles.device} data-off={!device.isOpen || undefined}>
      <Folding isOpen={!device.isOpen}>
        <div className={styles.off}>
          <b>{S.hasClose}</b>
          <Button onClick={() => void startNas(address)}>{S.openNow}</Button>
        </div>
      </Folding>
      <Card>
        <div className={styles.head}>
          <DeviceName device={device} onTap={() => void chooseDevice()} />
          <Capacity device={device} />
        </div>
        <KindTiles withAll onOpen={(kind) => searchKind(personSpace, kind)} />
      </Card>
    </section>
  )
})
