import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { Document, Everything, Music, Picture, Video } from "../ui/icons.tsx"
import { IconTile } from "../ui/rows.tsx"
import styles from "./KindTiles.module.css"
import { SearchKind } from "./search.ts"

const tiles = [
  { kind: SearchKind.image, icon: Picture, tone: "blue", text: "firstpagephoto" },
  { kind: SearchKind.video, icon: Video, tone: "orange", text: "firstpagevide" },
  { kind: SearchKind.document, icon: Document, tone: "green", text: "firstpagedoc" },
  { kind: SearchKind.audio, icon: Music, tone: "violet", text: "firstpageaudio" },
  { kind: SearchKind.all, icon: Everything, tone: "grey", text: "firstpagefloder" },
] as const

export interface KindTilesProps {
  onOpen: (kind: SearchKind) => void
  /** Offers the files of all kinds as well. */
  withAll?: boolean
}

/** All files of one kind, wherever they lie. */
export function KindTiles({ onOpen, withAll }: KindTilesProps) {
  return (
    <div className={styles.tiles}>
      {tiles.slice(0, withAll ? 5 : 4).map(({ kind, icon, tone, text }) => (
        <button key={kind} type="button" onClick={() => gate("privacy", "device") && onOpen(kind)}>
          <IconTile icon={icon} tone={tone} size={50} />
          <span>{S[text]}</span>
        </button>
      ))}
    </div>
  )
}
