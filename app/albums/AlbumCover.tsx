import { phone } from "../phone.ts"
import { Thumbnail } from "../ui/Thumbnail.tsx"
import type { Album } from "./Album.ts"
import styles from "./AlbumCover.module.css"

/** The picture that stands for an album. It fills the place it stands in. */
export function AlbumCover({ album: { cover, kind } }: { album: Pick<Album, "cover" | "kind"> }) {
  return <Thumbnail src={cover ? phone.media.url(cover) : undefined} fallback={<Drawing kind={kind} />} />
}

/** A landscape in the colours of the album's kind. */
function Drawing({ kind }: Pick<Album, "kind">) {
  return (
    <svg
      className={`${styles.drawing} ${styles[kind]}`}
      viewBox="0 0 161 101"
      preserveAspectRatio="xMidYMax slice"
      aria-hidden
    >
      <circle cx="58" cy="27" r="10" />
      <path className={styles.far} d="M-6 101l44-50a7 7 0 0 1 10.5 0L92 101z" />
      <path d="M40 101l48-41a8 8 0 0 1 10.4 0L150 101zM104 101l26-24a8 8 0 0 1 10.9 0L172 101z" />
    </svg>
  )
}
