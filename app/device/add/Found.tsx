/*
 * Draws the answers of a search as rows with check marks and keeps no state of its own. A tick
 * goes straight into search.chosen, which the page's add button works from. Each code serves as
 * the React key, so two devices in the list must not share one.
 */
import { observer } from "mobx-react-lite"
import { S } from "../../texts/S.ts"
import { CheckMark } from "../../ui/choices.tsx"
import { Rows } from "../../ui/rows.tsx"
import { DevicePicture } from "../DevicePicture.tsx"
import styles from "./add.module.css"
import type { DeviceSearch } from "./DeviceSearch.ts"

/** The devices that answered. The user ticks those to add. */
export const Found = observer(function Found({ search }: { search: DeviceSearch }) {
  // Read during the observer's render, so that new answers and ticks redraw the list.
  const { found, chosen } = search
  return (
    <>
      <p className={styles.count}>{found.length === 1 ? S.hasFindDevice(1) : S.hasFindDevices(found.length)}</p>
      <Rows>
        {found.map((device) => (
          <div key={device.code} className={styles.found}>
            <CheckMark checked={chosen.has(device)} onChange={() => chosen.toggle(device)}>
              <DevicePicture model="4" width={74} />
              <span>
                <b>{device.name}</b>
                <small>{device.code}</small>
              </span>
            </CheckMark>
          </div>
        ))}
      </Rows>
    </>
  )
})
