import { observer } from "mobx-react-lite"
import type { ReactNode } from "react"
import { IconButton } from "../ui/Button.tsx"
import { goBack } from "../ui/goBack.ts"
import { Back } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import { SelectionHeader } from "../ui/SelectionHeader.tsx"
import styles from "./AlbumBar.module.css"
import type { OpenAlbum } from "./OpenAlbum.ts"

interface AlbumBarProps {
  open: OpenAlbum
  title: string
  /** The head of the page has scrolled away, so the bar has to say which album this is. */
  isAlone: boolean
  children?: ReactNode
}

/** Lies over the album's cover at the top of the page. */
export const AlbumBar = observer(function AlbumBar({ open, title, isAlone, children }: AlbumBarProps) {
  const { selection, files } = open
  return (
    <div className={styles.bar} data-solid={isAlone || selection.isSelecting || undefined}>
      {selection.isSelecting ? (
        <SelectionHeader selection={selection} entries={files.entries} />
      ) : (
        <header>
          <IconButton icon={Back} label={label("back")} onClick={goBack} />
          <b aria-hidden>{title}</b>
          {children}
        </header>
      )}
    </div>
  )
})
