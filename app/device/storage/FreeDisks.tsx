import { useEffect, useState } from "react"
import { Failure } from "../../failures.ts"
import { nas } from "../../nas/APIManger.ts"
import type { Disk } from "../../nas/records.ts"
import { failureText } from "../../session/showFailure.ts"
import { S } from "../../texts/S.ts"
import { EntryRow } from "../../ui/entries.tsx"
import { EmptyState } from "../../ui/EmptyState.tsx"
import { countFileSize } from "../../ui/format.ts"
import { Disk as DiskIcon } from "../../ui/icons.tsx"
import { Loading } from "../../ui/Loading.tsx"
import { IconTile } from "../../ui/rows.tsx"
import { StateMark } from "../marks.tsx"

/** Where a disk sits: SATA-3, M.2-1. */
const slotName = ({ deu_id, slot_id }: Disk) => `${deu_id === 0 ? "SATA" : "M.2"}-${slot_id}`

const states = () => [S.noHard, S.okStatus, S.errStatus]
const healthy = 1

/** The disks of the NAS that belong to no pool, to choose from. */
export function FreeDisks({ taken, onToggle }: { taken: readonly Disk[]; onToggle: (disk: Disk) => void }) {
  const [found, setFound] = useState<Disk[] | Failure>()
  const load = () =>
    nas.call("GET", "/storage/pool/freedisks").then(
      ({ disk_info_list }) => setFound(disk_info_list),
      (error) => {
        if (!(error instanceof Failure)) throw error
        setFound(error)
      },
    )
  useEffect(() => void load(), [])

  if (!found) return <Loading count={3} />
  if (found instanceof Failure) {
    const retry = () => {
      setFound(undefined)
      void load()
    }
    return <EmptyState picture="failure" text={failureText(found)} action={{ label: S.retry, onTap: retry }} />
  }
  if (!found.length) return <EmptyState text={S.noFreeDisk} />
  return found.map((disk) => (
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
}
