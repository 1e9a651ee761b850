import { observer } from "mobx-react-lite"
import { useState } from "react"
import { EntryIcon } from "../files/EntryIcon.tsx"
import { findAgain } from "../files/findAgain.ts"
import { openEntry } from "../files/openEntry.ts"
import { personSpace } from "../files/spaces.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { getFileType } from "../transfers/fileType.ts"
import { recentFile, type RecentRecord } from "../transfers/RecentFile.ts"
import { Card, Section } from "../ui/Screen.tsx"
import { BatchStrip } from "./BatchStrip.tsx"
import { EyeButton, Folding } from "./Folding.tsx"
import { NothingYet } from "./NothingYet.tsx"
import styles from "./RecentFiles.module.css"

/** What the user opened and uploaded, newest first. */
export const RecentFiles = observer(function RecentFiles() {
  const [isOpen, setOpen] = useState(true)
  const recent = recentFile().records
  const fold = () => gate("privacy", "device") && setOpen(!isOpen)
  return (
    <Section title={S.recentFile} action={<EyeButton isOpen={isOpen} label={S.recentFile} onClick={fold} />}>
      <Folding isOpen={isOpen}>
        <Card padded={false}>
          {recent.length ? (
            <ol className={styles.records}>
              {recent.map((record, place) => (
                <li key={place}>
                  <small>
                    {record.time} · {record.wasUploaded ? S.upload : S.view}
                  </small>
                  <Files record={record} />
                </li>
              ))}
            </ol>
          ) : (
            <NothingYet text={S.QuickRecentLog} />
          )}
        </Card>
      </Folding>
    </Section>
  )
})

function Files({ record }: { record: RecentRecord }) {
  const file = record.files[0]!
  if (["img", "video"].includes(getFileType(file.name))) return <BatchStrip record={record} />
  const open = async () => {
    const found = await findAgain(file)
    if (found) await openEntry(found, personSpace)
  }
  return (
    <button type="button" className={styles.file} onClick={() => void open()}>
      <EntryIcon entry={{ ...file, isFolder: false }} size={40} />
      <span>{file.name}</span>
    </button>
  )
}
