/*
 * Fills a page that has no content with a picture, a text, a note and a button, leaving out those
 * not given. A picture is either the name of a built-in drawing, looked up in a table, or
 * something the caller drew. The drawings share one frame, which gives them the same size and
 * coordinates.
 */
import type { ReactNode } from "react"
import { Button } from "./Button.tsx"
import styles from "./EmptyState.module.css"

export interface EmptyStateProps {
  /**
   * "photos" picks the drawing of that name, while a string that is no key is shown as text.
   * Leaving it out gives the folder; null gives no picture, as a default only replaces undefined.
   */
  picture?: keyof typeof pictures | ReactNode
  text: ReactNode
  /** A second line: what to do about it. */
  note?: ReactNode
  /** "Retry" after a failure, or the first step of filling the page. */
  action?: { label: string; onTap: () => void; busy?: boolean }
}

/** What a page shows when it has nothing to list, or could not find out. */
export function EmptyState({ picture = "folder", text, note, action }: EmptyStateProps) {
  return (
    <div className={styles.empty}>
      {typeof picture === "string" && picture in pictures ? pictures[picture as keyof typeof pictures] : picture}
      {text && <p className={styles.text}>{text}</p>}
      {note && <p className={styles.note}>{note}</p>}
      {action && (
        <Button look="quiet" onClick={action.onTap} busy={action.busy}>
          {action.label}
        </Button>
      )}
    </div>
  )
}

/**
 * Built once when the module loads and shared by every empty page. It may stand below the
 * component because that reads it only while rendering; `Picture` can be used here already, being
 * a hoisted function.
 */
const pictures = {
  folder: (
    <Picture>
      <path
        className={styles.back}
        d="M6 20a9 9 0 0 1 9-9h20a9 9 0 0 1 6.3 2.6l4.8 4.8A9 9 0 0 0 52.4 21H89a9 9 0 0 1 9 9v14H6z"
      />
      <path className={styles.front} d="M6 37a8 8 0 0 1 8-8h76a8 8 0 0 1 8 8v42a9 9 0 0 1-9 9H15a9 9 0 0 1-9-9z" />
      <path className={styles.line} d="M31 58h42" />
    </Picture>
  ),
  photos: (
    <Picture>
      <rect className={styles.back} x="26" y="8" width="66" height="54" rx="10" transform="rotate(8 59 35)" />
      <rect className={styles.front} x="10" y="24" width="76" height="62" rx="11" />
      <circle className={styles.glass} cx="32" cy="44" r="7" />
      <path
        className={styles.glass}
        d="M20 76l15-16a5 5 0 0 1 7.3 0l6 6.4 9-10a5 5 0 0 1 7.4 0L78 71v1a4 4 0 0 1-4 4z"
      />
    </Picture>
  ),
  /** Something went wrong on the way. */
  failure: (
    <Picture>
      <path className={styles.front} d="M27 84a20 20 0 0 1-2.6-39.8A28 28 0 0 1 78.5 38 23 23 0 0 1 77 84z" />
      <path className={styles.line} d="M52 49v14M52 73.5v.1" />
    </Picture>
  ),
  search: (
    <Picture>
      <path className={styles.handle} d="M69 69l19 19" />
      <circle className={styles.front} cx="46" cy="46" r="34" />
      <circle className={styles.glass} cx="46" cy="46" r="24" />
      <path className={styles.shine} d="M32 45a14 14 0 0 1 13-13" />
    </Picture>
  ),
}

/**
 * The view box equals the size, so one unit in a path is one CSS pixel.
 */
function Picture({ children }: { children: ReactNode }) {
  return (
    <svg width="104" height="100" viewBox="0 0 104 100" aria-hidden>
      {children}
    </svg>
  )
}
