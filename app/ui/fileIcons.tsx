/*
 * Draws the icons of files and folders as inline SVG in a view box of 56 by 56, scaled to the
 * asked size. The kind is used twice: it picks the drawing or letters from a table, and it names
 * the class in the style sheet that goes on the whole icon. Nothing is kept between renders, so
 * the same props give the same picture.
 */
import type { ReactNode } from "react"
import styles from "./fileIcons.module.css"

/**
 * A new kind needs an entry in `marks`, which the `Record` type insists on, and a class of the
 * same name in the style sheet.
 */
export type FileKind =
  | "image"
  | "video"
  | "music"
  | "document"
  | "spreadsheet"
  | "presentation"
  | "pdf"
  | "text"
  | "archive"
  | "unknown"

/**
 * Looked up in the style sheet with a prefix: "locked" takes the class `folder-locked`. `emblems`
 * must have an entry for each kind.
 */
export type FolderKind = "plain" | "favourites" | "shared" | "readOnly" | "locked" | "backup" | "team"

/** What stands on the sheet: three letters, or a drawing where letters would say less. */
const marks: Record<FileKind, string | ReactNode> = {
  image: (
    <>
      <circle cx="21" cy="29" r="3.2" />
      <path d="M14 45l9.2-10.4a1.6 1.6 0 0 1 2.4 0l3.7 4.2 2.6-2.8a1.6 1.6 0 0 1 2.4.1L42 45z" />
    </>
  ),
  video: <path d="M22.5 27.9v13.6c0 1.3 1.4 2.1 2.5 1.4l10.8-6.8a1.6 1.6 0 0 0 0-2.8L25 26.5c-1.1-.7-2.5.1-2.5 1.4z" />,
  music: (
    <path d="M24.4 27.2v11.4a4.4 4.4 0 1 0 2.8 4.1V31.6l8.6-2v6.3a4.4 4.4 0 1 0 2.8 4.1V25.4c0-.9-.8-1.6-1.7-1.4l-11.2 2.5c-.8.1-1.3.4-1.3.7z" />
  ),
  document: "DOC",
  spreadsheet: "XLS",
  presentation: "PPT",
  pdf: "PDF",
  text: "TXT",
  archive: "ZIP",
  unknown: <path d="M20 31h16M20 37h16M20 43h9" className={styles.lines} />,
}

/** A sheet of paper in the colour of its kind. It says nothing to screen readers: the name stands beside it. */
export function FileIcon({ kind, size = 40 }: { kind: FileKind; size?: number }) {
  const mark = marks[kind]
  // Later shapes cover earlier ones, so the folded corner comes after the sheet and the mark last.
  return (
    <svg className={`${styles.icon} ${styles[kind]}`} width={size} height={size} viewBox="0 0 56 56" aria-hidden>
      <path
        className={styles.body}
        d="M13 2h20.4a4 4 0 0 1 2.8 1.2l11.6 11.6A4 4 0 0 1 49 17.6V48a6 6 0 0 1-6 6H13a6 6 0 0 1-6-6V8a6 6 0 0 1 6-6z"
      />
      <path className={styles.second} d="M34.5 2.1c.7.2 1.2.6 1.7 1.1l11.6 11.6c.5.5.9 1 1 1.7H38.5a4 4 0 0 1-4-4z" />
      {typeof mark === "string" ? (
        <text x="28" y="42" className={styles.letters}>
          {mark}
        </text>
      ) : (
        <g className={styles.mark}>{mark}</g>
      )}
    </svg>
  )
}

/**
 * Drawn in the folder's own coordinates, to lie on its front, which reaches from 18 to 48 down the
 * view box. With `evenodd` an area inside one outline is filled, inside two left open, inside
 * three filled again: so the eye of `readOnly` gets a ring around its pupil. `plain` leaves the
 * group empty.
 */
const emblems: Record<FolderKind, ReactNode> = {
  plain: null,
  favourites: (
    <path d="M28 42.2l-1.3-1.1c-4.5-4.1-7.5-6.8-7.5-10.2 0-2.7 2.1-4.8 4.8-4.8 1.6 0 3.1.7 4 1.9.9-1.2 2.4-1.9 4-1.9 2.7 0 4.8 2.1 4.8 4.8 0 3.4-3 6.1-7.5 10.2z" />
  ),
  shared: (
    <>
      <path d="M23 34l10-5.4M23 34l10 5.4" className={styles.lines} />
      <circle cx="22.2" cy="34" r="3.7" />
      <circle cx="33.8" cy="28" r="3.7" />
      <circle cx="33.8" cy="40" r="3.7" />
    </>
  ),
  readOnly: (
    <path
      fillRule="evenodd"
      d="M28 26.4c5 0 8.9 3 11 7.6-2.1 4.6-6 7.6-11 7.6s-8.9-3-11-7.6c2.1-4.6 6-7.6 11-7.6zm0 2.9a4.7 4.7 0 1 0 0 9.4 4.7 4.7 0 0 0 0-9.4zm0 2.4a2.3 2.3 0 1 1 0 4.6 2.3 2.3 0 0 1 0-4.6z"
    />
  ),
  locked: (
    <path
      fillRule="evenodd"
      d="M28 24.6a5 5 0 0 1 5 5v2.2h.6c1.2 0 2.2 1 2.2 2.2v6.2c0 1.2-1 2.2-2.2 2.2H22.4c-1.2 0-2.2-1-2.2-2.2V34c0-1.2 1-2.2 2.2-2.2h.6v-2.2a5 5 0 0 1 5-5zm0 2.5a2.5 2.5 0 0 0-2.5 2.5v2.2h5v-2.2a2.5 2.5 0 0 0-2.5-2.5z"
    />
  ),
  backup: <path d="M28 24.5l8.2 9.2h-5v8.3h-6.4v-8.3h-5z" />,
  team: (
    <>
      <circle cx="23.6" cy="28.6" r="4" />
      <path d="M15.6 41.4c0-4.4 3.4-7.2 8-7.2s8 2.8 8 7.2z" />
      <circle cx="33.8" cy="30" r="3.2" />
      <path d="M34.2 41.4c0-2.6-.7-4.8-2-6.4.5-.1 1-.2 1.6-.2 3.8 0 6.6 2.6 6.6 6.6z" />
    </>
  ),
}

export function FolderIcon({ kind = "plain", size = 40 }: { kind?: FolderKind; size?: number }) {
  // Here the second shape comes first, as the back of the folder: it ends at 28, and the front,
  // which begins at 18, hides its lower part.
  return (
    <svg
      className={`${styles.icon} ${styles[`folder-${kind}`]}`}
      width={size}
      height={size}
      viewBox="0 0 56 56"
      aria-hidden
    >
      <path
        className={styles.second}
        d="M3 13a5 5 0 0 1 5-5h12.2a5 5 0 0 1 3.5 1.5l3 3a5 5 0 0 0 3.5 1.5H48a5 5 0 0 1 5 5v9H3z"
      />
      <path
        className={styles.body}
        d="M3 22.5a4.5 4.5 0 0 1 4.5-4.5h41a4.5 4.5 0 0 1 4.5 4.5V43a5 5 0 0 1-5 5H8a5 5 0 0 1-5-5z"
      />
      <g className={styles.mark}>{emblems[kind]}</g>
    </svg>
  )
}
