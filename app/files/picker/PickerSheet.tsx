/*
 * Draws a FolderWalk as a sheet: the spaces while none is chosen, then the entries of the folder
 * the walk has reached. Taps change the walk, and the observers redraw from it, so the sheet keeps
 * no place of its own. Both pickers use it and bring their own footer; ticks appear only if a
 * selection is passed.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useMemo, type ReactNode } from "react"
import { S } from "../../texts/S.ts"
import { formatTime } from "../../ui/format.ts"
import { useBack } from "../../ui/goBack.ts"
import { Check } from "../../ui/icons.tsx"
import { LazyList } from "../../ui/LazyList.tsx"
import { Rows, SettingsRow } from "../../ui/rows.tsx"
import type { Selection } from "../../ui/Selection.ts"
import { SheetBody, SheetHeader } from "../../ui/SheetHeader.tsx"
import type { Entry } from "../Entry.ts"
import { EntryItem } from "../EntryItem.tsx"
import { filesNav } from "../FilesNav.ts"
import type { EntryLook } from "../FolderBrowser.tsx"
import type { Listing } from "../Listing.ts"
import { NothingToShow } from "../NothingToShow.tsx"
import { spaceIcons } from "../spaceIcons.ts"
import type { SpaceSpec } from "../SpaceSpec.ts"
import type { FolderWalk } from "./FolderWalk.ts"
import styles from "./PickerSheet.module.css"

interface PickerSheetProps extends Ticking {
  /**
   * Owned by the caller, who must keep the same object between renders, or the user's place is
   * lost.
   */
  walk: FolderWalk
  title: string
  close: () => void
  /** Opens a file; folders are walked into. Without it only folders are listed. */
  openFile?: (file: Entry) => void
  /**
   * Callers pass false to leave it out, for instance when the folder shown cannot be a target.
   */
  footer: ReactNode
}

interface Ticking {
  /**
   * Without it no row can be ticked, and the list of spaces marks the one open in the Files tab.
   */
  selection?: Selection<Entry>
  /**
   * Only an answer of false blocks the tick; when the function is absent, everything can be
   * ticked.
   */
  canTick?: (entry: Entry) => boolean
}

/** The sheet in which the user walks through spaces and folders to find something. */
export const PickerSheet = observer(function PickerSheet(props: PickerSheetProps) {
  // The rest holds just selection and canTick, which go to Entries together.
  const { walk, title, close, openFile, footer, ...ticking } = props
  const { listing } = walk
  // The same step as the arrow in the header: goBack gives false once the walk is at its start.
  useBack(() => walk.goBack())
  return (
    <div className={styles.picker}>
      <SheetHeader title={title} onBack={walk.canGoBack ? () => walk.goBack() : undefined} onClose={close} />
      {listing ? (
        <Entries
          listing={listing}
          onlyFolders={!openFile}
          onOpen={(entry) => (entry.isFolder ? walk.enter(entry) : openFile?.(entry))}
          {...ticking}
        />
      ) : (
        <Spaces walk={walk} current={ticking.selection ? undefined : filesNav().space} />
      )}
      {footer}
    </div>
  )
})

/** Where something is to be put, it helps to see where it comes from. */
function Spaces({ walk, current }: { walk: FolderWalk; current: SpaceSpec | undefined }) {
  // The mark compares objects, not names, so it shows only if the walk was given the very space
  // object that filesNav() holds.
  return (
    <SheetBody>
      <Rows>
        {walk.spaces.map((space) => (
          <SettingsRow
            key={space.name}
            icon={spaceIcons[space.name]}
            title={S[space.title]}
            end={space === current && <Check size={20} />}
            onTap={() => walk.openSpace(space)}
          />
        ))}
      </Rows>
    </SheetBody>
  )
}

interface EntriesProps extends Ticking {
  listing: Listing
  /**
   * Also decides about the empty notice. Take a loaded folder with 3 files and no folders: the
   * filter leaves 0 rows, and without a selection no notice is drawn, as the folder is not really
   * empty.
   */
  onlyFolders: boolean
  onOpen: (entry: Entry) => void
}

const look: EntryLook = { note: ({ opened }) => formatTime(opened) }

const Entries = observer(function Entries({ listing, onlyFolders, onOpen, selection, canTick }: EntriesProps) {
  // Read while rendering, so that the observer notices a change and the memo below gets a new
  // dependency.
  const { sorted } = listing
  // Keeps the same array between renders, such as those caused by a tick, instead of sorting and
  // filtering again.
  const entries = useMemo(() => {
    const all = sorted.by("name", true)
    return onlyFolders ? all.filter(({ isFolder }) => isFolder) : all
  }, [sorted, onlyFolders])
  // Runs for each listing that comes on show, so a folder is loaded again when the user steps back
  // to it. The void keeps the promise from being returned, since React would take it for a cleanup
  // function.
  useEffect(() => void listing.load(), [listing])
  return (
    <LazyList
      entries={entries}
      keyOf={(entry) => entry.path}
      place={listing.place}
      // A folder without folders may well hold files, and can take some.
      empty={
        (selection || !onlyFolders || listing.status !== "ready") && (
          <NothingToShow listing={listing} empty={{ text: onlyFolders ? S.noData : S.noFile }} />
        )
      }
      draw={(entry) => (
        <EntryItem
          entry={entry}
          isGrid={false}
          look={look}
          {...(selection && canTick?.(entry) !== false && { selection, onTick: () => selection.toggle(entry) })}
          onOpen={() => onOpen(entry)}
        />
      )}
    />
  )
})
