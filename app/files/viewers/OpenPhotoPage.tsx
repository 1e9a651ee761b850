/*
 * Shows pictures of the NAS on the whole screen, either one alone or a list to swipe through. Both
 * pages wrap Photo in a button, so a tap on the picture calls the screen's close. Photo keeps its
 * own loading state and reports a failure upwards through onFailure, which only the single page
 * passes: there a failed load also raises a toast, while in a list the icon has to do.
 */
import { useState } from "react"
import { phone } from "../../phone.ts"
import { S } from "../../texts/S.ts"
import { FileIcon } from "../../ui/fileIcons.tsx"
import { label } from "../../ui/labels.ts"
import { page } from "../../ui/page.tsx"
import { Spinner } from "../../ui/Spinner.tsx"
import { toast } from "../../ui/toasts.ts"
import { nameOf } from "../Entry.ts"
import styles from "./photos.module.css"
import { Swiper } from "./Swiper.tsx"

/** One picture of the NAS on the whole screen. A tap closes it. */
export const OpenPhotoPage = page<{ path: string }>(({ path }, screen) => (
  <main className={styles.screen}>
    <ClosingPhoto path={path} onClose={screen.close} onFailure={() => toast(S.openPhotoError)} />
  </main>
))

/** Pictures that belong together, to swipe through. */
export const OpenAllPhotoPage = page<{ paths: readonly string[]; first: number }>(({ paths, first }, screen) => (
  <main className={styles.screen}>
    <Swiper items={paths} first={first} draw={(path) => <ClosingPhoto path={path} onClose={screen.close} />} />
  </main>
))

interface ClosingPhotoProps extends PhotoProps {
  onClose: () => void
}

/**
 * The img has an empty alt, so the button's label has to carry the file name along with what a tap
 * does.
 */
function ClosingPhoto({ path, onClose, onFailure }: ClosingPhotoProps) {
  return (
    <button
      type="button"
      className={styles.tap}
      aria-label={`${nameOf(path)}, ${label("close")}`}
      data-first-focus
      onClick={() => onClose()}
    >
      <Photo path={path} onFailure={onFailure} />
    </button>
  )
}

interface PhotoProps {
  path: string
  onFailure?: () => void
}

/** A whole picture, at most in its own size; drawings are sharp in any, and fill their place. */
export function Photo({ path, onFailure }: PhotoProps) {
  // Belongs to one mount and isn't reset when path changes. Swiper keys its items by place, so
  // there each picture starts at "loading" by itself.
  const [state, setState] = useState<"loading" | "shown" | "failed">("loading")
  return (
    <span className={styles.photo}>
      {state === "loading" && <Spinner />}
      {state === "failed" ? (
        <FileIcon kind="image" size={88} />
      ) : (
        <img
          src={phone.media.url(path)}
          alt=""
          data-shown={state === "shown" || undefined}
          data-drawing={/svg$/i.test(path) || undefined}
          onLoad={() => setState("shown")}
          onError={() => {
            // This takes the img off the page, so nothing is loaded again until the component is
            // mounted anew.
            setState("failed")
            onFailure?.()
          }}
        />
      )}
    </span>
  )
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    openPhotoPage: typeof OpenPhotoPage
    openAllPhotoPage: typeof OpenAllPhotoPage
  }
}
