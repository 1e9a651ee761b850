import { observer } from "mobx-react-lite"
import type { DeviceInfo } from "../nas/DeviceInfo.ts"
import { ChevronRight } from "../ui/icons.tsx"
import styles from "./DeviceName.module.css"

/** The name of the device in use, behind which the others are. */
export const DeviceName = observer(function DeviceName({ device, onTap }: { device: DeviceInfo; onTap: () => void }) {
  return (
    <button type="button" className={styles.name} onClick={onTap} aria-haspopup="dialog">
      <b>{device.deviceName}</b>
      <ChevronRight size={20} />
    </button>
  )
})
