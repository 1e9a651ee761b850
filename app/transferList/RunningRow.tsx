/*
 * Draws one transfer that hasn't arrived, with its picture, progress, and a button that takes it
 * out of the queue. As an observer it draws itself again whenever the transfer replaces its
 * `status`, without the list having to change.
 */
import { observer } from "mobx-react-lite"
import { EntryIcon } from "../files/EntryIcon.tsx"
import { S } from "../texts/S.ts"
import type { Transfer } from "../transfers/Transfer.ts"
import type { TransferQueue } from "../transfers/TransferQueue.ts"
import { IconButton } from "../ui/Button.tsx"
import { ProgressBar } from "../ui/charts.tsx"
import { countFileSize } from "../ui/format.ts"
import { Close } from "../ui/icons.tsx"
import { Thumbnail } from "../ui/Thumbnail.tsx"
import styles from "./TransferList.module.css"

interface RunningRowProps {
  transfer: Transfer
  queue: TransferQueue
}

/** A file on its way, waiting for it, or stopped by a failure. */
export const RunningRow = observer(function RunningRow({ transfer, queue }: RunningRowProps) {
  const { place, size, preview, status } = transfer
  // A missing size is taken for a folder, while a size of 0 is still a file.
  const icon = <EntryIcon entry={{ ...place, isFolder: size === undefined }} drawn={preview !== undefined} />
  // Without a size the bar gets no fraction while running, and 0 while waiting or after a failure.
  // A size of 0 also gives 0, as dividing by it would give NaN; 50 of 200 bytes give 0.25.
  const isUnknown = size === undefined && status.state === "running"
  const amount = size === undefined ? "" : `${countFileSize(status.done)}/${countFileSize(size)}`
  return (
    <div className={styles.running}>
      <span className={styles.picture}>{preview ? <Thumbnail src={preview} fallback={icon} /> : icon}</span>
      <div className={styles.words}>
        <span className={styles.name}>{place.name}</span>
        <ProgressBar
          label={place.name}
          fraction={size ? status.done / size : isUnknown ? undefined : 0}
          tone={status.failure ? "red" : "blue"}
        />
        <small data-failed={status.failure !== undefined || undefined}>
          <span>{status.failure ?? amount}</span>
          {status.state === "running" && status.speed > 0 && <span>{countFileSize(Math.round(status.speed))}/s</span>}
        </small>
      </div>
      <IconButton
        icon={Close}
        label={`${S.cancel}: ${place.name}`}
        tone="second"
        size={20}
        onClick={() => queue.remove(transfer)}
      />
    </div>
  )
})
