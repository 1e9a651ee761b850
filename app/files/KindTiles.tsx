/*
 * Draws a row of buttons, one for each kind of file, and hands the kind of the tapped one to the
 * caller. A tap counts only when the gate lets it through for both privacy and device; otherwise
 * the caller hears nothing.
 */
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { Document, Everything, Music, Picture, Video } from "../ui/icons.tsx"
import { IconTile } from "../ui/rows.tsx"
import styles from "./KindTiles.module.css"
import { kindNames, SearchKind } from "./search.ts"

/**
 * The order is that on the screen. The entry for all kinds has to stay last, since without
 * `withAll` the list is cut after the first four.
 */
const tiles = [
  { kind: SearchKind.image, icon: Picture, tone: "blue" },
  { kind: SearchKind.video, icon: Video, tone: "orange" },
  { kind: SearchKind.document, icon: Document, tone: "green" },
  { kind: SearchKind.audio, icon: Music, tone: "violet" },
  { kind: SearchKind.all, icon: Everything, tone: "grey" },
] as const

interface KindTilesProps {
  onOpen: (kind: SearchKind) => void
  /** Offers the files of all kinds as well. */
  withAll?: boolean
}

/** All files of one kind, wherever they lie. */
export function KindTiles({ onOpen, withAll }: KindTilesProps) {
  return (
    <div className={styles.tiles}>
      {tiles.slice(0, withAll ? 5 : 4).map(({ kind, icon, tone }) => (
        <button key={kind} type="button" onClick={() => gate("privacy", "device") && onOpen(kind)}>
          <IconTile icon={icon} tone={tone} size={50} />
          <span>{S[kindNames[kind]]}</span>
        </button>
      ))}
    </div>
  )
}
