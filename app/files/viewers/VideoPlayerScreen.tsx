import { useState } from "react"
import { phone } from "../../phone.ts"
import { S } from "../../texts/S.ts"
import { EmptyState } from "../../ui/EmptyState.tsx"
import { page } from "../../ui/page.tsx"
import { Screen } from "../../ui/Screen.tsx"
import { nameOf } from "../Entry.ts"
import styles from "./VideoPlayerScreen.module.css"

/** Plays a video of the NAS, over and over, while it still arrives. Nothing of it stays on the phone. */
export const VideoPlayerScreen = page<{ path: string }>(({ path }) => (
  <Screen title={nameOf(path)} scroll="none">
    <Player path={path} />
  </Screen>
))

function Player({ path }: { path: string }) {
  const [failed, setFailed] = useState(false)
  if (failed) {
    return (
      <EmptyState picture="failure" text={S.loadError} action={{ label: S.retry, onTap: () => setFailed(false) }} />
    )
  }
  return (
    // oxlint-disable-next-line jsx-a11y/media-has-caption -- a NAS keeps none
    <video
      // It can fail before it stands on the page, where its events are heard.
      ref={(video) => void (video?.error && setFailed(true))}
      className={styles.video}
      src={phone.media.url(path)}
      aria-label={nameOf(path)}
      controls
      controlsList="nodownload"
      autoPlay
      loop
      playsInline
      onError={() => setFailed(true)}
    />
  )
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    playVideo: typeof VideoPlayerScreen
  }
}
