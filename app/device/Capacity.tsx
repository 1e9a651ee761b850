/*
 * Shows a device's used space as text, percentage and bar. As a MobX observer it redraws when the
 * observable values it read change; the text also labels the bar.
 */
import { observer } from "mobx-react-lite"
import type { DeviceInfo } from "../nas/DeviceInfo.ts"
import { ProgressBar } from "../ui/charts.tsx"
import styles from "./Capacity.module.css"
import { capacityText, percentText } from "./capacityText.ts"

/** How full a device is. */
export const Capacity = observer(function Capacity({ device }: { device: DeviceInfo }) {
  const text = capacityText(device)
  return (
    <div className={styles.capacity}>
      <span>{text}</span>
      <b>{percentText(device.usedPercent)}</b>
      <ProgressBar fraction={device.usedPercent} label={text} />
    </div>
  )
})
