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

/** One picture of the NAS on the whole screen. A tap closes it. */
export const OpenPhotoPage = page<{ path: string }>(({ path }, screen) => (
  <main className={styles.screen}>
    <Photo path={path} onClose={screen.close} onFailure={() => toast(S.openPhotoError)} />
  </main>
))

/** Pictures that belong together, to swipe through. */
export const OpenAllPhotoPage = page<{ paths: readonly string[]; first: number }>(({ paths, first }, screen) => (
  <main className={styles.screen}>
    <div
      className={styles.pager}
      ref={(pager) => void pager?.scrollTo({ left: pager.clientWidth * first, behavior: "instant" })}
    >
      {paths.map((path, place) => (
        <Photo key={place} path={path} onClose={screen.close} isFirst={place === first} />
      ))}
    </div>
  </main>
))

interface PhotoProps {
  path: string
  onClose: () => void
  onFailure?: () => void
  isFirst?: boolean
}

function Photo({ path, onClose, onFailure, isFirst = true }: PhotoProps) {
  const [state, setState] = useState<"loading" | "shown" | "failed">("loading")
  return (
    <button
      type="button"
      className={styles.photo}
      aria-label={`${nameOf(path)}, ${label("close")}`}
      data-first-focus={isFirst || undefined}
      onClick={() => onClose()}
      onKeyDown={({ key, currentTarget }) => {
        const next = { ArrowLeft: currentTarget.previousElementSibling, ArrowRight: currentTarget.nextElementSibling }
        if (key in next) (next[key as keyof typeof next] as HTMLElement | null)?.focus()
      }}
    >
      {state === "loading" && <Spinner />}
      {state === "failed" ? (
        <FileIcon kind="image" size={88} />
      ) : (
        <img
          src={phone.media.url(path)}
          alt=""
          loading="lazy"
          data-shown={state === "shown" || undefined}
          onLoad={() => setState("shown")}
          onError={() => {
            setState("failed")
            onFailure?.()
          }}
        />
      )}
    </button>
  )
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    openPhotoPage: typeof OpenPhotoPage
    openAllPhotoPage: typeof OpenAllPhotoPage
  }
}
