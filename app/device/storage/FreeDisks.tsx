/*
 * Lists the disks that can go into a new pool, with slot, size, state and model. The list is
 * loaded when the component appears and stopped when it goes. It keeps no choice of its own:
 * `taken` says which rows are ticked, and a tap hands the disk to `onToggle`.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useState } from "react"
import { NasList } from "../../files/NasList.ts"
import { NothingToShow } from "../../files/NothingToShow.tsx"
import { nas } from "../../nas/APIManger.ts"
import type { Disk } from "../../nas/records.ts"
import { S } from "../../texts/S.ts"
import { EntryRow } from "../../ui/entries.tsx"
import { countFileSize } from "../../ui/format.ts"
import { Disk as DiskIcon } from "../../ui/icons.tsx"
import { IconTile } from "../../ui/rows.tsx"
import { StateMark } from "../marks.tsx"

/** Where a disk sits: SATA-3, M.2-1. */
const slotName = ({ deu_id, slot_id }: Disk) => `${deu_id === 0 ? "SATA" : "M.2"}-${slot_id}`

/**
 * Indexed by `disk_stat`: 0, 1 and 2 have their own text, and a number beyond them, such as 3,
 * falls back to `S.errStatus`.
 */
const states = () => [S.noHard, S.okStatus, S.errStatus]
const healthy = 1

const listFreeDisks = async (signal: AbortSignal) =>
  (await nas.call("GET", "/storage/pool/freedisks", { signal })).disk_info_list

/**
 * Ticks go by identity, so `taken` has to hold the very objects that `onToggle` handed out; an
 * equal copy would leave its row unticked.
 */
type FreeDisksProps = { taken: readonly Disk[]; onToggle: (disk: Disk) => void }

/** The disks of the NAS that belong to no pool, to choose from. */
export const FreeDisks = observer(function FreeDisks({ taken, onToggle }: FreeDisksProps) {
  const [disks] = useState(() => new NasList(listFreeDisks))
  useEffect(() => {
    void disks.load()
    return () => disks.stop()
  }, [disks])
  if (!disks.entries.length) return <NothingToShow listing={disks} empty={{ text: S.noFreeDisk }} />
  return disks.entries.map((disk) => (
    <EntryRow
      key={slotName(disk)}
      picture={<IconTile icon={DiskIcon} size={44} />}
      name={`${slotName(disk)} (${countFileSize(disk.disk_cap)})`}
      note={
        <>
          <StateMark isGood={disk.disk_stat === healthy}>{states()[disk.disk_stat] ?? S.errStatus}</StateMark>
          {disk.model}
        </>
      }
      ticked={taken.includes(disk)}
      onTap={() => onToggle(disk)}
    />
  ))
})
