/*
 * Shows the user's shortcuts as tiles in a section that can be folded, and lets them be added,
 * opened and removed. The list itself lives in quickDocument; this component keeps only whether it
 * is open and a Selection of what is to be removed. That Selection is shared with each tile, so
 * while it is selecting, the header's buttons and the meaning of a tap change together. Most
 * changes ask the privacy gate first.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { openEntryPicker } from "../files/picker/openEntryPicker.tsx"
import { albumSpace, personSpace, shareSpace, spaces, teamSpace } from "../files/spaces.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { quickDocument, shortcutKey, type Shortcut } from "../transfers/QuickDocument.ts"
import { actionSheet } from "../ui/actions.tsx"
import { Button, IconButton } from "../ui/Button.tsx"
import { EntryTile } from "../ui/entries.tsx"
import { FolderIcon } from "../ui/fileIcons.tsx"
import { AddRound, More, Picture, RemoveRound } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import { IconTile } from "../ui/rows.tsx"
import { Card, Section } from "../ui/Screen.tsx"
import { Selection } from "../ui/Selection.ts"
import { EyeButton, Folding } from "./Folding.tsx"
import { NothingYet } from "./NothingYet.tsx"
import { openShortcut } from "./openShortcut.ts"
import styles from "./Shortcuts.module.css"

/** Folders and albums that the user wants to have at hand. */
export const Shortcuts = observer(function Shortcuts() {
  const [isOpen, setOpen] = useState(true)
  // Made once by the initializer and kept between renders. It is told not to end when empty,
  // because removing starts from the header with nothing ticked.
  const [removing] = useState(() => new Selection<Shortcut>(shortcutKey, { endsWhenEmpty: false }))
  const { shortcuts } = quickDocument()
  // Unfolds the section after adding, or the new tiles would stay hidden. Giving up the picker
  // leaves it as it was.
  const add = async () => {
    if (await addShortcuts()) setOpen(true)
  }
  // Unfolds as well, since the tiles to tick must be in view.
  const beginRemoving = () => {
    if (!gate("privacy")) return
    setOpen(true)
    removing.start()
  }
  // The entries have to be handed over before clear drops them. Cancel is the same clear without
  // the removal.
  const remove = () => {
    void quickDocument().remove(removing.entries)
    removing.clear()
  }
  // While removing, the add and eye buttons make way for confirm and cancel, so the section can't
  // be folded over a running selection.
  const actions = removing.isSelecting ? (
    <span className={styles.actions}>
      <Button look="link" onClick={remove}>
        {S.confirmdel}
      </Button>
      <Button look="link" onClick={() => removing.clear()}>
        {S.cancel}
      </Button>
    </span>
  ) : (
    <span className={styles.actions}>
      <IconButton icon={AddRound} label={S.addnew} tone="act" size={21} onClick={add} />
      {shortcuts.length > 0 && (
        <IconButton icon={RemoveRound} label={S.deletefromhomepage} tone="second" size={21} onClick={beginRemoving} />
      )}
      <EyeButton isOpen={isOpen} label={S.QuickFile} onClick={() => gate("privacy") && setOpen(!isOpen)} />
    </span>
  )
  return (
    <Section title={S.QuickFile} action={actions}>
      <Folding isOpen={isOpen}>
        {shortcuts.length ? (
          <div className={styles.tiles}>
            {shortcuts.map((shortcut) => (
              <ShortcutTile key={shortcutKey(shortcut)} shortcut={shortcut} removing={removing} />
            ))}
          </div>
        ) : (
          <Card padded={false}>
            <NothingYet
              picture={
                <>
                  <FolderIcon />
                  <FolderIcon kind="favourites" />
                  <FolderIcon kind="team" />
                </>
              }
              text={S.QuickRecentLog}
              action={{ label: S.addnew, onTap: add }}
            />
          </Card>
        )}
      </Folding>
    </Section>
  )
})

/** Lets the user pick folders of any space that the first page may name. True when there are new ones. */
async function addShortcuts() {
  // A refusal counts as nothing added, so the caller doesn't unfold the section.
  if (!gate("privacy")) return false
  const picked = await openEntryPicker({
    space: [personSpace, teamSpace, shareSpace],
    title: S.QuickFile,
    ok: S.add,
    onlyFolders: true,
  })
  // The picker gives undefined when nothing was picked. The number of the space goes along because
  // a shortcut is told apart by it later, as used_type.
  if (picked) await quickDocument().add(picked.entries, picked.space.number)
  return picked !== undefined
}

type TileProps = { shortcut: Shortcut; removing: Selection<Shortcut> }

const ShortcutTile = observer(function ShortcutTile({ shortcut, removing }: TileProps) {
  const { name, used_type } = shortcut
  // Albums are checked first: their icon and title come from albumSpace, and only the other
  // numbers are looked up in spaces.
  const isAlbum = used_type === albumSpace.number
  // Removes this one shortcut straight from its menu, without starting the selection.
  const openMenu = () =>
    gate("privacy") &&
    void actionSheet({
      title: name,
      actions: [
        {
          label: S.deletefromfirstPage,
          icon: RemoveRound,
          onTap: () => void quickDocument().remove([shortcut]),
        },
      ],
    })
  // Outside of removing, ticked is undefined rather than false, which keeps "no tick box" apart
  // from "not ticked". Holding a tile starts removing with that tile ticked; after that a tap
  // toggles tiles instead of opening them.
  return (
    <EntryTile
      picture={
        isAlbum ? (
          <IconTile icon={Picture} tone="violet" size={42} />
        ) : (
          <FolderIcon size={46} kind={used_type === teamSpace.number ? "team" : "plain"} />
        )
      }
      name={name}
      note={S[isAlbum ? albumSpace.title : spaces[used_type]!.title]}
      ticked={removing.isSelecting ? removing.has(shortcut) : undefined}
      onTap={() => (removing.isSelecting ? removing.toggle(shortcut) : void openShortcut(shortcut))}
      onHold={() => gate("privacy") && removing.start(shortcut)}
      end={<IconButton icon={More} label={`${label("more")}: ${name}`} tone="second" size={20} onClick={openMenu} />}
    />
  )
})
