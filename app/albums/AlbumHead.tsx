/*
 * Shows the cover, name, owner and day of an open album with its counts, and tells the page
 * whether the name is in view. Photo and video counts come from the open album, while the number
 * of members is asked for separately and appears once it is there.
 */
import { observer } from "mobx-react-lite"
import { useEffect } from "react"
import { nameOf } from "../files/Entry.ts"
import { memberCounts } from "../files/Lookup.ts"
import { S } from "../texts/S.ts"
import { formatLongDay } from "../ui/format.ts"
import { AlbumCover } from "./AlbumCover.tsx"
import styles from "./AlbumHead.module.css"
import type { OpenAlbum } from "./OpenAlbum.ts"

interface AlbumHeadProps {
  open: OpenAlbum
  /** Called whenever it comes into view or leaves it. */
  onView: (isInView: boolean) => void
}

/** The cover of an album, with what there is to say about it. */
export const AlbumHead = observer(function AlbumHead({ open, onView }: AlbumHeadProps) {
  const { album, path, counts } = open
  // Members are looked up for the user's own albums; for others the value stays undefined and its
  // count is left out.
  const members = album && !album.isOthers ? memberCounts().of(album) : undefined
  useEffect(() => void (album && !album.isOthers && memberCounts().ask(album)), [album])

  // Used as a ref callback: React hands over the heading, and the returned function disconnects
  // the observer when the heading goes.
  const watch = (name: HTMLElement | null) => {
    if (!name) return
    // The top 72 pixels don't count as view, so a heading whose lower edge is 60 pixels from the
    // top is already reported as gone.
    const observer = new IntersectionObserver(([entry]) => onView(entry!.isIntersecting), {
      rootMargin: "-72px 0px 0px",
    })
    observer.observe(name)
    return () => observer.disconnect()
  }
  return (
    <section className={styles.head}>
      <div className={styles.cover}>{album && <AlbumCover album={album} />}</div>
      <div className={styles.words}>
        <h1 ref={watch}>{nameOf(path)}</h1>
        {album && <p>{S.createDetail(album.owner, formatLongDay(album.created))}</p>}
        <dl>
          <Count count={counts?.photos} label={S.photo1} />
          <Count count={counts?.videos} label={S.video1} />
          <Count count={members} label={S.share1} />
        </dl>
      </div>
    </section>
  )
})

function Count({ count, label }: { count: number | undefined; label: string }) {
  // Zero is a known count and is shown; undefined leaves the whole entry out.
  if (count === undefined) return null
  return (
    <div>
      <dd>{count}</dd>
      <dt>{label}</dt>
    </div>
  )
}
