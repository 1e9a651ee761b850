import { observer } from "mobx-react-lite"
import { useState } from "react"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { CheckMark } from "../../ui/choices.tsx"
import { sheet } from "../../ui/overlays.tsx"
import { SheetFooter } from "../../ui/SheetHeader.tsx"
import { toast } from "../../ui/toasts.ts"
import type { Entry } from "../Entry.ts"
import { openEntry } from "../openEntry.ts"
import type { SpaceSpec } from "../SpaceSpec.ts"
import { FolderWalk } from "./FolderWalk.ts"
import styles from "./openEntryPicker.module.css"
import { PickerSheet } from "./PickerSheet.tsx"

interface EntryQuestion {
  /** Where to look. Among several the user chooses first. */
  space: SpaceSpec | readonly SpaceSpec[]
  /** Stands above the spaces; a folder is headed by the way to it. */
  title: string
  /** The words on the button. */
  ok: string
  /** Leaves out files. */
  onlyFolders?: boolean
  /** What can be ticked; everything when absent. */
  canTick?: (entry: Entry) => boolean
  /** What the button says while nothing is ticked; without it, it is greyed. */
  whenNone?: string
  /** The sheet stays open when this gives a false value for what was picked. */
  submit?: (picked: Picked) => unknown
}

/** Entries of one folder, in the order in which they were ticked. */
interface Picked {
  space: SpaceSpec
  entries: readonly Entry[]
}

/** Lets the user tick files and folders of the NAS. Undefined when the sheet was dismissed. */
export function openEntryPicker(question: EntryQuestion): Promise<Picked | undefined> {
  return sheet<Picked>((picker) => <EntryPicker {...question} close={picker.close} />)
}

const anything = () => true

type EntryPickerProps = EntryQuestion & { close: (picked?: Picked) => void }

const EntryPicker = observer(function EntryPicker(props: EntryPickerProps) {
  const { space, title, ok, onlyFolders = false, canTick = anything, whenNone, submit, close } = props
  const [walk] = useState(() => new FolderWalk([space].flat()))
  const { listing, selection } = walk
  const { entries } = selection
  const tickable = listing?.entries.filter((entry) => (entry.isFolder || !onlyFolders) && canTick(entry)) ?? []

  const choose = async () => {
    if (!entries.length) return toast(whenNone!)
    const picked = { space: walk.space!, entries }
    if (!submit || (await submit(picked))) close(picked)
  }
  return (
    <PickerSheet
      walk={walk}
      title={walk.way || walk.name || title}
      close={() => close()}
      openFile={onlyFolders ? undefined : (file) => openEntry(file, walk.space!)}
      selection={selection}
      canTick={canTick}
      footer={
        tickable.length > 0 && (
          <SheetFooter>
            <div className={styles.bar}>
              <CheckMark checked={selection.hasAll(tickable)} onChange={() => selection.toggleAll(tickable)}>
                {S.selectAll}
                <small>
                  {S.hasSelect1}
                  {entries.length}
                </small>
              </CheckMark>
              <Button disabled={!entries.length && !whenNone} onClick={choose}>
                {ok}
              </Button>
            </div>
          </SheetFooter>
        )
      }
    />
  )
})
