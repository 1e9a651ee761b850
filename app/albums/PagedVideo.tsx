/*
 * Plays one video with its own button and position slider. The state follows the events of the
 * video element: loaded data makes it rest, play and pause switch it, and an error ends it. Button
 * and slider are drawn once the video is ready. The element exists only while the item is shown
 * and hasn't failed, and a failure lasts until the component is mounted anew.
 */
import { useRef, useState } from "react"
import { nameOf } from "../files/Entry.ts"
import { phone } from "../phone.ts"
import { label } from "../ui/labels.ts"
import { FileIcon } from "../ui/fileIcons.tsx"
import { Pause, Play } from "../ui/icons.tsx"
import { Spinner } from "../ui/Spinner.tsx"
import styles from "./PagedVideo.module.css"

interface PagedVideoProps {
  path: string
  /** One that is only about to come in fetches nothing yet. */
  isShown: boolean
  /** A tap while the video rests. */
  onTap: () => void
  onFailure: () => void
}

/** A video that the user starts. It plays while it still arrives, and nothing of it stays on the phone. */
export function PagedVideo({ path, isShown, onTap, onFailure }: PagedVideoProps) {
  const video = useRef<HTMLVideoElement>(null)
  const [state, setState] = useState<"loading" | "resting" | "playing" | "failed">("loading")
  // Both in seconds, as the video element gives them.
  const [time, setTime] = useState({ now: 0, end: 0 })
  // Counts only during playback, where a tap on the picture turns it over; a resting video has its
  // button regardless.
  const [hasButton, setButton] = useState(true)
  const isPlaying = state === "playing"
  const isReady = isPlaying || state === "resting"

  // Only asks the element to play or pause. The state changes with the event that follows, so it
  // stays right even when the video stops by itself, as at its end.
  const toggle = () => void (isPlaying ? video.current?.pause() : video.current?.play())
  return (
    <div className={styles.place}>
      {!isReady && <FileIcon kind="video" size={88} />}
      {isShown && state !== "failed" && (
        // oxlint-disable-next-line jsx-a11y/media-has-caption -- a NAS keeps none
        <video
          ref={video}
          src={phone.media.url(path)}
          playsInline
          preload="auto"
          data-shown={isReady || undefined}
          onLoadedData={({ currentTarget }) => {
            // Both updates land in one drawing, so the slider isn't drawn while the end is still 0
            // and its share can be divided: 30 of 120 seconds give 25%.
            setState("resting")
            setTime({ now: 0, end: currentTarget.duration })
          }}
          onPlay={() => setState("playing")}
          onPause={() => setState("resting")}
          onTimeUpdate={({ currentTarget }) => setTime({ now: currentTarget.currentTime, end: currentTarget.duration })}
          onError={() => {
            // Takes the video element away and brings the file icon back.
            setState("failed")
            onFailure()
          }}
        />
      )}
      <button
        type="button"
        className={styles.tap}
        aria-label={nameOf(path)}
        onClick={() => (isPlaying ? setButton(!hasButton) : onTap())}
      />
      {isShown && state === "loading" && (
        <span className={styles.loading}>
          <Spinner />
        </span>
      )}
      {isReady && (hasButton || !isPlaying) && (
        <button type="button" className={styles.play} aria-label={label(isPlaying ? "pause" : "play")} onClick={toggle}>
          {isPlaying ? <Pause size={30} /> : <Play size={30} />}
        </button>
      )}
      {isReady && (
        <input
          type="range"
          className={styles.progress}
          aria-label={label("position")}
          min={0}
          max={time.end}
          step="any"
          value={time.now}
          style={{ "--played": `${(time.now / time.end) * 100}%` } as React.CSSProperties}
          onChange={({ target }) => {
            const now = Number(target.value)
            // Moves the slider at once, without waiting for the next time update of the video.
            setTime({ ...time, now })
            if (video.current) video.current.currentTime = now
          }}
        />
      )}
    </div>
  )
}
