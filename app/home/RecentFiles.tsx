import { observer } from "mobx-react-lite"
import { useState } from "react"
import { getFileType } from "../files/fileType.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { Card, Section } from "../ui/Screen.tsx"
import { BatchStrip } from "./BatchStrip.tsx"
import { EyeButton, Folding } from "./Folding.tsx"
import { histories, type RecentRecord } from "./histories.ts"
import { NothingYet } from "./NothingYet.tsx"
import { openRecent } from "./openRecent.ts"
import styles from "./RecentFiles.module.css"
import { EntryIcon } from "../files/EntryIcon.tsx"

/** What the user opened and uploaded, newest first. */
export const RecentFiles = observer(function RecentFiles() {
  const [isOpen, setOpen] = useState(true)
  const { recent } = histories()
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
  return (
    <button type="button" className={styles.file} onClick={() => void openRecent(file)}>
      <EntryIcon entry={{ ...file, isFolder: false }} size={40} />
      <span>{file.name}</span>
    </button>
  )
}
