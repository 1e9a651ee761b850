import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { Document, Music, Picture, Video } from "../ui/icons.tsx"
import { IconTile } from "../ui/rows.tsx"
import styles from "./KindTiles.module.css"
import { SearchKind } from "./search.ts"

const tiles = [
  { kind: SearchKind.image, icon: Picture, tone: "blue", text: "firstpagephoto" },
  { kind: SearchKind.video, icon: Video, tone: "orange", text: "firstpagevide" },
  { kind: SearchKind.document, icon: Document, tone: "green", text: "firstpagedoc" },
  { kind: SearchKind.audio, icon: Music, tone: "violet", text: "firstpageaudio" },
] as const

/** All files of one kind, wherever they lie. */
export function KindTiles({ onOpen }: { onOpen: (kind: SearchKind) => void }) {
  return (
    <div className={styles.tiles}>
      {tiles.map(({ kind, icon, tone, text }) => (
        <button key={kind} type="button" onClick={() => gate("privacy", "device") && onOpen(kind)}>
          <IconTile icon={icon} tone={tone} size={50} />
          {S[text]}
        </button>
      ))}
    </div>
  )
}
