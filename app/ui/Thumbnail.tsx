import { useState, type ReactNode } from "react"
import { Play } from "./icons.tsx"
import styles from "./Thumbnail.module.css"

interface ThumbnailProps {
  src: string | undefined
  /** Stands there until the picture has come, and for good when it does not. */
  fallback: ReactNode
  /** Puts a play mark on it. */
  video?: boolean
}

/** A small picture that fills the place it stands in. The name beside it says what it is. */
export function Thumbnail({ src, fallback, video }: ThumbnailProps) {
  const [shown, setShown] = useState<string>()
  const [failed, setFailed] = useState<string>()
  const isShown = src !== undefined && shown === src
  return (
    <span className={styles.thumbnail}>
      {!isShown && fallback}
      {src !== undefined && failed !== src && (
        <img
          src={src}
          alt=""
          decoding="async"
          loading="lazy"
          draggable={false}
          data-shown={isShown || undefined}
          // A large picture can't be drawn as soon as it has come.
          onLoad={async ({ currentTarget }) => {
            await currentTarget.decode().catch(() => {})
            setShown(src)
          }}
          onError={() => setFailed(src)}
        />
      )}
      {isShown && video && <Play className={styles.play} />}
    </span>
  )
}
