import { useEffect, useRef } from "react"
import { unwatched } from "../../session/keepAlive.ts"
import { ProgressBar } from "../../ui/charts.tsx"
import { Device } from "../../ui/icons.tsx"
import { Screen } from "../../ui/Screen.tsx"
import styles from "./PowerWait.module.css"

interface PowerWaitProps {
  text: string
  /** How long it takes. */
  note?: string
  /** 0 to 100; without it only time passes. */
  percent?: number
}

/** Stands there while a device goes off or starts. */
export function PowerWait({ text, note, percent }: PowerWaitProps) {
  return (
    <Screen>
      <div className={styles.wait}>
        <span className={styles.device}>
          <Device size={58} />
        </span>
        <p>{text}</p>
        {note && <small>{note}</small>}
        <div className={styles.bar}>
          <ProgressBar fraction={percent === undefined ? undefined : percent / 100} label={text} />
        </div>
      </div>
    </Screen>
  )
}

/** Runs the job of such a page, once. The signal tells it that the page has gone; the keep-alive rests meanwhile. */
export function usePowerJob(job: (signal: AbortSignal) => Promise<void>) {
  const latest = useRef(job)
  useEffect(() => {
    const gone = new AbortController()
    void unwatched(() => latest.current(gone.signal)).catch((error) => {
      if (!gone.signal.aborted) throw error
    })
    return () => gone.abort(new DOMException("The page has gone.", "AbortError"))
  }, [])
}
