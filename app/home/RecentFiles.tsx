/*
 * Lists the records of recentFile in a section that can be folded, or leads to the Files tab while
 * there are none. A record with several files is drawn as a BatchStrip, one with a single file as
 * a File button. Tapping a file looks it up on the NAS again before anything opens.
 */
import { observer } from "mobx-react-lite"
import { useState, type UIEvent } from "react"
import { EntryIcon } from "../files/EntryIcon.tsx"
import { findAgain } from "../files/findAgain.ts"
import { openEntry } from "../files/openEntry.ts"
import { personSpace } from "../files/spaces.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import type { Place } from "../transfers/places.ts"
import { recentFile, type RecentRecord } from "../transfers/RecentFile.ts"
import { FileIcon } from "../ui/fileIcons.tsx"
import { Card, Section } from "../ui/Screen.tsx"
import { BatchStrip } from "./BatchStrip.tsx"
import { EyeButton, Folding } from "./Folding.tsx"
import { home } from "./Home.ts"
import { NothingYet } from "./NothingYet.tsx"
import styles from "./RecentFiles.module.css"

/** What the user opened and uploaded, newest first. */
export const RecentFiles = observer(function RecentFiles() {
  const [isOpen, setOpen] = useState(true)
  const { records } = recentFile()
  // Folding and unfolding both pass the gate; if it refuses, the section stays as it is.
  const fold = () => gate("privacy", "device") && setOpen(!isOpen)
  return (
    <Section title={S.recentFile} action={<EyeButton isOpen={isOpen} label={S.recentFile} onClick={fold} />}>
      <Folding isOpen={isOpen}>
        <Card padded={false}>
          {records.length ? (
            <Records records={records} />
          ) : (
            <NothingYet
              picture={
                <>
                  <FileIcon kind="image" />
                  <FileIcon kind="pdf" />
                  <FileIcon kind="music" />
                </>
              }
              text={S.QuickRecentLog}
              action={{ label: S.myfile, onTap: () => void home().choose("files") }}
            />
          )}
        </Card>
      </Folding>
    </Section>
  )
})

/**
 * Both the first portion and the step by which the list grows.
 */
const drawnAtOnce = 20

/** The list has no end, so it grows as the user gets further. */
function Records({ records }: { records: readonly RecentRecord[] }) {
  // May end up above the number of records, which slice allows: with 25 records it goes from 20 to
  // 40, and all 25 are drawn.
  const [count, setCount] = useState(drawnAtOnce)
  const grow = ({ currentTarget: list }: UIEvent) => {
    // The height still hidden below the visible part. More is drawn before the end is reached,
    // once less than two list heights are left: with a list 600 high, 1100 left grows it and 1300
    // doesn't.
    const left = list.scrollHeight - list.scrollTop - list.clientHeight
    if (left < 2 * list.clientHeight && count < records.length) setCount(count + drawnAtOnce)
  }
  return (
    <ol className={styles.records} data-long={records.length > 2 || undefined} onScroll={grow}>
      {records.slice(0, count).map((record, place) => (
        // Counted from the oldest: the same files may have been sent twice in a minute.
        <li key={records.length - place}>
          <small>
            {record.time} · {record.wasUploaded ? S.upload : S.view}
          </small>
          {record.files.length > 1 ? <BatchStrip record={record} /> : <File file={record.files[0]!} />}
        </li>
      ))}
    </ol>
  )
}

/**
 * Needs a record with at least one file, as its caller takes the first without a check.
 */
function File({ file }: { file: Place }) {
  const open = async () => {
    // What opens is the entry found now, not the remembered place; without one the tap does
    // nothing more.
    const found = await findAgain(file)
    if (found) await openEntry(found, personSpace, true)
  }
  return (
    <button type="button" className={styles.file} onClick={() => void open()}>
      <EntryIcon entry={{ ...file, isFolder: false }} size={46} />
      <span>{file.name}</span>
    </button>
  )
}
