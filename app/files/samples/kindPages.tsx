/*
 * Builds four pages from one component that draws a grid of file icons, three in a row, numbered
 * from 1. Each page differs only in its title, its icons and whether holding a tile starts a
 * selection. While one is running, taps toggle tiles; otherwise they do nothing.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { S, type TextKey } from "../../texts/S.ts"
import { EntryTile } from "../../ui/entries.tsx"
import { FileIcon, type FileKind } from "../../ui/fileIcons.tsx"
import { LazyList } from "../../ui/LazyList.tsx"
import { page } from "../../ui/page.tsx"
import { Screen } from "../../ui/Screen.tsx"
import { Selection } from "../../ui/Selection.ts"

const kinds: readonly FileKind[] = ["image", "video", "music", "document", "archive"]

interface KindProps {
  title: TextKey
  icons: readonly FileKind[]
  /**
   * Without it tiles get no hold handler, and since only that starts a selection, taps stay
   * without effect too.
   */
  canTick: boolean
}

/**
 * Kind is a const declared further down. That works because the arrow reads it only when a page is
 * drawn, not while this module loads.
 */
const kindPage = (props: KindProps) => page(() => <Kind {...props} />)

/** Sketches of pages for one kind of file each: they show icons only. */
export const PhotoPage = kindPage({ title: "firstpagephoto", icons: kinds, canTick: true })
/**
 * Yields "video" five times, once for each of the kinds.
 */
export const VideoPage = kindPage({ title: "firstpagevide", icons: kinds.map(() => "video"), canTick: false })
export const AudioPage = kindPage({ title: "firstpageaudio", icons: kinds, canTick: true })
export const Documentage = kindPage({ title: "firstpagedoc", icons: kinds, canTick: true })

const Kind = observer(function Kind({ title, icons, canTick }: KindProps) {
  // Ticks are kept by position, not by kind, as the video page repeats one kind in all its tiles.
  const [selection] = useState(() => new Selection<number>(String))
  const { isSelecting, entries: ticked } = selection
  return (
    <Screen title={S[title]} scroll="none">
      <LazyList
        entries={icons.map((_, place) => place)}
        keyOf={String}
        columns={3}
        draw={(place) => (
          <EntryTile
            picture={<FileIcon kind={icons[place]!} size={56} />}
            name={String(place + 1)}
            onTap={() => isSelecting && selection.toggle(place)}
            onHold={canTick ? () => selection.start(place) : undefined}
            ticked={isSelecting ? ticked.includes(place) : undefined}
          />
        )}
      />
    </Screen>
  )
})

/**
 * Adds the names of the routes to the type only; nothing is registered here at run time.
 */
declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    photoPage: typeof PhotoPage
    videoPage: typeof VideoPage
    audioPage: typeof AudioPage
    documentPage: typeof Documentage
  }
}
