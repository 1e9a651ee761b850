/*
 * Draws the tiles of the album grid: a cover tile that can be opened, held and ticked, and a
 * plainer one for the favourites. Both end in the same caption with title and count. Counts that
 * the list doesn't deliver are asked for after drawing and read from a shared lookup, so the tile
 * redraws when they arrive.
 */
import { observer } from "mobx-react-lite"
import { useEffect } from "react"
import { S } from "../texts/S.ts"
import { IconButton } from "../ui/Button.tsx"
import { Heart, More } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import { useLongPress } from "../ui/useLongPress.ts"
import { kindTitle, titleOf, type Album } from "./Album.ts"
import { AlbumCover } from "./AlbumCover.tsx"
import styles from "./AlbumTile.module.css"
import { favourites } from "./favourites.ts"
import { albumCounts } from "./listAlbums.ts"
import { TickMark } from "./TickMark.tsx"

interface AlbumTileProps {
  album: Album
  /** Whether it is ticked; undefined while nothing is being selected. */
  ticked?: boolean
  /**
   * A short tap. The caller decides whether it opens or ticks.
   */
  onOpen: () => void
  onHold: () => void
  onMenu: () => void
}

export const AlbumTile = observer(function AlbumTile({ album, ticked, onOpen, onHold, onMenu }: AlbumTileProps) {
  const isAsked = album.counts === undefined
  // Asked in an effect, not while drawing, and skipped where the list has already brought the
  // counts.
  useEffect(() => void (isAsked && albumCounts().ask(album)), [album, isAsked])
  // The album's own counts go first. The caption gets the sum, so 12 photos and 3 videos show as
  // 15.
  const counts = album.counts ?? albumCounts().of(album)
  return (
    <div className={styles.tile} data-ticked={ticked || undefined}>
      <button type="button" data-entry aria-pressed={ticked} title={album.name} {...useLongPress(onHold, onOpen)}>
        <AlbumCover album={album} />
        <Words album={album} count={counts && counts.photos + counts.videos} />
      </button>
      <small className={styles.kind}>{kindTitle(album.kind)}</small>
      {ticked !== undefined && <TickMark ticked={ticked} isLeft />}
      <span className={styles.menu}>
        <IconButton icon={More} label={`${label("more")}: ${album.name}`} onClick={onMenu} />
      </span>
    </div>
  )
})

/** Opens the pictures that the user likes best. */
export const FavouritesTile = observer(function FavouritesTile({
  album,
  onOpen,
}: {
  album: Album
  onOpen: () => void
}) {
  const { entries, status } = favourites()
  // Runs again whenever the list brings a new album object, so refreshing the list refreshes this
  // count too.
  useEffect(() => void favourites().load(), [album])
  return (
    <div className={`${styles.tile} ${styles.favourites}`}>
      <button type="button" data-entry onClick={onOpen}>
        <Heart size={40} />
        <Words album={album} count={status === "ready" ? entries.length : undefined} />
      </button>
    </div>
  )
})

/**
 * An undefined count leaves the number blank and marks the element for the stylesheet; 0 is
 * printed as a number.
 */
function Words({ album, count }: { album: Album; count: number | undefined }) {
  return (
    <span className={styles.words}>
      <b>{titleOf(album)}</b>
      <small data-unknown={count === undefined || undefined}>
        {count}
        <span>{S.sheet}</span>
      </small>
    </span>
  )
}
